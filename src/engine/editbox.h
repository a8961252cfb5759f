#pragma once

#include "engine/label.h"
#include "engine/touch.h"

// One line of text that the player writes. A tap gives it the keyboard until the return key, or a touch
// elsewhere.
class EditBox : public TouchNode {
 public:
  enum class Event { began, ended, changed, done };  // done: the return key, after ended

  // The ground, usually a nine-slice, takes the box's size.
  static std::shared_ptr<EditBox> create(Size size, const std::shared_ptr<Node>& ground = nullptr) {
    return std::make_shared<EditBox>(size, ground);
  }

  EditBox(Size size, const std::shared_ptr<Node>& ground);

  std::string getText() const;
  void setText(const std::string& text);  // without an event
  void setStyle(const TextStyle& style);
  void setPlaceholder(const std::string& text, const TextStyle& style);  // seen while there is no text
  void setMaxLength(std::size_t characters) { most_ = characters; }
  void setMasked(bool masked);  // for passwords

  std::function<void(Event)> onEvent;

  // From the keyboard, through Input.
  void type(const std::string& text);
  void compose(const std::string& text);  // what an input method has not settled yet
  void press(int key);
  void begin();
  void end();
  bool isEditing() const { return editing_; }

 protected:
  bool touchBegan(const Touch&) override { return true; }
  void touchEnded(const Touch& touch) override;
  void onExit() override;

 private:
  void change(std::size_t from, std::size_t to, const std::u32string& text);
  void moveCaret(std::size_t to);
  void show();

  std::u32string text_, composed_;
  std::size_t caret_ = 0, most_ = 1000;
  bool masked_ = false, editing_ = false;
  std::vector<float> stops_;  // where the caret may stand, of the shown text
  std::shared_ptr<Node> line_ = Node::create();
  std::shared_ptr<Label> label_ = Label::create(), placeholder_ = Label::create();
  std::shared_ptr<Node> caretMark_, composedMark_;
};
