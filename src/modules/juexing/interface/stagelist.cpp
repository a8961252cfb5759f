/*
 * Lists the stages as cards in a horizontal table and marks each as met, current or not met by
 * comparing it with the model's giant.
 */
#include "modules/juexing/interface/stagelist.h"

#include <algorithm>

#include "modules/juexing/interface/giantfigure.h"
#include "modules/juexing/juexing_m.h"
#include "ui/customtableview.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

StageList::State StageList::stateOf(int stage, const Vo_Juexing_Class& giant) {
  if (stage <= giant.star) return stage == giant.star ? kCurrent : kMet;
  // A stage's row holds what is needed to leave it, so stage 4 is judged by the conditions of row
  // 3. An empty list there counts as met.
  const Row before(data::giant_base().find(stage - 1));
  const auto held = [&](int id) { return std::ranges::count(giant.conditions, id) > 0; };
  return std::ranges::all_of(before->condition, held) ? kMet : kNotMet;
}

StageList::StageList() : BaseWindow("juexing", "giant_giant_8") {
  SetTitleVis(true);
  const Vo_Juexing_Class giant = giantModel->known();
  // Holds its own copy of the giant, so it can still fill cards after the constructor has
  // returned.
  const auto fill = [giant](Node& card, int index, auto&) {
    const int stage = index + 1;
    showGiant(*card.get<Node>("juren"), stage);
    showStageName(*card.get<Sprite>("m_commonSprite1"), stage);
    setDisplayFrame(*card.get<Sprite>("m_commonSprite0"),
                    IconManager::GiantGetStateText(stateOf(stage, giant)));
  };
  const auto list = get<CustomTableView>("customtableview1");
  list->AddCell(
      {.total = Vo_Juexing_Class::kTopStar, .update = fill, .direction = ScrollView::Direction::horizontal});

  static constexpr float kPressedScale = 0.97F;
  list->AddHightLight([](const auto& cell) { cell->setScale(kPressedScale); });
  list->AddUnHightLight([](const auto& cell) { cell->setScale(1); });
}
