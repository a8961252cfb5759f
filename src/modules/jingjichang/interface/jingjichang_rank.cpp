/*
 * Lists the best of the ladder and opens a menu for a tapped row. The constructor only asks for
 * the list, after a short delay; the table is filled by refreshServer(), which expects the reply
 * to be in the model. Rows are filled and tapped by index into rows_, a member, so the callbacks
 * still find their data after refreshServer() has returned.
 */
#include "modules/jingjichang/interface/jingjichang_rank.h"

#include "config/rules.h"
#include "formula/wholepart.h"
#include "modules/jingjichang/jingjichang_s.h"
#include "modules/juese/juese_m.h"
#include "modules/paiming/shared/playerpopup.h"
#include "modules/qitajuese/xinxi_s.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

static constexpr double kAskDelay = 0.5;  // seconds

ArenaTopTen::ArenaTopTen() : BaseWindow("jingjichang", "arena_paihang") {
  SetTitleVis(true);
  get<Label>("wenzi05")->setString(say("积分/%d分钟", kArenaPointMinutes));
  runAction(action::sequence({action::wait(kAskDelay), action::call([] { arenaService->getTopTenRank(); })}));
}

void ArenaTopTen::refreshServer() {
  rows_ = coliseumModel->GetTopTenRank();
  get<Node>("kong")->setVisible(rows_.empty());
  get<CustomTableView>("paiming")->AddCell(
      {.total = static_cast<int>(rows_.size()),
       .update = [this](Node& row, int index, auto&) { fillRow(row, index); },
       .tap = [this](Node&, int index, auto&) { offerProfile(index); }});
}

void ArenaTopTen::fillRow(Node& row, int index) const {
  const int place = index + 1;
  const bool hasMedal = isOnPodium(place);
  // Place 1 gives plate 03 and place 2 plate 04; the places without a medal share 01.
  const std::string plate = zarn::format("ui_tongyong_bg%02d", hasMedal ? place + 2 : 1);
  setSpriteFrame(*row.get<Sprite>("di"), plate + ".png");
  for (const char* name : {"guang", "m_commonSprite0"}) row.get<Node>(name)->setVisible(hasMedal);
  for (const char* name : {"m_commonSprite1", "shuzi01"}) row.get<Node>(name)->setVisible(!hasMedal);
  if (hasMedal) {
    setSpriteFrame(*row.get<Sprite>("guang"), plate + "_2.png");
    setSpriteFrame(*row.get<Sprite>("m_commonSprite0"), zarn::format("ui_arena_paiming%d.png", place));
  }

  const pb::arena::Ranked& entry = rows_[index];
  const Vo_Juese_Class& own = roleModel->GetCurrentRole();
  // The player's own row, known by its place, takes the power from the role model, which can be
  // newer than the list.
  const int power = place == own.arena_rank ? wholePart(own.power) : entry.power();
  row.get<Label>("shuzi01")->setString(std::to_string(place));
  row.get<Label>("wenzi01")->setString(entry.nick());
  row.get<Label>("wenzi02")->setString(std::to_string(entry.level()));
  row.get<Label>("wenzi03")->setString(std::to_string(power));
  row.get<Label>("wenzi04")->setString(
      std::to_string(ColiseumModel::GetIntegralOfLv(entry.has_rank() ? entry.rank() : 1)));
}

void ArenaTopTen::offerProfile(int index) const {
  if (rows_[index].nick() == roleModel->GetCurrentRole().nick) return;
  // The id is copied, so the menu does not depend on rows_, which a later reply replaces.
  showPlayerPopup({{say("查看资料"), [id = rows_[index].role_id()] { viewService->search(id); }}});
}
