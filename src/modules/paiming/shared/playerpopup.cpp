#include "modules/paiming/shared/playerpopup.h"

#include "config/zorder.h"
#include "engine/nineslice.h"
#include "proxy/uimanager.h"

namespace {

class PlayerPopup : public ColorLayer {
 public:
  explicit PlayerPopup(const std::vector<PlayerAction>& actions)
      : ColorLayer({0, 0, 0, 100}, {display::width(), display::height()}) {
    const auto wall = PriorityLayer::create();
    wall->onEnded = [this](const Touch&) { removeFromParent(); };
    addChild(wall);
    const auto box = uiManager->CreatePane("paiming", "shice_paihangban_5");
    align(*box);
    addChild(box);

    const auto upper = box->get<TextButton>("textbutton1"), lower = box->get<TextButton>("textbutton2");
    bind(*lower, actions.back());
    if (actions.size() > 1) {
      bind(*upper, actions.front());
      return;
    }
    const float step = upper->getPosition().y - lower->getPosition().y;
    const auto background = box->get<NineSlice>("m_commonSprite0");
    background->setContentSize({box->getContentSize().width, box->getContentSize().height - step});
    lower->setPosition(lower->getPosition() + Point{0, step / 2});
    upper->setVisible(false);
  }

 private:
  void bind(TextButton& button, const PlayerAction& action) {
    button.setString(action.text);
    button.AddListener([this, run = action.run] {
      removeFromParent();
      run();
    });
  }
};

}  // namespace

void showPlayerPopup(const std::vector<PlayerAction>& actions) {
  if (!actions.empty()) openWindow<PlayerPopup>(ZORDER_MAIN_DAILOG, actions);
}
