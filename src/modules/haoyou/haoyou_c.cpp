/*
 * Ties the friends window to its events. Lists that FriendService has put into the model are shown
 * in the matching tab. Replies that only confirm a change lead to new requests for lists, whose
 * replies then refresh the window. pane_ is weak and tested in the handlers that use it, as
 * replies can arrive after the window has gone.
 */
#include "modules/haoyou/haoyou_c.h"

#include "config/events.h"
#include "config/rules.h"
#include "modules/cdtime/events.h"
#include "modules/haoyou/events.h"
#include "modules/haoyou/haoyou_s.h"
#include "modules/haoyou/interface/haoyoupane.h"
#include "modules/juese/events.h"
#include "modules/liaotian/events.h"
#include "modules/xitong/events.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kWindowOrder = 101;

void fetchLists() {
  friendService->getGiftList();
  friendService->getVerifiedList();
}

}  // namespace

FriendsController::FriendsController() : BaseController("friendsController2013-03-27") {
  const auto show = [this](FriendsPane::Tab tab) {
    // pane_ is tested when the event comes, not when the handler is made.
    return [this, tab] {
      if (pane_) pane_->showList(tab);
    };
  };
  on(Event::EVENT_FRIENDS_SHOW, [this] { open(); });
  on(Event::EVENT_FRIENDS_HIDE, [this] { close(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { close(); });
  on(Event::EVENT_FRIENDS_VERIFIED, show(FriendsPane::kConfirmation));
  on(Event::EVENT_FRIENDS_GETGIFT, show(FriendsPane::kFriends));
  on(Event::EVENT_FRIENDS_AGREE, [] { fetchLists(); });
  on(Event::EVENT_FRIENDS_REFUSE, [] { fetchLists(); });
  on(Event::EVENT_FRIENDS_DELETE, [] { friendService->getGiftList(); });
  on(Event::EVENT_FRIENDS_ADDFRIEND, [](const AddFriend& other) { friendService->invite(other.id); });
  on(Event::EVENT_FRIENDS_HASINVITE, [this](int count) {
    // The count is kept for the badge even while the window is closed. The list is fetched only if
    // it is short, such as 3 reported against 2 listed.
    friendModel->SetHasInvite(count);
    if (pane_ && count > friendModel->GetConfirmationCount()) friendService->getVerifiedList();
  });
  on(Event::EVENT_FRIENDS_SEEK, [this](const pb::friend_::onFind& reply) {
    if (pane_) pane_->GetFindList(reply);
  });
  on(Event::EVENT_FRIENDS_INVITE, [this](const pb::friend_::onInvite& reply) {
    const bool known = reply.friend_id() == kAlreadyFriend;
    uiManager->CreateMsg({known ? say("对方已经是你好友") : say("已经发送请求"), MSG_STENGTH_SUCESS});
    if (pane_) friendService->getGiftList();  // the other player may have accepted already
  });
  on(Event::EVENT_SYSTEM_REFUSAL, [this] {
    // mayBeRefused clears its flag, so it is asked only while the window is open. New lists
    // replace the marks that a refusal made wrong.
    if (pane_ && friendService->mayBeRefused()) fetchLists();
  });
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (pane_) friendService->getGiftList();
  });
  on(Event::EVENT_FRIENDS_ACCEPT, [this] {
    if (pane_) uiManager->CreateMsg({say("体力+%d", kFriendGiftEnergy), MSG_ENERGY});
  });
}

void FriendsController::open() {
  // Closing first keeps a second show event from leaving two windows.
  close();
  resourceProxy->LoadResourceByModule("haoyou");
  notify(Event::EVENT_CHAT_HIDE);  // its bar would lie above this window
  pane_ = openWindow<FriendsPane>(kWindowOrder);
  pane_->AddListenerCLose([this] {
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    closeWindow(Event::EVENT_FRIENDS_HIDE);
  });
}

void FriendsController::close() {
  if (pane_) pane_->removeFromParent();
}
