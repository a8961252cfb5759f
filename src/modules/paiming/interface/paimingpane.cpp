/*
 * Shows one of six ranking lists at a time. A tap on a tab or mode button ends in choose(), which
 * sets list_ and then either shows the page it has kept or calls ask(), which covers the window
 * with a mask and sends the request. The reply comes back through Receive(), which numbers the
 * page, stores it in pages_ and shows it. The mask is also the sign that a list is awaited:
 * without it a page is dropped.
 */
#include "modules/paiming/interface/paimingpane.h"

#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/paiming/interface/rankrow.h"
#include "modules/paiming/paiming_s.h"
#include "modules/paiming/shared/playerpopup.h"
#include "modules/qitajuese/xinxi_s.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

// One kind of ranking in one mode, with the request that fetches it. The address of an entry
// serves as its identity, in list_ as well as in the keys of pages_.
struct RankingWindow::List {
  RankKind kind;
  bool whole;
  void (RankService::*request)();
  const char* title;  // may take the level of the player's castle

  bool hasModes() const { return kind == RankKind::power || kind == RankKind::plunder; }
};

namespace {

constexpr double kPatience = 15;  // seconds
constexpr int kMaskTouchNumber = -500, kMaskZ = 1000;
constexpr std::pair<const char*, RankKind> kTabs[] = {{"textbutton1", RankKind::power},
                                                      {"textbutton2", RankKind::plunder},
                                                      {"textbutton3", RankKind::defence},
                                                      {"textbutton4", RankKind::mercenary}};

void offerVisit(const RankRow& row) {
  // The player's own row, known by its nick, offers no popup.
  if (row.nick == roleModel->GetCurrentRole().nick) return;
  showPlayerPopup(
      {{say("查看要塞"), [id = row.id] { notify(Event::EVENT_VIEWR_DEFENCE, {.roleId = id}, "rank"); }},
       {say("查看资料"), [id = row.id] { viewService->search(id); }}});
}

}  // namespace

RankingWindow::RankingWindow() : BaseWindow("paiming", "shice_paihangban_2") {
  // A tab starts with the list of the player's castle level; the mode buttons further down keep
  // the kind and change only the mode.
  for (const auto& tab : kTabs)
    get<Button>(tab.first)->AddListener([this, kind = tab.second] { choose(kind, false); });
  get<Button>("subpane1.button1")->AddListener([this] { choose(list_->kind, false); });
  get<Button>("subpane2.button1")->AddListener([this] { choose(list_->kind, true); });
  choose(RankKind::power, false);
}

void RankingWindow::choose(RankKind kind, bool whole) {
  // Static because list_ and pages_ keep pointers to the entries after the call ends.
  static constexpr List kLists[] = {
      {RankKind::power, false, &RankService::GetPotencySection, "%d级城堡玩家战力排行"},
      {RankKind::power, true, &RankService::GetPotencyWhole, "玩家战力总排行"},
      {RankKind::plunder, false, &RankService::GetPlunderSection, "%d级城堡玩家掠夺排行"},
      {RankKind::plunder, true, &RankService::GetPlunderWhole, "玩家掠夺总排行"},
      {RankKind::defence, false, &RankService::GetDefenceSection, "%d级城堡防御排行"},
      {RankKind::mercenary, false, &RankService::GetMercenaryRank, "玩家拥兵总排行"},
  };
  // The result is used unchecked, so each pair of kind and mode that a button can ask for needs an
  // entry. Defence and mercenary have none for whole, which holds because showTabs() hides the
  // mode buttons for them.
  list_ = std::ranges::find_if(kLists,
                               [&](const List& list) { return list.kind == kind && list.whole == whole; });
  showTabs();
  // A page that came once is shown again without a request for as long as the window lives.
  if (pages_.contains(list_)) {
    show(pages_.at(list_));
  } else {
    ask();
  }
}

