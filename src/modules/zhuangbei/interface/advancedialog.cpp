/*
 * Fills two windows about advancing a piece. AdvanceDialog sets the worn piece against the
 * advanced one, in power, attributes and stone, and its button hands the price to the caller's
 * `confirm`, or stays disabled while the worn piece is below the required level. AdvanceRoute
 * builds one stage of the piece for each quality and shows its picture, frame and name.
 */
#include "modules/zhuangbei/interface/advancedialog.h"

#include "formula/blacksmith.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "ui/textbutton.h"
#include "util/pictures.h"
#include "util/qualitymgr.h"

AdvanceDialog::AdvanceDialog(const Vo_Zhuangbei_Class& worn, const Vo_Zhuangbei_Class& after,
                             const std::function<void(int cost)>& confirm)
    : BaseWindow("zhuangbei", "manor_blacksmith_sj_2") {
  static constexpr const char* kStoneRows[] = {"shuxing07", "shuxing08", "shuxing09", "shuxing010"};
  SetTitleText(titleOf(after));
  SetTitleColor(qualitymgr::prefixToColor(after.prefix));
  showChange(*get<Label>("zhanli02"), *get<Label>("zhanli01"),
             equipModel->GetPower(after) - equipModel->GetPower(worn));
  compareAttributes(worn, after);
  // Without a stone on the advanced piece the rows get a null pointer, and the node `wufumo` is
  // shown instead.
  showStoneAttributes(*this, after.enchstone ? &*after.enchstone : nullptr,
                      {.names = kStoneRows, .value = "shuzi01"});
  get<Node>("wufumo")->setVisible(!after.enchstone);

  const auto button = get<TextButton>("anniu01");
  // The required level itself is enough: with next_lv 30, a piece at 29 is refused and one at 30
  // passes. The return leaves the disabled button without price and listener.
  if (worn.level < after.info().next_lv) {
    button->setString(say("装备需强化至%d级", after.info().next_lv));
    button->setEnabled(false);
    return;
  }
  const int cost = formula::advance_cost(after.info().coefficient);
  button->setString(say("改造"));
  button->AddRes(cost, SPEND_SILVER);
  // The price is captured as a value, so `confirm` gets exactly the one that the button shows.
  button->AddListener([this, cost, confirm] {
    ToClose();
    confirm(cost);
  });
}

void AdvanceDialog::compareAttributes(const Vo_Zhuangbei_Class& worn, const Vo_Zhuangbei_Class& after) {
  constexpr int kRows = 6;  // values have the odd ones, their growths the even ones
  const auto rowOf = [this](int number) { return get<Node>(zarn::format("shuxing%02d", number)); };
  // Hides all rows first; those without an attribute then stay empty.
  for (int number = 1; number <= kRows; ++number) rowOf(number)->setVisible(false);
  // Each attribute takes two rows, so `next` goes 1, 3, 5, 7 and the loop below skips the rest
  // after three attributes. As it is odd at each check, a value that finds a row also finds one
  // for its growth.
  int next = 1;
  const auto show = [&](const std::string& name, double now, double then, const char* number,
                        const char* change) {
    const auto row = rowOf(next++);
    showAttribute(*row, name, zarn::format(number, then), "shuzi01");
    showChange(*row->get<Label>("shuzi03"), *row->get<Label>("shuzi02"), then - now, change);
  };
  for (const std::string name : kGrowingAttributes) {
    // What counts is the advanced piece: an attribute it lacks is left out, even if the worn one
    // has it.
    if (value(after.base, name) <= 0 || next > kRows) continue;
    show(name, value(worn.base, name), value(after.base, name), "%d", "%s%d");
    show(name + "_grow", value(worn.GetGrow(), name), value(after.GetGrow(), name), "%.1f", "(%s%.1f)");
  }
}

AdvanceRoute::AdvanceRoute(const Vo_Zhuangbei_Class& piece) : BaseWindow("zhuangbei", "gaizaoluxian_tips") {
  constexpr int kFirstPicture = 8;
  for (int quality = 1; quality <= Vo_Zhuangbei_Class::kTopQuality; ++quality) {
    const Vo_Zhuangbei_Class stage(piece.id, quality, piece.prefix);
    // The pictures are numbered from 8, the frames and names from 1: quality 1 uses m_image8 and
    // pinjiekuang01, quality 3 uses m_image10 and pinjiekuang03.
    setDisplayFrame(*get<Sprite>(zarn::format("m_image%d", kFirstPicture + quality - 1)),
                    stage.GetIconFileName());
    showPrefixFrame(*get<Sprite>(zarn::format("pinjiekuang%02d", quality)), piece.prefix);
    const auto name = get<Label>(zarn::format("zhuangbeiming%02d", quality));
    name->setString(say(stage.info().name));
    name->setColor(qualitymgr::prefixToColor(piece.prefix));
  }
}
