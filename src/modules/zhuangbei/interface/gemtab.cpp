/*
 * Draws the two gem holes of the selected piece and sends the requests to mount or upgrade a gem.
 * Each redraw runs from drawPage to drawHole, which tells an empty hole, a gem that can rise and
 * one at the top apart, and on to drawOffer for the first two. A tap on the button takes the tap
 * lock and notes its hole in worked_. The result arrives in updateGemPane, which uses that hole
 * for the animation, opens the lock and redraws.
 */
#include "modules/zhuangbei/interface/gemtab.h"

#include <algorithm>
#include <cmath>

#include "modules/baoguo/shared/gemtips.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/zhuangbei/shared/transfereffect.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "proxy/animationproxy.h"
#include "ui/textbutton.h"
#include "ui/windowparts.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

constexpr int kHoles[] = {1, 2};

// The elements that show one of the two gems of a hole's pane.
struct GemGroup {
  const char *icon, *level, *bar, *attribute, *value;
};
constexpr GemGroup kMounted{"m_commonSprite2", "jishu", "m_commonSprite4", "m_commonSprite5", "shuzhi01"};
constexpr GemGroup kOffered{"m_commonSprite3", "jishu02", "m_commonSprite6", "m_commonSprite7", "shuzhi02"};

void showAll(Node& pane, std::initializer_list<const char*> names, bool visible) {
  for (const char* name : names) pane.get<Node>(name)->setVisible(visible);
}

// A null gem hides the whole group; its old texts and pictures stay in the hidden elements until
// the next gem overwrites them.
void showGem(Node& pane, const GemGroup& group, const Vo_Baoshi_Class* gem) {
  showAll(pane, {group.icon, group.level, group.bar, group.attribute, group.value}, gem);
  if (!gem) return;
  setDisplayFrame(*pane.get<Sprite>(group.icon), gem->GetIconFileName());
  pane.get<Label>(group.level)->setString(zarn::format("Lv.%d", gem->row->level));
  setDisplayFrame(*pane.get<Sprite>(group.attribute), IconManager::GetAttrIcon(gem->row->add.name));
  pane.get<Label>(group.value)->setString(zarn::format("+%s", gem->row->add.amount));
}

// Takes the first match in table order, so the order of the rows decides which gem an empty hole
// offers. Without a match the id is 0.
int firstGemFor(int type, int hole) {
  const auto& gems = data::gem().rows();
  const auto gem =
      std::ranges::find_if(gems, [&](const auto& row) { return row.pos == type && row.hole == hole; });
  return gem == gems.end() ? 0 : gem->id;
}

}  // namespace

// The glow is made once for each button and named so that drawOffer can find it again. It is
// stretched with the button: one of 300 by 56 gets the scales 2 and 1.
GemTab::GemTab() : Blacksmith(EQUIP_GEM) {
  for (const int hole : kHoles) {
    const auto button = paneOf(hole)->get<TextButton>("anniu01");
    const auto glow = AnimationProxy::ButtonEffect(*button);
    glow->setName("effect");
    glow->setScale(button->getContentSize().width / 150, button->getContentSize().height / 56);
  }
}

// The lock opens with or without the effect, so the buttons answer again after a result that has
// no animation. A worked_ of 0 means that no request has been made yet, and there is no hole to
// animate.
void GemTab::updateGemPane(bool withEffect) {
  if (withEffect && worked_)
    playTransfer(
        {.from = paneOf(worked_)->get<Node>(kOffered.icon), .to = paneOf(worked_)->get<Node>(kMounted.icon)});
  tapLock_.open();
  refreshOnce();
}

void GemTab::drawPage() {
  showHeading(*get<Node>("xiangqian"));
  for (const int hole : kHoles) drawHole(hole);
}

