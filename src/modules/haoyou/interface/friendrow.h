#pragma once

#include "modules/haoyou/haoyou_m.h"

class Node;

// Fills a pane of the layout haoyou/friend_friend_2, all but its two buttons. Who is offline is grey.
void showFriend(Node& row, const FriendEntry& entry);

std::string lastLoginText(int seconds);
