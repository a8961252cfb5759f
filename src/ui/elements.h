#pragma once

#include "ui/layout.h"

// Makes an element of a pane, whose kind is the class by which screens reach it.
std::shared_ptr<Node> newElement(const Layout::Element& element, Size size);

// Lets it show what the game will show there. The text of a sample says it.
void showSample(Node& node, const Layout::Element& element);