// An empty hole has both atTop and rises false: it shows the placeholders and an offer, but no
// price. A gem that can rise shows offer and price, one at the top neither.
void GemTab::drawHole(int hole) {
  const auto pane = paneOf(hole);
  const auto found = selected().holes.find(hole);
  const Vo_Baoshi_Class* mounted = found == selected().holes.end() ? nullptr : &found->second;
  const bool atTop = mounted && !mounted->GetNextGem(), rises = mounted && !atTop;
  showGem(*pane, kMounted, mounted);
  // For an empty hole the id is 0, and a tap on it shows nothing.
  pane->get<Button>("button2")->AddListener([id = mounted ? mounted->id : 0] {
    if (id) ShowGemTips(id);
  });
  showAll(*pane, {"m_commonSprite0", "m_commonSprite1"}, !mounted);
  showAll(*pane, {"m_commonSprite8", "wenzi01", "rescount01"}, rises);
  showAll(*pane, {"m_commonSprite9"}, atTop);
  showAll(*pane, {"anniu01", "button1", "shuzi03"}, !atTop);
  if (atTop) {
    showGem(*pane, kOffered, nullptr);
  } else {
    drawOffer(hole, mounted);
  }
}

// Called only for a hole that is empty or whose gem has a next level. That next level is taken to
// be the following id, so 105 offers 106; the gem table must number the levels of one kind without
// gaps.
void GemTab::drawOffer(int hole, const Vo_Baoshi_Class* mounted) {
  const auto pane = paneOf(hole);
  const Vo_Baoshi_Class offered(mounted ? mounted->id + 1 : firstGemFor(selected().row->type, hole));
  const bool held = equipModel->GetGemCount(offered.id) > 0;
  // For an empty hole this is the whole amount of the offered gem. A step from 20 to 35 shows
  // (+15); the sign is dropped because the text brings its own plus.
  const double gain = std::abs(offered.row->add.amount - (mounted ? mounted->row->add.amount : 0));
  showGem(*pane, kOffered, &offered);
  pane->get<Node>(kOffered.icon)->setGray(!held);
  pane->get<Label>("shuzi03")->setString(zarn::format("(+%s)", gain));
  pane->get<Button>("button1")->AddListener(
      [this, id = offered.id] { Dispatch(Event::EVENT_EQUIP_SHOWCREATEGEM, {id}); });

  // The request names the gem already in the hole for an upgrade, but the offered one for
  // mounting, in line with the event chosen below.
  const GemWork work{.equip_id = selected().id, .pos = hole, .gem_id = mounted ? mounted->id : offered.id};
  // Stays 0 for mounting and for a price in gold, so the check in the tap listener concerns silver
  // alone.
  int coins = 0;
  Spend currency = SPEND_SILVER;
  if (mounted) {
    const auto price = mounted->GetUpgradeInfo();
    if (price->type == "gold") currency = SPEND_GOLD;
    if (currency == SPEND_SILVER) coins = price->num;
    pane->get<ResourceCount>("rescount01")->ChangeIcon(IconManager::GetReourceIcon(currency));
    pane->get<ResourceCount>("rescount01")->setString(price->num);
  }
  const auto button = pane->get<TextButton>("anniu01");
  button->SetAction(mounted ? say("升级") : say("镶嵌"), currency);
  if (currency == SPEND_GOLD) restUnderTaps(*button);
  // In both cases the offered gem itself must be in the bag; otherwise the button is disabled, its
  // glow hidden and the icon grey.
  button->setEnabled(held);
  button->get<Node>("effect")->setVisible(held);
  button->AddListener(
      [this, work, coins, event = mounted ? Event::EVENT_EQUIP_UPGRADE_GEM : Event::EVENT_EQUIP_MOSAIC_GEM] {
        // The price comes first because tryTap takes the lock. A tap refused for lack of coins
        // sends no request, so no result would come to open it early.
        if (!checkcost::canPayOrWarn(SPEND_SILVER, coins) || !tapLock_.tryTap()) return;
        worked_ = work.pos;
        Dispatch(event, work);
      });
}

std::shared_ptr<Node> GemTab::paneOf(int hole) const { return get<Node>(zarn::format("baoshi0%d", hole)); }
