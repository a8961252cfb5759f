/*
 * Shows a small menu with one or two actions for a player, and nothing for an empty list. Of a
 * longer list only the first and last action get a button.
 */
#include "modules/paiming/shared/playerpopup.h"

#include "engine/nineslice.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "proxy/uimanager.h"

void showPlayerPopup(const std::vector<PlayerAction>& actions) {
  if (actions.empty()) return;
  const auto box = uiManager->CreatePane("paiming", "shice_paihangban_5");
  const auto upper = box->get<TextButton>("textbutton1"), lower = box->get<TextButton>("textbutton2");
  upper->setString(actions.front().text);
  lower->setString(actions.back().text);
  // With one action front and back are the same, so the lower button serves and the upper is
  // hidden. With buttons at heights 120 and 60 the background loses 60 and the lower button moves
  // up 30.
  if (actions.size() == 1) {
    const float step = upper->getPosition().y - lower->getPosition().y;
    const auto background = box->get<NineSlice>("m_commonSprite0");
    background->setContentSize({box->getContentSize().width, box->getContentSize().height - step});
    lower->setPosition(lower->getPosition() + Point{0, step / 2});
    upper->setVisible(false);
  }
  showPopupMenu(box, {{"textbutton1", actions.front().run}, {"textbutton2", actions.back().run}},
                {.z = ZORDER_MAIN_DAILOG});
}
