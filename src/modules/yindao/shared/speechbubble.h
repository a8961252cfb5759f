#pragma once

#include <memory>
#include <string>

class Node;

// A text on a plate that is 20 points larger on every side. Placed by its middle.
std::shared_ptr<Node> newSpeechBubble(const std::string& text, float fontSize,
                                      const std::string& plate = "ui_novice_textbg03.png");
