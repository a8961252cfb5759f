#include "modules/youjian/youjian_s.h"

#include "config/codes.h"
#include "modules/youjian/events.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

namespace {

enum WatchKey { kReports = 1, kSystemMail, kReward };

}  // namespace

MailService::MailService() {
  accept<pb::mail::onGetMailList>([this](const auto& reply) {
    mailModel->SetMailList(reply.has_type() ? static_cast<ReportType>(reply.type()) : asked_, reply);
    serviceProxy->NoListen(*this, kReports);
    notify(Event::EVENT_MAIL_ONGETLIST);
  });
  accept<pb::mail::onGetSystemMailList>([this](const auto& reply) {
    mailModel->SetSystemMailList(reply);
    serviceProxy->NoListen(*this, kSystemMail);
    notify(Event::EVENT_MAIL_ONGETSYSTEMMAILLIST);
  });
  accept<pb::mail::OnOperateMail>([this](const auto& reply) {
    if (reply.code() == mail_code::read) {
      mailModel->SetReaded(reply.mail_id());
    } else {
      if (reply.code() == mail_code::taken) mailModel->SetGetReward(reply.mail_id());
      serviceProxy->NoListen(*this, kReward);
    }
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
  request(message);
}

void MailService::GetReward(int id) {
  pb::mail::GetReward message;
  message.set_id(id);
  request(message);
  serviceProxy->Listen(*this, kReward);
}
