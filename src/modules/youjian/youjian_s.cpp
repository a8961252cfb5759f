/*
 * Sends the mailbox's requests and turns each reply into a change of the model and then an event.
 * The model comes first, so that a listener already reads the new data. A request for a list
 * starts a watch under its own key, and the reply of that kind ends it.
 */
#include "modules/youjian/youjian_s.h"

#include "config/codes.h"
#include "modules/youjian/events.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

namespace {

enum WatchKey { kReports = 1, kSystemMail };

}  // namespace

MailService::MailService() {
  accept<pb::mail::onGetMailList>([this](const auto& reply) {
    // A reply that does not name its type is taken for the list asked for last, which is why
    // getMailList() notes the type before it sends.
    const ReportType type = reply.has_type() ? static_cast<ReportType>(reply.type()) : asked_;
    mailModel->SetMailList(type, reply);
    serviceProxy->NoListen(*this, kReports);
    notify(Event::EVENT_MAIL_ONGETLIST, type);
  });
  accept<pb::mail::onGetSystemMailList>([this](const auto& reply) {
    mailModel->SetSystemMailList(reply);
    serviceProxy->NoListen(*this, kSystemMail);
    notify(Event::EVENT_MAIL_ONGETSYSTEMMAILLIST);
  });
  accept<pb::mail::OnOperateMail>([](const auto& reply) {
    // Only these two codes change the model. The event goes out for any code, so the listeners
    // have to look at it themselves.
    if (reply.code() == mail_code::read) mailModel->SetReaded(reply.mail_id());
    if (reply.code() == mail_code::taken) mailModel->SetGetReward(reply.mail_id());
    notify(Event::EVENT_MAIL_ONOPERATEMAIL, {reply.code(), reply.mail_id()});
  });
}

void MailService::getMailList(ReportType type) {
  asked_ = type;
  pb::mail::getMailList message;
  message.set_type(static_cast<int>(type));
  request(message);
  serviceProxy->Listen(*this, kReports);
}

void MailService::GetSystemMailList() {
  pb::mail::GetSystemMailList message;
  message.set_type(1);
  request(message);
  serviceProxy->Listen(*this, kSystemMail);
}

void MailService::ReadMail(int id) {
  pb::mail::ReadMail message;
  message.set_id(id);
  requestOnce<pb::mail::OnOperateMail>(message);  // or its reply would be taken for that to GetReward()
}

void MailService::GetReward(int id) {
  pb::mail::GetReward message;
  message.set_id(id);
  requestInTurn<pb::mail::OnOperateMail>(message, [this] { GetSystemMailList(); });
}
