#pragma once

#include <concepts>
#include <functional>

#include "engine/menu.h"
#include "engine/sprite.h"
#include "ui/widgetskin.h"

struct ButtonOptions {
  float width = 0, height = 0;  // those of the normal picture if 0
  WidgetSkin skin;
  bool push = false;  // see SetPushState()
};

// A button with a picture, which stretches to its size. One of a layout can be tapped as it is;
// one that code makes needs a ButtonRow or setStandalone().
//
//   pane->get<Button>("anniu01")->AddListener([this] { close(); });
class Button : public MenuItem {
 public:
  using Listener = std::function<void(int tag)>;

  static std::shared_ptr<Button> create(const ButtonOptions& options = {}) {
    return std::make_shared<Button>(options);
  }

  explicit Button(const ButtonOptions& options);

  // One at a time. A tap clicks and calls it.
  virtual void AddListener(Listener listener);
  template <std::invocable Function>
  void AddListener(Function listener) {
    AddListener(Listener([listener](int) { listener(); }));
  }

  virtual void SetSize(float width, float height);  // of the pictures; fingers find the button where it was
  void SetTextureNormal(const std::string& frame);
  void SetTextureDown(const std::string& frame);
  void SetPicture(const std::string& frame);  // whether it is pressed or not
  virtual void SetTextureDisabled(const std::string& frame);
  void SetDownScale(float scale);  // the pressed picture shrinks about its middle
  void SetPushState();             // the normal picture stays visible under the pressed one

 protected:
  using NewPicture = std::shared_ptr<Sprite> (*)(SpriteFramePtr frame);
  Button(const ButtonOptions& options, NewPicture newPicture);

  bool silent_ = false;

 private:
  std::shared_ptr<Sprite> picture(Look look) const;

  NewPicture newPicture_;
  std::shared_ptr<Sprite> under_;  // the pressed picture
};

// A button whose pictures don't stretch. They lie at the lower left corner of what takes the touches.
class ButtonD : public Button {
 public:
  static std::shared_ptr<ButtonD> create(const ButtonOptions& options = {}) {
    return std::make_shared<ButtonD>(options);
  }

  explicit ButtonD(const ButtonOptions& options);
};

// A silent button that can be kept pressed. Its normal picture stays visible under the pressed one.
class PushButton : public Button {
 public:
  static std::shared_ptr<PushButton> create(const ButtonOptions& options = {}) {
    return std::make_shared<PushButton>(options);
  }

  explicit PushButton(const ButtonOptions& options);

  void SetTextureDisabled(const std::string& frame) override;  // grey; until then it looks as ever
  void Selected() { setSelected(true); }
  void Unselected() { setSelected(false); }
  void SetEnabled(bool enabled) { setEnabled(enabled); }
};

// A silent button that changes between its two pictures with every tap.
class ToggleButton : public Button {
 public:
  static std::shared_ptr<ToggleButton> create(const ButtonOptions& options = {}) {
    return std::make_shared<ToggleButton>(options);
  }

  explicit ToggleButton(const ButtonOptions& options);

  using Button::AddListener;
  void AddListener(Listener listener) override;
  void Selected() { setSelected(true); }
  void UnSelected() { setSelected(false); }

 private:
  bool on_ = true;
};
