#pragma once

#include <functional>

#include "engine/node.h"
#include "modules/lingdi/shared/buildings.h"

// What a button of a popup asks for.
enum class ManorAction { visit, upgrade, cancel, finishNow, strengthen, gems, advance, enchant, mercenary };

// The row of buttons that opens at a tapped building, over the dimmed screen. It removes itself at the next
// touch.
class BuildingPopup : public Node {
 public:
  struct Listeners {
    std::function<void(ManorAction)> chosen;
    std::function<void()> dismissed;  // by a touch beside the buttons
  };

  // Buildings that offer no choice open their window at once, unless they are being upgraded.
  static bool offersChoice(Manor building);

  // `box` is where the building is on the screen.
  BuildingPopup(Manor building, const Rect& box, Listeners listeners);

  Manor building() const { return building_; }
  std::shared_ptr<Node> button(ManorAction action) const;  // null if it has none for that
  void refresh();  // prices change by the second; it goes when the upgrade that it offers to end is over

 private:
  void addBackdrop(const Rect& box);
  void addButtons(const Rect& box);
  void refreshPrice();

  Manor building_;
  bool upgrading_;
  Listeners listeners_;
  Weak<Node> pane_;
};
