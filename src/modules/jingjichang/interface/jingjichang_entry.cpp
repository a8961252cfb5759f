/*
 * Runs the arena's main screen: it places up to three opponents on the tower, shows the player's
 * rank, points and cooldown, and reports taps as events. Data comes from the role and coliseum
 * models; refreshServer() marks it as present, and until then the view cannot be switched.
 * Switching hides the cards, lets the ladder scroll and puts them back in the callback at its end,
 * because their places are read from the tower where it stands. rank_, showsTop_ and the part that
 * the ladder shows belong together.
 */
#include "modules/jingjichang/interface/jingjichang_entry.h"

#include "config/game.h"
#include "config/rules.h"
#include "data/hero.h"
#include "modules/jingjichang/events.h"
#include "modules/jingjichang/interface/battlelog.h"
#include "modules/jingjichang/interface/challengeoffers.h"
#include "modules/jingjichang/interface/jingjichangpane.h"
#include "modules/jingjichang/jingjichang_s.h"
#include "modules/juese/juese_m.h"
#include "native/hero.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

namespace {

using namespace action;

constexpr std::array kCards{"paiming01", "paiming02", "paiming04"};
constexpr double kTick = 0.25;  // seconds between redraws of the cooldown

int ownRank() { return roleModel->GetCurrentRole().arena_rank; }

void fillCard(Node& card, const pb::arena::Ranked& entry, bool facesLeft) {
  card.get<Label>("wenzi01")->setString(entry.nick());
  card.get<Label>("wenzi02")->setString(say("战力:") + std::to_string(entry.power()));
  card.get<Label>("shuzi01")->setString(std::to_string(entry.rank()));

  const bool hasTrophy = isOnPodium(entry.rank());
  card.get<Node>("shuzi01")->setVisible(!hasTrophy);
  card.get<Node>("m_image1")->setVisible(!hasTrophy);
  card.get<Node>("paiming")->setVisible(hasTrophy);
  if (hasTrophy)
    setSpriteFrame(*card.get<Sprite>("paiming"), zarn::format("ui_arena_paiming%d.png", entry.rank()));

  // The old figure goes before the hero is looked up, so a card for an unknown hero stands empty
  // and does not keep the last opponent's figure.
  const auto feet = card.get<Node>("feet");
  feet->removeAllChildren();
  if (!data::hero_base().find(entry.hero_id())) return;
  const auto figure = uiManager->newStudioCharacter(zarn::format("hero_%d", entry.hero_id()));
  const float scale = GameConfig::arena_hero_scaling;
  feet->addChild(figure);
  // Ends a growth still running from an earlier fill, which would compete with the new one for the
  // scale. A negative x scale mirrors the figure.
  feet->stopAllActions();
  feet->setScale(0);
  feet->runAction(scaleTo(0.15, facesLeft ? -scale : scale, scale));
}

}  // namespace

ArenaEntry::ArenaEntry()
    : BaseCustomPane("jingjichang", "arena_arena_0"),
      ladder_(std::make_shared<LadderMap>()),
      rank_(ownRank()) {
  fitToScreen();
  addChild(PriorityLayer::create(), -2);
  addChild(ladder_, -1);
  ladder_->initFromRank(rank_);
  bindButtons();
  showCards({});
  for (const char* log : {"xinxi01", "xinxi02"}) get<Node>(log)->get<Label>("wenzi01")->setString("");
  refresh();
  runAction(forever(sequence({wait(kTick), call([this] { Refresh_cooling(); })})));
}

// What lies at the right edge stays there; the log shrinks to leave it room.
void ArenaEntry::fitToScreen() {
  // Taken before setContentSize() below, which would make the difference zero. On a screen 100
  // wider than the layout, the four buttons move 100 to the right.
  const float wider = display::width() - getContentSize().width;
  for (const char* name : {"fanhui", "anniu01", "anniu02", "anniu03"}) {
    const auto button = get<Node>(name);
    button->setPosition(button->getPosition() + Point{wider, 0});
  }
  for (const char* name : {"xinxi01", "xinxi02"}) {
    const auto log = get<Pane>(name);
    log->setAnchor({0, 0});
    log->setScale(std::min(1.0F, display::fix_x_scale()));
  }
  setContentSize(display::size());
}

void ArenaEntry::bindButtons() {
  const std::pair<const char*, const zarn::Event<>*> reports[] = {
      {"anniu01", &Event::EVENT_ARENA_SHOW_BADGEREWARD},
      {"anniu02", &Event::EVENT_ARENA_SHOW_CREDITS},
      {"zuoshang.anniu02", &Event::EVENT_ARENA_SHOW_RANK},
      {"zuoshang.anniu04", &Event::EVENT_ARENA_CHANGEBATCH}};
  for (const auto& report : reports)
    get<Button>(report.first)->AddListener([this, event = report.second] { Dispatch(*event); });
  get<Button>("fanhui")->AddListener([this] { Dispatch(Event::EVENT_ARENA_RETURN_TOMAIN); });
  get<Button>("zuoshang.anniu01")->AddListener([this] {
    if (awaitOrder<pb::arena::buyChallengeTimes>()) return;
    // The offer needs to know how often the player has already bought. Before the first reply the
    // data is therefore asked for, and the offer follows in done.
    if (hasData_) return offerChallenge();
    callServer<pb::arena::onOpenMainWindow>(this, {.send = [] { arenaService->openMainWindow(); },
                                                   .done = [](const auto&) { offerChallenge(); }});
  });
  get<Button>("zuoshang.anniu03")->AddListener(offerCooldownReset);
  get<Button>("anniu03")->AddListener([this] { switchView(); });
  get<Button>("xinxi01.anniu01")->AddListener([this] { expandLog(false); });
  get<Button>("xinxi02.anniu01")->AddListener([this] { expandLog(true); });
  for (std::size_t card = 0; card < kCards.size(); ++card)
    get<Node>(kCards[card])->get<Button>("tiaozhan")->AddListener([this, card] { pick(card); });
}

