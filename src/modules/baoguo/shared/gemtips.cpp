/*
 * Opens and fills the tips windows of a gem and of a recipe from their table rows. A gem's window
 * can also lead on to composing: its button closes the window first and then hands the gem's id to
 * the caller's callback.
 */
#include "modules/baoguo/shared/gemtips.h"

#include "config/zorder.h"
#include "formula/wholepart.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "modules/zhuangbei/shared/tipswindow.h"
#include "ui/button.h"
#include "util/descmanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/baoshi_vo.h"

// Tips with a compose button lie low, so that the composer opens above them. The others may be opened from
// any window, also from the shop's.
void ShowGemTips(int gem_id, const GemTips& tips) {
  const Vo_Baoshi_Class gem(gem_id);
  const auto window =
      openTips("zhuangbei_tips_gem", tips.onClose, tips.compose ? ZORDER_MAINGAME + 1 : ZORDER_MAIN_DAILOG);
  window->get<Label>("biaoti")->setString(say(gem.row->name));
  setDisplayFrame(*window->get<Sprite>("baoshi.m_commonSprite4"), gem.GetIconFileName());
  window->get<Label>("zhanli")->setString(std::to_string(wholePart(gem.GetPower())));
  const data::Bonus& add = gem.row->add;
  showAttribute(*window->get<Node>("shuxing01"), add.name,
                "+" + DescManager::GetAttrValueString(add.name, add.amount));
  window->get<Label>("diaoluo")->setString(say("(%s掉落)", say(gem.row->source)));

  // A gem of the highest level can't be composed.
  const auto next = gem.GetNextGem();
  const auto button = window->get<Button>("anniu01");
  // The next gem must itself have a next one. In a chain A, B, C the button shows for A but not
  // for B, since C has none. Testing next first keeps a null from being dereferenced.
  button->setVisible(tips.compose && next && Vo_Baoshi_Class(next->id).GetNextGem());
  // Copies the callback, because tips may be the default argument, which is gone after the call.
  button->AddListener([frame = window.get(), compose = tips.compose, gem_id] {
    frame->ToClose();
    compose(gem_id);
  });
}

void ShowRuneTips(int rune_id, std::function<void()> onClose) {
  const auto window = openTips("zhuangbei_tips_rune", std::move(onClose));
  const auto* rune = data::rune().find(rune_id);
  // The window is open by now and onClose handed over, so an id without a row leaves the layout's
  // own contents on show.
  if (!rune) return;
  window->get<Label>("biaoti")->setString(say(rune->name));
  setDisplayFrame(*window->get<Sprite>("baoshipeifang.m_commonSprite1"),
                  IconManager::GetRuneIcon(rune->icon));
  window->get<Label>("shuxing")->setString(say(rune->dec));
  window->get<Label>("diaoluo")->setString(say("(%s掉落)", say(rune->source)));
}
