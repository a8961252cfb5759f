/*
 * Holds the raid reports by type and the system mail, as the server last sent them. A new list
 * replaces the old one, and later changes to a single mail find it by its id. The number of
 * waiting reports is not kept here but read from and written to the current role.
 */
#include "modules/youjian/youjian_m.h"

#include <algorithm>

#include "engine/json.h"
#include "modules/juese/juese_m.h"
#include "zarn/log.h"

namespace {

// Throws for anything but a JSON object with keys of the right types.
PlunderReport decode(const pb::mail::onGetMailList::Report& entry) {
  const auto content = parseCommented(entry.content());
  PlunderReport report{.index = entry.index(), .status = entry.revenge_status()};
  // The field's own value is the fallback, so a missing key keeps the default of the struct:
  // without hero_id it stays 1003. A key of the wrong type throws.
  const auto take = [&content]<class T>(const char* key, T& value) { value = content.value(key, value); };
  take("role_id", report.role_id);
  take("nick", report.nick);
  take("hero_id", report.hero_id);
  take("all_score", report.all_score);
  take("score", report.score);
  take("star", report.star);
  take("silver", report.silver);
  take("jewel", report.jewel);
  take("element", report.element);
  // Without this key the moment stays empty, so that the row can show an error text instead of an
  // age counted from 1970.
  if (content.contains("over")) report.over = content["over"].get<std::int64_t>();
  for (const auto& member : content.value("deploy_info", nlohmann::json::array())) {
    const int pos = member.value("pos", 0), id = member.value("id", 0);
    if (pos == kSpiritPlace) report.spirit = id;
    // The size is tested as well as the place, so a repeated place cannot bring in a third
    // mercenary.
    if ((pos == kFirstCardPlace || pos == kSecondCardPlace) && report.mercenaries.size() < 2)
      report.mercenaries.push_back(id);
  }
  return report;
}

}  // namespace

void MailModel::SetMailList(ReportType type, const pb::mail::onGetMailList& reply) {
  auto& reports = reports_[type];
  reports.clear();
  for (const auto& entry : reply.list()) {
    // What was read before stays: if the third of five reports is empty, two remain. Leaving out
    // just that one would shift the positions of those behind it.
    if (entry.content().empty()) return;
    try {
      reports.push_back(decode(entry));
    } catch (const nlohmann::json::exception& error) {
      return vellog("json decode failed: report %s: %s", entry.index(), error.what());
    }
  }
}

void MailModel::setPlunderMail(int count) { roleModel->GetCurrentRole().mail = count; }

int MailModel::getPlunderMail() const { return roleModel->GetCurrentRole().mail; }

void MailModel::SetSystemMailList(const pb::mail::onGetSystemMailList& reply) {
  mails_.assign(reply.list().begin(), reply.list().end());
  // The sort is stable, so mails with the same state and date keep the order of the server.
  std::ranges::stable_sort(mails_, [](const SystemMail& one, const SystemMail& other) {
    return one.is_read() != other.is_read() ? one.is_read() < other.is_read()
                                            : one.send_date() > other.send_date();
  });
}

void MailModel::SetReaded(int id) {
  const auto mail = std::ranges::find(mails_, id, &SystemMail::id);
  if (mail != mails_.end()) mail->set_is_read(1);
}

void MailModel::SetGetReward(int id) {
  const auto mail = std::ranges::find(mails_, id, &SystemMail::id);
  // The mails behind it move up by one, so a position taken from the list earlier no longer holds.
  // An unknown id changes nothing.
  if (mail != mails_.end()) mails_.erase(mail);
}

void MailModel::clear() {
  reports_.clear();
  mails_.clear();
  revengeIndex_.reset();
}
