// World notices: a game server is told when one of its players reaches a line of the notice table.
#include <chat.pb.h>
#include <mercenary.pb.h>
#include <reslist.pb.h>
#include <social_state.pb.h>

#include <algorithm>

#include "data/texts.h"
#include "game.h"

namespace {

constexpr int kKeptNotices = 3;  // for those who log in later
constexpr int kLinesPerEvent = 1000;

const pb::Equip* worn(Player& player, int id) {
  const auto& pieces = player.role().hero().equips();
  const auto piece = std::ranges::find(pieces, id, &pb::Equip::id);
  return piece == pieces.end() ? nullptr : &*piece;
}

bool hasReached(Player& player, const std::string& category, const data::NoticeLine& line) {
  const auto has = [&line](const auto& list, auto id) { return std::ranges::count(list, line.id, id) > 0; };
  if (category == "vip") return player.role().vip().level() >= line.level;
  if (category == "equip") return worn(player, line.id) && worn(player, line.id)->level() >= line.level;
  if (category == "mer")
    return has(player.get<pb::mercenary::onGetMercenaryList>().list(), &pb::Mercenary::mercenary_id);
  if (category == "card")
    return has(player.get<pb::reslist::onGetBeastList>().beast_list(), &pb::BeastCard::id);
  return std::ranges::any_of(player.role().hero().equips(), [&](const pb::Equip& piece) {
    return has(piece.holes(), &pb::Equip::Hole::gem_id);
  });
}

void tellEverybody(Player& player, const data::NoticeRow& category, int child) {
  const data::NoticeLine& line = *data::nth(category.child, child);
  pb::chat::WorldNotice notice;
  notice.set_event_id(category.event_id);
  notice.set_child_id(child);
  notice.set_nick(player.role().nick());
  notice.set_level(line.level);
  if (category.id == "equip") notice.set_quality(worn(player, line.id)->quality());

  for (const auto& [account, hearer] : player.server.players) {
    if (hearer->isOnline()) {
      hearer->send(notice);
      continue;
    }
    auto& missed = *hearer->get<pb::chat::onLoginNotice>().mutable_notice();
    if (missed.size() == kKeptNotices) missed.DeleteSubrange(0, 1);
    *missed.Add() = notice;
  }
}

// Each line is told once for a player. When he reaches several lines of a category at once, only the last one
// is told. What he was given while he was away is not told at all.
void noticeAchievements(Player& player) {
  auto& achieved = *player.get<pb::state::Chat>().mutable_achieved();
  for (const data::NoticeRow& category : data::notice()) {
    int child = 0, newest = 0;
    for (const data::NoticeLine& line : category.child) {
      const int key = category.event_id * kLinesPerEvent + ++child;
      if (!hasReached(player, category.id, line) || std::ranges::count(achieved, key) > 0) continue;
      achieved.Add(key);
      newest = child;
    }
    if (newest > 0 && player.isOnline()) tellEverybody(player, category, newest);
  }
}

}  // namespace

void serveNotices() {
  game->afterChange([](Player& player) {
    if (!player.isInhabitant()) noticeAchievements(player);
  });
  game->onLogin.emplace_back([](Player& player) {
    auto& missed = player.get<pb::chat::onLoginNotice>();
    if (missed.notice_size() > 0) player.send(missed);
    missed.Clear();
  });
}
