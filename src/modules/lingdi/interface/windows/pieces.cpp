/*
 * Holds the drawing helpers that the building windows share: they fill named elements of a pane
 * that the caller passes in and keep no state of their own. The elements are used without a check,
 * so a pane must come from a layout that has them.
 */
#include "modules/lingdi/interface/windows/pieces.h"

#include <algorithm>

#include "config/events.h"
#include "config/sounds.h"
#include "formula/share.h"
#include "modules/beibao/beibao_m.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "ui/starshow.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

static constexpr int kAboveAll = 1000;

void setShown(const Node& pane, std::initializer_list<const char*> elements, bool shown) {
  for (const char* element : elements) pane.get<Node>(element)->setVisible(shown);
}

// Five items of 100 in a list 800 wide leave 300 spare, so the list moves 150 to the right. The
// shift adds to the present position, so a second call on the same list would move it again. Only
// a negative spare makes it scroll.
void fillRow(CustomTableView& list, std::size_t total, CustomTableView::ItemCall update) {
  const float spare = list.getContentSize().width - list.itemSize.width * static_cast<float>(total);
  if (spare > 0) list.setPosition(list.getPosition() + Point{spare / 2, 0});
  list.setTouchEnabled(spare < 0);
  list.AddCell({.total = static_cast<int>(total),
                .update = std::move(update),
                .direction = ScrollView::Direction::horizontal});
}

void showProgress(const Node& pane, int remain, int total) {
  pane.get<LoadingBar>("loadingbar1")->SetPercentage(shareOf(total - remain, total));
  pane.get<TimeShow>("timer1")->SetNum(remain);
}

void showRequirement(const Node& pane, const std::string& text, const ManorPrice& price) {
  pane.get<Label>("strokelabel1")->setString(text);
  const auto count = pane.get<ResourceCount>("ziyuan01");
  count->ChangeIcon(IconManager::GetReourceIcon(price.currency));
  count->setString(price.amount);
}

void showIconCell(const Node& cell, const IconCell& content) {
  const auto picture = cell.get<Sprite>("m_commonSprite0");
  setSpriteFrame(*picture, content.icon);
  picture->setGray(content.grey);
  setShown(cell, {"m_commonSprite1", "strokelabel1"}, content.count > 0);
  cell.get<Label>("strokelabel1")->setString(zarn::format("×%d", content.count));
  cell.get<StarShow>("star1")->SetNum(content.stars);
  cell.get<Node>("button1")->setVisible(false);
}

// The sound plays even if the cell is not found; only the burst needs it.
void celebrate(const Node& list, const std::string& cell) {
  sound->playEffect(SOUND_BUILDING_FINISH);
  const auto shown = list.find(cell);
  if (!shown) return;  // out of view
  const Point picture = shown->get<Node>("m_commonSprite0")->getBoundingBox().center();
  AnimationProxy::PlayOnce(*shown, "qh_p_2_effect", picture, kAboveAll);
}

// AddRes comes first, as the count whose icon is changed belongs to the price it adds. Owning 3 of
// 5 props turns the price red, owning 5 does not.
void setPropPrice(TextButton& button, int prop, int count) {
  button.AddRes(count, SPEND_SILVER);
  button.GetResCount()->ChangeIcon(IconManager::GetCostSmallPropIcon(prop));
  button.SetRed(bagModel->GetPropNum(prop) < count);
}

void reportShortage(Spend currency, int amount, int prop) {
  notify(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, {.type = currency, .resource = amount, .id = prop});
}
