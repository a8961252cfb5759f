#pragma once

#include <array>
#include <utility>

#include "engine/touch.h"

class Menu;

// A button: up to three looks, and what happens on a tap. It can be tapped in a menu, or by itself after
// setStandalone(); otherwise it is a picture.
class MenuItem : public TouchNode {
 public:
  using Handler = std::function<void(int tag)>;
  enum Look { normal, selected, disabled };

  // One node may serve as several looks; a look that is missing shows the normal one.
  static std::shared_ptr<MenuItem> create(const std::shared_ptr<Node>& normal,
                                          const std::shared_ptr<Node>& selected = nullptr,
                                          const std::shared_ptr<Node>& disabled = nullptr,
                                          Handler handler = nullptr);

  MenuItem();

  void setLook(Look look, const std::shared_ptr<Node>& node);  // the normal one gives the item its size
  const std::shared_ptr<Node>& getLook(Look look) const { return looks_[look]; }
  void setHandler(Handler handler) { handler_ = std::move(handler); }

  void setStandalone() { standalone_ = true; }

  void setEnabled(bool enabled);
  // Disables it until the player could see what a tap would do now.
  void rest(double seconds = 1);
  bool isResting() const { return restTimer_ != 0; }
  bool takeTap() { return std::exchange(tapped_, false); }  // whether it was tapped since the last call
  bool isSelected() const { return selected_; }
  void setSelected(bool selected);
  void activate();  // as a tap does, if the item is enabled

  int getTouchNumber() const override;  // both as its menu says, if it has one
  bool isTouchEnabled() const override;

 protected:
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;
  void onExit() override;

 private:
  std::shared_ptr<Menu> menu() const;
  bool isEnabled() const { return enabled_ && !isResting(); }
  void showLook();

  std::array<std::shared_ptr<Node>, 3> looks_;
  Handler handler_;
  bool enabled_ = true, selected_ = false, standalone_ = false;
  bool pressed_ = false, selectedBefore_ = false, tapped_ = false;
  ActionHandle restTimer_ = 0;
};

// Lets the items that lie directly in it take touches.
class Menu : public Node {
 public:
  static std::shared_ptr<Menu> create() { return std::make_shared<Menu>(); }

  int getTouchNumber() const { return number_; }
  void setTouchNumber(int number) { number_ = number; }
  bool isTouchEnabled() const { return enabled_; }
  void setTouchEnabled(bool enabled) { enabled_ = enabled; }

  // Lays the items in a row or a column about the menu's origin, `gap` points apart.
  void alignItemsHorizontally(float gap = 5);
  void alignItemsVertically(float gap = 5);

 private:
  int number_ = -128;
  bool enabled_ = true;
};

// A menu of which one item is selected: the one tapped last, or chosen by the program.
class RadioMenu : public Menu {
 public:
  static std::shared_ptr<RadioMenu> create() { return std::make_shared<RadioMenu>(); }

  void choose(const MenuItem& item);
};
