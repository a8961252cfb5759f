/*
 * Shows content over a dark veil until a tap: the wall takes the taps that the content leaves, and
 * a menu adds listeners to its own buttons.
 */
#include "modules/gongyong/shared/popupmenu.h"

#include "config/sounds.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

Weak<Node> showUntilTap(const std::shared_ptr<Node>& content, const PopupLook& look,
                        std::function<void()> onClose) {
  const auto veil = openWindow<ColorLayer>(look.z, Color{0, 0, 0, look.veil}, display::size());
  veil->setName("curtain");
  // This replaces the handler of an earlier popup that shares the wall.
  look.wall->onEnded = [veil, onClose = std::move(onClose)](const Touch&) {
    veil->removeFromParent();
    if (onClose) onClose();
  };
  veil->addChild(look.wall);
  veil->addChild(content);
  return veil;
}

Weak<Node> showPopupMenu(const std::shared_ptr<Node>& menu, const std::vector<MenuChoice>& choices,
                         const PopupLook& look) {
  sound->playEffect(SOUND_FUNCTION_CLICK);  // of the row that was tapped
  align(*menu);
  const auto popup = showUntilTap(menu, look);
  for (const MenuChoice& choice : choices) {
    menu->get<Button>(choice.button)->AddListener([popup, run = choice.run] {
      // The popup goes first, so run may open another one.
      popup->removeFromParent();
      run();
    });
  }
  return popup;
}
