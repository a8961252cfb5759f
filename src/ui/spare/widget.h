#pragma once

#include <memory>
#include <string>
#include <utility>

#include "engine/node.h"

// A kind of node with the operations that all widgets share under the names that layout designers know. Code
// uses the node's own.
//
//   auto name = Widget<Label>::create("", TextStyle{.size = 18});
//   name->SetText(role.nick);
template <class Base>
class Widget : public Base {
 public:
  template <class... Args>
  static std::shared_ptr<Widget> create(Args&&... args) {
    return std::make_shared<Widget>(std::forward<Args>(args)...);
  }

  using Base::Base;

  void SetPosition(float x, float y) { this->setPosition(x, y); }
  void SetAnchorPoint(float x, float y) {  // from now on also the place that SetPosition() means
    this->setAnchor({x, y});
    this->setAnchorCounts(true);
  }
  void SetSize(float width, float height) {
    if constexpr (requires { this->setBox(Size()); }) {
      this->setBox({width, height});  // of a text
    } else {
      this->setContentSize({width, height});
    }
  }
  void SetColor(Color color) { this->setColor(color); }
  void SetGray(bool gray = true) { this->setGray(gray); }
  void SetText(std::string text) requires requires(Base& base) { base.setString(text); }
  { this->setString(std::move(text)); }
};
