#pragma once

#include <set>
#include <vector>

#include "modules/haoyou/haoyou_m.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"

// The friends window: one list under three tabs, for friends, the search by nick and invitations. A tab
// asks for its list until that has come.
class FriendsPane : public BaseWindow {
 public:
  enum Tab { kFriends, kSeek, kConfirmation, kTabs };

  FriendsPane();

  void showList(Tab tab);  // it has come
  void GetFindList(const pb::friend_::onFind& reply);

 protected:
  void onExit() override;

 private:
  void choose(Tab tab);
  void Refresh();  // from the model; the list stays where it is
  const std::vector<FriendEntry>& entries() const;
  void fill(Node& row, int index);
  void setNotFound(bool shown);

  void seek();
  void add(int role_id);
  void openMenu(const FriendEntry& entry);
  void askToDelete(const FriendEntry& entry);

  const Size list_ = get<Node>("customtableview1")->getContentSize();
  TabGroup tabs_;
  Tab tab_ = kFriends;
  std::set<Tab> listed_;            // those whose list has come
  std::vector<FriendEntry> found_;  // one at the most
  Weak<Node> popup_;                // the menu or the question, which close with the window
};
