#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "config/rules.h"
#include "engine/node.h"

// A dialog of the login: boxes to write in, and buttons that get what stands in them.
struct LoginDialog {
  using Texts = std::vector<std::string>;
  struct Box {
    std::string element;  // the ground that it lies on
    std::string hint;     // seen while there is no text
    std::string text = {};
    bool secret = false;
  };
  struct Answer {
    std::string element;  // the button
    std::function<void(const Texts& texts)> tap;
  };

  std::string layout;           // of the directory "zhanghao"
  int longest = kLongestLogin;  // characters of a name or a password
  std::vector<Box> boxes = {};
  std::vector<Answer> answers;
};

std::shared_ptr<Node> newLoginDialog(const LoginDialog& dialog);
