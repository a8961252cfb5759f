/*
 * Runs a window in which one table view serves three tabs: friends, search result and invitations.
 * choose() sets tab_, which decides what entries() returns, and Refresh() then redraws labels,
 * counts and rows from that. The lists live in friendModel and only the search result is kept
 * here, in found_. A tap on a row's button sends a request through friendService, and gifts and
 * answers are marked in the model at once, without waiting for a reply. Whoever receives a list
 * has to call showList(), because until then the window cannot tell an empty list from one that
 * has not come.
 */
#include "modules/haoyou/interface/haoyoupane.h"

#include "config/rules.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/inputbox.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "modules/haoyou/haoyou_s.h"
#include "modules/haoyou/interface/friendrow.h"
#include "modules/qitajuese/events.h"
#include "modules/qitajuese/xinxi_s.h"
#include "proxy/uimanager.h"
#include "util/oneline.h"

namespace {

// Seeking has no list to ask for, so kSeek sends nothing.
void ask(FriendsPane::Tab tab) {
  if (tab == FriendsPane::kFriends) friendService->getGiftList();
  if (tab == FriendsPane::kConfirmation) friendService->getVerifiedList();
}

constexpr int kLongestNick = 30;
constexpr float kSeekRow = 56;  // over the list, when seeking

// The tabs, and the elements that only one of them shows.
constexpr const char* kTabButtons[] = {"textbutton1", "textbutton2", "textbutton3"};
// The number is the value of the Tab that owns the element: 0 is kFriends, 1 is kSeek and 2 is
// kConfirmation. kTabButtons is indexed by the same values, so a change in the enum's order has to
// be followed in both tables.
constexpr std::pair<const char*, int> kTabElements[] = {
    {"m_commonSprite2", 0}, {"strokelabel1", 0},    {"textbutton4", 1}, {"m_commonSprite0", 1},
    {"editbox", 1},         {"m_commonSprite3", 2}, {"strokelabel2", 2}};

// One of a row's two buttons; without a text it is hidden.
struct RowAction {
  std::string text;
  std::function<void()> tap;
  bool enabled = true;
};

void bindAction(TextButton& button, const RowAction& action) {
  button.setVisible(!action.text.empty());
  button.setString(action.text);
  button.setEnabled(action.enabled);
  button.AddListener(action.tap);
}

// Tells the player when the list is full, so it belongs in the handling of a tap and not in
// drawing.
bool hasRoom() {
  if (friendModel->isFull()) uiManager->CreateMsg({say("好友数已达上限"), MSG_WARM});
  return !friendModel->isFull();
}

}  // namespace

FriendsPane::FriendsPane() : BaseWindow("haoyou", "friend_friend") {
  replaceByInputBox(*get<Node>("m_commonSprite5"), say("请输入要查找的玩家名"), kLongestNick);
  get<Button>("textbutton4")->AddListener([this] { seek(); });
  for (const Tab tab : {kFriends, kSeek, kConfirmation})
    tabs_.AddBtn(get<Button>(kTabButtons[tab]), [this, tab] { choose(tab); });

  const auto list = get<CustomTableView>("customtableview1");
  list->AddCell({.update = [this](Node& row, int index, auto&) { fill(row, index); }});
  list->AddCellTouched([this](const auto& cell) {
    if (tab_ == kFriends) openMenu(entries().at(cell->getIndex()));
  });

  const Tab first = friendModel->GetHasInvite() > 0 ? kConfirmation : kFriends;
  tabs_.SetSelectBtn(get<Button>(kTabButtons[first]));
  choose(first);
  // choose() has just asked for the list of the first tab, so this asks for the other one. With an
  // invitation waiting, the window opens on kConfirmation and the friends are asked for here.
  ask(first == kFriends ? kConfirmation : kFriends);  // whose number is shown
}

void FriendsPane::onExit() {
  // The menu or question may be gone already, which is why the weak pointer is tested.
  if (popup_) popup_->removeFromParent();
  BaseWindow::onExit();
}

void FriendsPane::choose(Tab tab) {
  // Must be set before Refresh(), which reads the entries of the current tab.
  tab_ = tab;
  found_.clear();
  for (const auto& [name, owner] : kTabElements) get<Node>(name)->setVisible(owner == tab);
  setNotFound(false);
  const auto list = get<CustomTableView>("customtableview1");
  // Reckoned from the size read at construction, not from the current one, so that repeated visits
  // to the search do not shrink the list by another 56 each time.
  list->setContentSize({list_.width, tab == kSeek ? list_.height - kSeekRow : list_.height});
  Refresh();
  list->ResetPosition();
  if (listed_.contains(tab)) return;
  get<Button>(kTabButtons[tab])->setTouchEnabled(tab != kSeek);  // the next tap asks again
  ask(tab);
}

void FriendsPane::showList(Tab tab) {
  listed_.insert(tab);
  if (tab == tab_) get<Button>(kTabButtons[tab])->setTouchEnabled(false);
  // Also needed when the list belongs to a hidden tab, since both counts and the red dot are shown
  // whichever tab is open.
  Refresh();
}

// While seeking, the result refers to found_, so clearing that ends its entries. Take what is
// needed out of an entry before changing anything.
const std::vector<FriendEntry>& FriendsPane::entries() const {
  if (tab_ == kSeek) return found_;
  return tab_ == kFriends ? friendModel->GetFriendsList() : friendModel->GetConfirmationList();
}