void RankingWindow::showTabs() {
  for (const auto& [name, kind] : kTabs) get<Button>(name)->setSelected(kind == list_->kind);
  for (const char* mode : {"subpane1", "subpane2"}) get<Node>(mode)->setVisible(list_->hasModes());
  get<Button>("subpane1.button1")->setSelected(!list_->whole);
  get<Button>("subpane2.button1")->setSelected(list_->whole);
  setDisplayFrame(*get<Sprite>("subpane1.m_commonSprite0"),
                  list_->whole ? "ui_shice_text03.png" : "ui_shice_text02.png");
  setDisplayFrame(*get<Sprite>("subpane2.m_commonSprite0"),
                  list_->whole ? "ui_shice_text04.png" : "ui_shice_text05.png");
}

// No touch gets through until the list has come or the time is up.
void RankingWindow::ask() {
  // Without a page the header shows the title alone, so the own rank of the previous list does not
  // linger.
  showHeader(nullptr);
  get<Node>("customtableview1")->setVisible(false);
  get<Node>("customtableview2")->setVisible(false);
  get<Label>("kong")->setString(say("努力加载中"));
  get<Node>("kong")->setVisible(true);

  const auto mask = TouchLayer::create(kMaskTouchNumber, true, true);
  mask->onBegan = [](const Touch&) { return true; };
  const auto timeOut = [this] {
    uiManager->CreateMsg({say("超时")});
    get<Label>("kong")->setString(say("网络中断，请重试"));
  };
  // When the time is up the message changes and the mask goes, which frees the tabs. Nothing was
  // stored in pages_, so tapping the same tab asks again.
  mask->runAction(action::sequence({action::wait(kPatience), action::call(timeOut), action::removeSelf()}));
  addChild(mask, kMaskZ);
  // Set before the request goes out, since Receive() takes a page only while there is a mask.
  mask_ = mask;
  ((*rankService).*list_->request)();
}

void RankingWindow::Receive(RankPage page) {
  // A reply that does not tell its mode counts as the chosen one. The test matters after a
  // timeout: a late page of power must not fill the plunder list that is awaited by then.
  const bool isAwaited = page.kind == list_->kind && page.whole.value_or(list_->whole) == list_->whole;
  if (!mask_ || !isAwaited) return;
  mask_->removeFromParent();
  page.number(roleModel->GetCurrentRole().nick);
  // Shows the stored page, not the parameter: the table's callbacks keep a reference to it and
  // read it when cells are filled or tapped. Entries of a std::map stay in place when others are
  // added.
  show(pages_[list_] = std::move(page));
}

// Lists without the two mode buttons use the taller view.
void RankingWindow::show(const RankPage& page) {
  showHeader(&page);
  get<Label>("kong")->setString(say("暂无排名"));
  get<Node>("kong")->setVisible(page.rows.empty());
  const auto shorter = get<CustomTableView>("customtableview1"),
             taller = get<CustomTableView>("customtableview2");
  shorter->setVisible(list_->hasModes());
  taller->setVisible(!list_->hasModes());
  (list_->hasModes() ? shorter : taller)
      ->AddCell({.total = static_cast<int>(page.rows.size()),
                 .update = [&page](Node& item, int index,
                                   auto&) { fillRankRow(item, page.kind, page.rows[index]); },
                 .tap = [&page](Node&, int index, auto&) { offerVisit(page.rows[index]); }});
}

void RankingWindow::showHeader(const RankPage* page) {
  // Only section titles have a place for the castle level: at level 5 the first one reads
  // "5级城堡玩家战力排行".
  const bool isSection = !list_->whole && list_->kind != RankKind::mercenary;
  get<Label>("strokelabel2")
      ->setString(isSection ? say(list_->title, manorModel->getCastleLevel()) : say(list_->title));
  const auto own = get<Node>("wode");
  // The own rank is hidden while a list loads, and for the plunder ranking of all players.
  own->setVisible(page && !(list_->kind == RankKind::plunder && list_->whole));
  if (!page) return;
  own->get<Label>("labelatlas1")->setString(std::to_string(page->ownRank));
  showRankValue({.icon = *own->get<Sprite>("m_commonSprite3"),
                 .number = *own->get<Label>("labelatlas2"),
                 .text = *own->get<Label>("strokelabel1")},
                page->kind, page->ownValue);
}
