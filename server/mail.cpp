/*
 * Keeps a player's system letters and raid reports, and answers the client's requests for them.
 * Letters are stored in the very message that lists them for the client, and one with rewards
 * disappears when these are taken. Reports lie in two lists, attacks and defences, which add()
 * keeps short and sorted with the newest first; the lookups for revenge rely on that order. The
 * red point for mail is worked out from the letters after changes, so the code that alters them
 * does not set it.
 */
#include "mail.h"

#include <mail.pb.h>

#include <algorithm>

#include "config/status.h"
#include "data/reward.h"
#include "engine/clock.h"
#include "game.h"
#include "mercenary.h"
#include "money.h"
#include "redpoint.h"

namespace {

using Mail = pb::mail::onGetSystemMailList::Mail;
using ReportList = google::protobuf::RepeatedPtrField<RaidReport>;

// Limits each list of reports, and also the counter of new defence reports in the role.
constexpr int kMostReports = 20;

auto& lettersOf(Player& player) { return *player.get<pb::mail::onGetSystemMailList>().mutable_list(); }
pb::state::Reports& reportsOf(Player& player) { return player.get<pb::state::Reports>(); }

// A letter with rewards waits even when read, until takeRewards() removes it.
bool waits(const Mail& mail) { return mail.is_read() == 0 || mail.type() == kLetterWithRewards; }

// The newest is the first. One about a raid that was broken off comes late.
RaidReport& add(Player& player, ReportList& list, const RaidReport& report) {
  // The last is the oldest, so a full list drops that one to make room.
  if (list.size() == kMostReports) list.RemoveLast();
  RaidReport& added = *list.Add();
  added = report;
  // Attacks and defences share this counter, so an index is not repeated between the two lists.
  reportsOf(player).set_last_index(reportsOf(player).last_index() + 1);
  added.set_index(reportsOf(player).last_index());
  const auto now = static_cast<std::uint32_t>(gameClock->seconds());
  if (!report.has_over()) added.set_over(now);
  // One from the future, written while the machine's clock was ahead, is older than all new ones.
  const auto older = std::find_if(list.pointer_begin(), list.pointer_end() - 1, [&](const RaidReport* other) {
    return other->over() <= added.over() || other->over() > now;
  });
  // Moves pointers, not reports, so the reference `added` still names the new report afterwards.
  std::rotate(older, list.pointer_end() - 1, list.pointer_end());
  return added;
}

pb::mail::onGetMailList listReports(Player& player, const pb::mail::getMailList& request) {
  const ReportType type{request.type()};
  // The enum can hold any number the client sends, so the value is checked before use.
  need(type == ReportType::attack || type == ReportType::defence, status::PARAM_WRONG);
  // Looking at the defences counts as having seen them; addDefenceReport() counts up from 0 again.
  if (type == ReportType::defence) player.role().set_mail(0);
  pb::mail::onGetMailList reply;
  reply.set_type(request.type());
  // Each report is a copy, because index and revenge status are cleared below; the stored ones
  // must keep them. The entry carries these two itself, and the rest goes into its content as JSON
  // text.
  for (RaidReport report :
       type == ReportType::attack ? reportsOf(player).attacks() : reportsOf(player).defences()) {
    auto& entry = *reply.add_list();
    entry.set_index(report.index());
    entry.set_revenge_status(report.revenge_status());
    report.clear_index();
    report.clear_revenge_status();
    entry.set_content(toJson(report).dump());
  }
  return reply;
}

pb::mail::OnOperateMail operated(mail_code::Code code, int id) {
  pb::mail::OnOperateMail reply;
  reply.set_code(code);
  reply.set_mail_id(id);
  return reply;
}

pb::mail::OnOperateMail markRead(Player& player, const pb::mail::ReadMail& request) {
  const auto mail = std::ranges::find(lettersOf(player), request.id(), &Mail::id);
  if (mail == lettersOf(player).end()) return operated(mail_code::notTaken, request.id());
  mail->set_is_read(1);
  return operated(mail_code::read, request.id());
}

pb::mail::OnOperateMail takeRewards(Player& player, const pb::mail::GetReward& request) {
  auto& letters = lettersOf(player);
  const auto mail = std::ranges::find(letters, request.id(), &Mail::id);
  if (mail == letters.end() || mail->type() != kLetterWithRewards)
    return operated(mail_code::notTaken, request.id());
  // A copy, since erasing the letter on the next line destroys the original list. The letter goes
  // before the rewards are given, and a repeated request finds nothing and gets notTaken.
  const auto rewards = mail->reward_list();
  letters.erase(mail);
  for (const pb::Reward& item : rewards) {
    give(player, data::Reward{.type = item.type(),
                              .id = item.id(),
                              .cnt = item.cnt(),
                              .quality = item.quality(),
                              .prefix = item.prefix()});
  }
  return operated(mail_code::taken, request.id());
}

// A named state says how many seconds ago each was written.
void dateForState(Player& player, const std::string&) {
  const std::int64_t now = gameClock->seconds();
  // An age of 60 at time 1000 becomes the date 940. The same field holds first the age and then
  // the date, so this must run once for a state; a second run would turn dates back into ages.
  for (Mail& letter : lettersOf(player)) letter.set_send_date(now - letter.send_date());
  for (auto* reports : {reportsOf(player).mutable_attacks(), reportsOf(player).mutable_defences()})
    for (RaidReport& report : *reports) report.set_over(static_cast<std::uint32_t>(now - report.over()));
}

}  // namespace

