/*
 * Builds both card windows along one path: a constructor turns its source into entries, and list
 * makes cards of them and groups these by quality in a scroll view. Mercenaries come from the role
 * model, beasts from the server's list. A tap on a mercenary shows its card at once, while a tap
 * on a beast first asks the server; beastData turns such a reply into the Beast that beastInfo
 * shows.
 */
#include "modules/baoguo/spare/cardgrids.h"

#include "config/sounds.h"
#include "data/beast.h"
#include "formula/wholepart.h"
#include "modules/baoguo/baoguo_s.h"
#include "modules/gongyong/shared/qualitypage.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/yaosai/shared/spare/beastcard.h"
#include "modules/yongbing/shared/cardinfo.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"
#include "zarn/log.h"

namespace {

constexpr Size kCard{125, 170}, kView{750, 400};
constexpr Point kViewPlace{25, 16};

// What one card shows and does when tapped, so that newCard need not know whether it draws a
// mercenary or a beast.
struct Entry {
  int quality = 0;
  std::string icon, name, note;
  std::function<void()> tap;
};

std::shared_ptr<MenuItem> newCard(const Entry& entry) {
  const auto card = uiManager->CreatePane("baoguo", "resources_card");
  setDisplayFrame(*card->get<Sprite>("di"), IconManager::GetCardSmallBgViaQuality(entry.quality));
  showIcon(*card->get<Sprite>("touxiang"), entry.icon, 96);
  card->get<Label>("mingzi")->setString(entry.name);
  card->get<Label>("jishu")->setString(entry.note);
  // One card serves as all three nodes of the item. The tap is copied, since the entries are gone
  // once the window's constructor returns.
  return MenuItem::create(card, card, card, [tap = entry.tap](int) {
    sound->playEffect(SOUND_FUNCTION_CLICK);
    tap();
  });
}

void list(LiteFrame& window, const std::string& title, const std::vector<Entry>& entries) {
  std::vector<QualityCard> cards;
  for (const Entry& entry : entries) cards.push_back({entry.quality, newCard(entry)});
  const auto view = ScrollView::create(kView);
  showByQuality(*view, kCard, cards);
  view->setPosition(kViewPlace);
  window.containLayer->addChild(view);
  window.SetTitleText(title);
  window.get<Node>("kong")->setVisible(cards.empty());
}

}  // namespace

MercenaryGrid::MercenaryGrid() : BaseWindow("baoguo", "resources_cards") {
  std::vector<Entry> entries;
  for (const auto& [uid, mercenary] : roleModel->GetCurrentRole().mercenarys) {
    // The tap keeps the row's id and not the uid, so two mercenaries of one kind open the same
    // card.
    entries.push_back({mercenary->row->quality, mercenary->GetNormalIconHeadName(), say(mercenary->row->name),
                       say("%d星", mercenary->star), [kind = mercenary->row->id] { showCardKind(kind); }});
  }
  list(*this, say("佣兵"), entries);
}

// Each field is tested first because protobuf answers for an absent one with the message's
// default, which would overwrite that of Beast. The power comes last, as it is computed from the
// aptitudes read before it.
Beast beastData(const pb::reslist::onGetBeastInfo& reply) {
  Beast beast;
  if (reply.has_id()) beast.id = reply.id();
  if (reply.has_level()) beast.level = reply.level();
  if (reply.has_exp()) beast.exp = reply.exp();
  if (reply.has_hp_aptitude()) beast.aptitudes.hp = reply.hp_aptitude();
  if (reply.has_attack_aptitude()) beast.aptitudes.attack = reply.attack_aptitude();
  if (reply.has_defence_aptitude()) beast.aptitudes.defence = reply.defence_aptitude();
  if (reply.has_resist_aptitude()) beast.aptitudes.resist = reply.resist_aptitude();
  beast.power = formula::get_power(1, 1, beast.aptitudes);
  return beast;
}

BeastGrid::BeastGrid(const pb::reslist::onGetBeastList& beasts) : BaseWindow("baoguo", "resources_cards") {
  std::vector<Entry> entries;
  for (const auto& beast : beasts.beast_list()) {
    const auto* row = data::defense_beast_base_info().find(beast.id());
    // A beast without a row is logged and left out. If that happens to all of them, list gets no
    // entries and shows the node for an empty window.
    if (!row) {
      vellog("there is no beast", beast.id());
      continue;
    }
    entries.push_back({row->quality, IconManager::GetCardBigIcon(row->id), say(row->name),
                       say("lv.") + std::to_string(beast.level()),
                       [uid = beast.beast_id()] { reslistService->getBeastInfo(uid); }});
  }
  list(*this, say("守护兽"), entries);
}

void BeastGrid::beastInfo(const Beast& beast) {
  // Both the kind and the level need a row, or no card opens. A reply without a level passes as
  // level 1, the default of Beast.
  if (!data::defense_beast_base_info().find(beast.id) ||
      !data::defense_beast_attribute_info().find(beast.level))
    return;
  const auto [hp, attack, defence, resist] = beast.aptitudes;
  showBeastCard(Class_Card_User(
      {beast.id, beast.level, beast.exp, wholePart(beast.power), hp, attack, defence, resist}));
}
