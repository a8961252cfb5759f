/*
 * Registers what happens on replies of the server about friends. Lists go into FriendModel before
 * their event is raised, since listeners read them from there; the results of a search or an
 * invitation travel with the event instead.
 */
#include "modules/haoyou/haoyou_s.h"

#include "modules/haoyou/events.h"
#include "modules/haoyou/haoyou_m.h"
#include "modules/juese/events.h"
#include "zarn/facade.h"

namespace wire = pb::friend_;

FriendService::FriendService() {
  // Makes a handler that drops the reply's content and raises an event. The event is captured by
  // value because the handler outlives the constructor.
  const auto tell = [](const zarn::Event<>& event) { return [event](const auto&) { notify(event); }; };
  accept<wire::onAgree>(tell(Event::EVENT_FRIENDS_AGREE));
  accept<wire::onRefuse>(tell(Event::EVENT_FRIENDS_REFUSE));
  accept<wire::onDelete>(tell(Event::EVENT_FRIENDS_DELETE));
  accept<wire::onAcceptEnergy>(tell(Event::EVENT_FRIENDS_ACCEPT));
  accept<wire::onPresentEnergy, wire::onGetFriendList>();  // nothing needs to be done
  accept<wire::onFind>([](const auto& reply) { notify(Event::EVENT_FRIENDS_SEEK, reply); });
  accept<wire::onInvite>([](const auto& reply) { notify(Event::EVENT_FRIENDS_INVITE, reply); });
  accept<wire::onHasNewInvite>(
      [](const auto& push) { notify(Event::EVENT_FRIENDS_HASINVITE, push.new_friend_count()); });
  accept<wire::onGetGiftList>([](const auto& reply) {
    friendModel->SetFriendsList(reply);
    notify(Event::EVENT_FRIENDS_GETGIFT);
  });
  accept<wire::onGetVerifiedList>([](const auto& reply) {
    friendModel->SetConfirmationList(reply);
    notify(Event::EVENT_FRIENDS_VERIFIED);
  });
}

void FriendService::find(const std::string& nick) {
  wire::find message;
  message.set_nick(nick);
  // Sent without about(), so a search does not set asked_.
  request(message);
}
