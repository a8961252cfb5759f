/*
 * Opens windows of the hero and equipment features, mostly by event, and makes up the data that a
 * screen would otherwise supply. The viewed rival is filled in as a wire message and becomes a
 * hero through UpdateHero, while the stone tips draw on the player's own stones.
 */
#include <common.pb.h>

#include "config/kinds.h"
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/juese/interface/emptyslot.h"
#include "modules/juese/juese_m.h"
#include "modules/juese/spare/juese_item.h"
#include "modules/zhuangbei/events.h"
#include "modules/zhuangbei/shared/zhuangbei_tips.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "proxy/sceneproxy.h"

namespace {

// The tab is a template argument because HarnessWindow::open is a plain function pointer: each tab
// gives a function of its own that takes nothing.
template <EquipTab tab>
void openSmithy() {
  notify(Event::EVENT_EQUIP_SHOW, {.type = tab});
}

// Of another class than the player's usual one, and without shoes.
void viewRival() {
  pb::Hero message;
  message.set_id(1003);
  message.set_level(40);
  message.set_badge_id(2);
  // The pieces differ in their id only; level, quality, prefix and both random factors are the
  // same for the four.
  for (const int id : {106, 101, 102, 103}) {
    pb::Equip& piece = *message.add_equips();
    piece.set_id(id);
    piece.set_level(35);
    piece.set_quality(3);
    piece.set_prefix(4);
    piece.set_normal_attack_rand(1.3);
    piece.set_skill_attack_rand(1.3);
  }
  const auto rival = std::make_shared<Vo_Juese_Class>();
  rival->UpdateHero(message);
  notify(Event::EVENT_ROLE_SHOW, {.roletype = RoleShow::kViewed, .hero = rival});
}

void showPieces() {
  const auto holder = Node::create();
  // The holder is what hangs on the scene, so removing it closes the window with its pieces. The
  // callback holds it weakly, because the window that keeps the callback is the holder's own
  // child.
  const auto window = juese_item::createWin([weak = Weak<Node>(holder)] { weak->removeFromParent(); });
  holder->addChild(window);
  const std::pair<std::shared_ptr<Node>, Point> pieces[] = {
      {juese_item::inbg(), {400, 175}},
      {juese_item::inbg1(), {505, 175}},
      {juese_item::attributeLabel("hp"), {170, 260}},
      {juese_item::attributeLabel("sp"), {170, 215}},
      {emptySlot(TYPE_EQUIP_WEAPON), {160, 120}},
      {juese_item::skill_item(Vo_Jineng_Class(101)), {380, 100}},
  };
  for (const auto& [piece, place] : pieces) {
    piece->setPosition(place);
    window->addChild(piece);
  }
  sceneProxy->GetCurrentScene()->addChild(holder, ZORDER_MANOR);
}

}  // namespace

HarnessWindows jueseWindows() {
  // The stone tips take the first entry of GetStonesByPower, so that list must not be empty.
  return {
      {"role-viewed", viewRival},
      {"role-pieces", showPieces},
      {"strengthen", openSmithy<EQUIP_STRENGTHEN>},
      {"gems", openSmithy<EQUIP_GEM>},
      {"advance", openSmithy<EQUIP_ADVANCE>},
      {"enchant", openSmithy<EQUIP_ENCHANT>},
      {"equip-tips", [] { zhuangbei_tips::ShowTips(Vo_Zhuangbei_Class(101, 3, 5)); }},
      {"stone-tips", [] { zhuangbei_stone_tips::ShowTips(equipModel->GetStonesByPower().at(0).vo); }},
  };
}