void FriendsPane::Refresh() {
  const auto counter = [](int count) { return say("[%d/%d]", count, kMostFriends); };
  get<Label>("strokelabel1")->setString(counter(friendModel->GetCurFriendsCount()));
  get<Label>("strokelabel2")->setString(counter(friendModel->GetConfirmationCount()));
  get<Node>("hongdian")->setVisible(friendModel->GetConfirmationCount() > 0);
  get<Label>("kong")->setString(tab_ == kFriends ? say("还没有好友，去查找一位吧") : say("没有待确认的邀请"));
  // Before the list has come, no entries only means that nothing is known yet, so the text stays
  // hidden.
  get<Label>("kong")->setVisible(listed_.contains(tab_) && entries().empty());
  get<CustomTableView>("customtableview1")->DoUpdate(static_cast<int>(entries().size()));
}

void FriendsPane::fill(Node& row, int index) {
  const FriendEntry& entry = entries().at(index);
  // The button handlers keep this copy and not the entry, which may no longer exist when the
  // button is tapped.
  const int id = entry.role_id();
  const auto present = [this, id] {
    friendService->presentEnergy(id);
    friendModel->markPresented(id);
    Refresh();
  };
  const auto accept = [this, id] {
    friendService->acceptEnergy(id);
    friendModel->markAccepted(id);
    Refresh();
  };
  // Refusing and agreeing differ only in the request, which is passed as a member pointer; marking
  // and redrawing are shared.
  const auto answer = [this, id](void (FriendService::*reply)(int)) {
    ((*friendService).*reply)(id);
    friendModel->markAnswered(id);
    Refresh();
  };
  const auto refuse = [answer] { answer(&FriendService::refuse); };
  const auto agree = [answer] {
    // With a full list nothing is sent and the invitation stays unanswered, so the player can
    // agree after making room. Refusing needs no room.
    if (hasRoom()) answer(&FriendService::agree);
  };
  const bool waits = !friendModel->isAnswered(id);
  // The first index is the tab and the second the button. An empty action hides its button, so a
  // search result shows only the second one.
  const RowAction actions[kTabs][2] = {
      {{say("赠送体力"), present, entry.present() != 0}, {say("接受体力"), accept, entry.accept() != 0}},
      {{}, {say("添加"), [this, id] { add(id); }}},
      {{say("拒绝"), refuse, waits}, {say("同意"), agree, waits}}};
  row.setName("row" + std::to_string(index + 1));
  showFriend(row, entry);
  bindAction(*row.get<TextButton>("textbutton1"), actions[tab_][0]);
  bindAction(*row.get<TextButton>("textbutton2"), actions[tab_][1]);
}

void FriendsPane::setNotFound(bool shown) {
  for (const char* name : {"m_commonSprite4", "strokelabel4"}) get<Node>(name)->setVisible(shown);
}

// An empty nick is rejected here; any other text is sent, and the answer arrives in GetFindList().
void FriendsPane::seek() {
  setNotFound(false);
  const std::string nick = get<EditBox>("editbox")->getText();
  if (nick.empty()) {
    uiManager->CreateMsg({say("非法名字!"), MSG_WARM});
  } else {
    friendService->find(nick);
  }
}

void FriendsPane::GetFindList(const pb::friend_::onFind& reply) {
  // A reply that comes after the player has left the search tab is dropped.
  if (tab_ != kSeek) return;
  found_.clear();
  // A role id of 0 means that nobody was found; found_ then stays empty.
  setNotFound(reply.role_id() == 0);
  if (reply.role_id() != 0) {
    FriendEntry& entry = found_.emplace_back();
    entry.set_role_id(reply.role_id());
    entry.set_id(reply.id());
    entry.set_nick(reply.nick());
    entry.set_level(reply.level());
    entry.set_star(reply.star());
    entry.set_power(reply.power());
    entry.set_score(reply.score());
    entry.set_last_login_time(reply.last_login_time());
  }
  Refresh();
}

void FriendsPane::add(int role_id) {
  // The result goes away whatever follows, so after a full list or an existing friend the player
  // has to search again.
  found_.clear();
  Refresh();
  if (!hasRoom()) return;
  if (friendModel->IsFriend(role_id)) {
    uiManager->CreateMsg({say("对方已经是你好友")});
  } else {
    friendService->invite(role_id);
  }
}

void FriendsPane::openMenu(const FriendEntry& entry) {
  // The menu stays open after this call, so its handlers hold copies and not the reference.
  const int id = entry.role_id();
  const auto viewFortress = [this, id] {
    ToClose();
    notify(Event::EVENT_VIEWR_DEFENCE, {.roleId = id}, "friends");
  };
  popup_ = showPopupMenu(uiManager->CreatePane("haoyou", "friend_anniu"),
                         {{"textbutton4", viewFortress},
                          {"textbutton3", [id] { viewService->search(id); }},
                          {"textbutton1", [this, entry] { askToDelete(entry); }}},
                         {.z = ZORDER_MAINGAME});
}

void FriendsPane::askToDelete(const FriendEntry& entry) {
  // Replaces the menu in popup_, so that onExit() now removes the question.
  popup_ =
      showDialog(ZORDER_MANOR, {.content = say("是否删除【%s】好友？", oneLine(entry.nick(), kShownNick)),
                                .func = [id = entry.role_id()](int) { friendService->delete_(id); }});
}
