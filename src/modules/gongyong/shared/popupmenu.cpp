#include "modules/gongyong/shared/popupmenu.h"

#include "proxy/uimanager.h"

Weak<Node> showPopupMenu(const std::shared_ptr<Node>& menu, const std::vector<MenuChoice>& choices,
                         MenuLook look) {
  const auto veil = ColorLayer::create({0, 0, 0}, {display::width(), display::height()});
  veil->setOpacity(look.veil);
  const auto close = [layer = veil.get()] { layer->removeFromParent(); };
  const auto wall = PriorityLayer::create();
  wall->onEnded = [close](const Touch&) { close(); };
  veil->addChild(wall);
  align(*menu);
  veil->addChild(menu);
  for (const MenuChoice& choice : choices) {
    menu->get<Button>(choice.button)->AddListener([close, run = choice.run] {
      close();
      run();
    });
  }
  gameQueries->currentScene()->addChild(veil, look.z);
  return veil;
}