void sendLetter(Player& player, Mail letter) {
  int last = 0;
  for (const Mail& earlier : lettersOf(player)) last = std::max(last, earlier.id());
  // One above the highest number in the list: after 1 and 4 comes 5, and an empty list starts with
  // 1.
  letter.set_id(last + 1);
  // Follows from the rewards, whatever type the caller has set.
  letter.set_type(letter.reward_list().empty() ? kPlainLetter : kLetterWithRewards);
  letter.set_send_date(gameClock->seconds());
  *lettersOf(player).Add() = letter;
}

RaidReport reportAbout(Player& other) {
  RaidReport report;
  report.set_role_id(other.id);
  report.set_nick(other.role().nick());
  report.set_hero_id(other.role().hero().id());
  report.set_all_score(other.mirrored().plunder().score());
  for (const auto& [pos, uid] : {std::pair{kFirstCardPlace, other.role().mercenary_first_id()},
                                 {kSecondCardPlace, other.role().mercenary_second_id()}}) {
    const pb::Mercenary* card = findCard(other, uid);
    // An empty place is left out, and pos still tells which place a remaining card has.
    if (!card) continue;
    auto& member = *report.add_deploy_info();
    member.set_pos(pos);
    member.set_id(card->mercenary_id());
    member.set_star(card->star());
  }
  return report;
}

void addAttackReport(Player& attacker, const RaidReport& report) {
  add(attacker, *reportsOf(attacker).mutable_attacks(), report).set_revenge_status(kNoRevenge);
}

void addDefenceReport(Player& defender, const RaidReport& report, RevengeStatus revenge) {
  // A raid that won no star counts as repelled.
  if (report.star() == 0) reportsOf(defender).set_defended(reportsOf(defender).defended() + 1);
  add(defender, *reportsOf(defender).mutable_defences(), report).set_revenge_status(revenge);
  defender.role().set_mail(std::min(defender.role().mail() + 1, kMostReports));
}

RaidReport* defenceReportAt(Player& player, int position) {
  ReportList& list = *reportsOf(player).mutable_defences();
  // Position 1 is the newest report; 0 or one past the end gives null. Use the pointer before
  // another report is added, since a full list then drops its last.
  return position >= 1 && position <= list.size() ? &list[position - 1] : nullptr;
}

RaidReport* unrevengedRaidBy(Player& player, int rival_id) {
  for (RaidReport& report : *reportsOf(player).mutable_defences()) {
    // The first match is the newest. Once the caller has marked it as revenged, the next call
    // finds an older one.
    if (report.role_id() == rival_id && report.revenge_status() == kRevengePossible) return &report;
  }
  return nullptr;
}

void serveMail() {
  game->onState.emplace_back(dateForState);
  game->answer<pb::mail::getMailList>(listReports);
  game->answer<pb::mail::GetSystemMailList>([](Player& player, const pb::mail::GetSystemMailList&) {
    return player.get<pb::mail::onGetSystemMailList>();
  });
  game->answer<pb::mail::ReadMail>(markRead);
  game->answer<pb::mail::GetReward>(takeRewards);
  game->afterChange(
      [](Player& player) { setRedpoint(player, "mail", std::ranges::any_of(lettersOf(player), waits)); });
}
