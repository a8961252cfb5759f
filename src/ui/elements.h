#pragma once

#include "ui/layout.h"

// The elements that layouts place.

std::shared_ptr<Node> newElement(const Layout::Element& element, Size size);

// Shows what the element's sample says the game will show there.
void showSample(Node& node, const Layout::Element& element);

// Where an element is, from its parent's lower left corner. Rows of buttons and of stars have no size of
// their own: they are where their children are.
Rect boxOf(const Node& node);