void ArenaEntry::refresh() {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  get<Label>("zuoshang.shuzi")->setString(std::to_string(hero.arena_rank));
  get<Label>("zuoshang.wenzi02")->setString(std::to_string(hero.arena_integral));
  get<Label>("zuoshang.wenzi03")
      ->setString(say("(每%d分钟奖励积分:%s)", kArenaPointMinutes, ColiseumModel::GetIntegralOfTen()));
  // A player on the podium already has the top in view, so there is nothing to switch to.
  get<Node>("anniu03")->setVisible(!isOnPodium(rank_));
  get<Node>("zuoshang.anniu04")->setVisible(!isOnPodium(rank_) && !showsTop_);
  Refresh_cooling();
}

void ArenaEntry::Refresh_cooling() {
  // 125 seconds left are shown as 02:05.
  const int left = coliseumModel->GetRemainTime();
  get<Label>("zuoshang.wenzi04")
      ->setString(left > 0 ? say("挑战冷却 %02d:%02d", left / 60, left % 60)
                           : say("今日挑战次数:%d", coliseumModel->GetChanllengeTimes()));
  get<Node>("zuoshang.anniu01")->setVisible(left == 0);
  get<Node>("zuoshang.anniu03")->setVisible(left > 0);
}

void ArenaEntry::refreshServer() {
  hasData_ = true;
  knownRank_ = ownRank();
  for (const char* log : {"xinxi01", "xinxi02"}) showBattleLog(*get<Node>(log), coliseumModel->GetLogList());
  // A running scroll is left alone: its end callback fills the cards from the model, which holds
  // the new data by then. A changed rank is taken over at a later call.
  if (ladder_->isScrolling()) return;
  if (rank_ != ownRank()) {
    rank_ = ownRank();
    showsTop_ = false;
    ladder_->initFromRank(rank_);
  }
  clickEndAniFresh();
}

void ArenaEntry::refreshChangeBatch(const LadderEntries& opponents) {
  // A batch that arrives after the view has changed is dropped, because its opponents belong to
  // the player's own part.
  if (!showsTop_ && !isOnPodium(rank_) && !ladder_->isScrolling()) showCards(opponents);
}

// Stores the current rank while comparing it with the old one: 12 known and 15 now gives true, and
// the next call false. Without data the && stops before the exchange, so knownRank_ stays as it
// is.
bool ArenaEntry::takeNewRank() { return hasData_ && std::exchange(knownRank_, ownRank()) != ownRank(); }

void ArenaEntry::expandLog(bool expanded) {
  get<Node>("xinxi01")->setVisible(expanded);
  get<Node>("xinxi02")->setVisible(!expanded);
}

void ArenaEntry::switchView() {
  if (!hasData_ || ladder_->isScrolling()) return;
  showsTop_ = !showsTop_;
  showCards({});
  refresh();
  ladder_->playAniToFirst(showsTop_, [this] { clickEndAniFresh(); });
}

void ArenaEntry::clickEndAniFresh() {
  const std::string picture = showsTop_ ? "ui_arena_btreturn" : "ui_arena_btview";
  get<Button>("anniu03")->SetTextureNormal(picture + "_up.png");
  get<Button>("anniu03")->SetTextureDown(picture + "_down.png");
  showCards(showsTop_ || isOnPodium(rank_) ? coliseumModel->GetTopThreeRank()
                                           : coliseumModel->GetNerMeRank());
  refresh();
}

void ArenaEntry::showCards(const LadderEntries& opponents) {
  shown_ = opponents;
  for (std::size_t i = 0; i < kCards.size(); ++i) {
    const auto card = get<Node>(kCards[i]);
    card->setVisible(i < shown_.size());
    if (i >= shown_.size()) continue;
    const Point stand = ladder_->standOf(static_cast<int>(i));
    // Puts the feet, not the card's origin, on the anchor: an anchor at (300, 400) and feet at
    // (50, 20) give (250, 380).
    card->setPosition(stand - card->get<Node>("feet")->getPosition());
    // Figures right of the middle are mirrored; the extra 1 leaves room for rounding, so one in
    // the middle is not.
    fillCard(*card, shown_[i], stand.x > display::width() / 2 + 1);
  }
}

void ArenaEntry::pick(std::size_t card) {
  if (card >= shown_.size()) return;
  // With the top in view, a player outside ranks 1 to kLastRankInReachOfTop gets no answer to the
  // tap; in the player's own part this limit does not apply.
  if (showsTop_ && (rank_ < 1 || rank_ > kLastRankInReachOfTop)) return;
  const pb::arena::Ranked& opponent = shown_[card];
  if (opponent.rank() == ownRank()) return uiManager->CreateMsg({say("你不能挑战自己!"), MSG_WARM});
  if (coliseumModel->GetRemainTime() > 0) return uiManager->CreateMsg({say("挑战冷却中!"), MSG_WARM});
  Dispatch(Event::EVENT_COLISEUM_ENTER_ARENAFIGHT, {.roleid = opponent.role_id(), .rank = opponent.rank()});
}
