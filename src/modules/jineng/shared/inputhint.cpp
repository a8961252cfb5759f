#include "modules/jineng/shared/inputhint.h"

#include <algorithm>

#include "util/pictures.h"
#include "valueobject/battle_unit.h"

// The first two skills of a class have a button each; the others take the same buttons together with "up".
std::shared_ptr<Node> showInputHint(Node& pane, const BattleUnit& hero, int skill_id) {
  const auto place = std::ranges::find(hero.skill_ids, skill_id) - hero.skill_ids.begin();
  const bool withUp = place >= 2;
  pane.get<Node>("chuzhao01")->setVisible(withUp);
  pane.get<Node>("chuzhao02")->setVisible(!withUp);
  auto hint = pane.get<Node>(withUp ? "chuzhao01" : "chuzhao02");
  setDisplayFrame(*hint->get<Sprite>("icon01"),
                  place % 2 == 0 ? "ui_role_jinengyi.png" : "ui_role_jinenger.png");
  return hint;
}
