/*
 * Holds the world channel and the private conversations in memory, each with a count of read
 * lines. Lines get their time here, and world lines end in AddMessageData_world(), which announces
 * them by an event. A private line also enlists its sender in targets_, while target_ names the
 * conversation that SetReadPlayer() marks. Unread lines are found by comparing a list's size with
 * its read count.
 */
#include "modules/liaotian/liaotian_m.h"

#include <algorithm>

#include "engine/clock.h"
#include "modules/juese/juese_m.h"
#include "modules/liaotian/events.h"
#include "zarn/facade.h"

void ChatModel::ReceiveWorldMessage(ChatMessage line) {
  const bool own = line.nick == roleModel->GetCurrentRole().nick;
  line.type = own ? ChatMessage::message_self : ChatMessage::message_other;
  // The nick has to be stored before the line is moved away.
  nicks_[line.from] = line.nick;
  AddMessageData_world(std::move(line));
}

void ChatModel::AddMessageData_world(ChatMessage line) {
  if (world_.size() == kWorldLines) {
    world_.pop_front();
    // The read count follows the shift: 100 lines, all read, become 99 read of 100 after the push,
    // so just the new one is unread.
    readWorld_ = std::max(readWorld_ - 1, 0);
  }
  line.time = gameClock->timeOfDay();
  world_.push_back(std::move(line));
  notify(Event::EVENT_CHAT_HASNEWMSG_WORLD);
}

const std::vector<ChatMessage>& ChatModel::conversation(int role_id) const {
  // A shared empty list allows a reference to be returned for an unknown id without creating a
  // conversation.
  static const std::vector<ChatMessage> none;
  const auto found = conversations_.find(role_id);
  return found == conversations_.end() ? none : found->second.lines;
}

void ChatModel::ReceivePlayerMessage(ChatMessage line) {
  const int from = line.from;
  line.time = gameClock->timeOfDay();
  conversations_[from].lines.push_back(std::move(line));
  // A nick that is already known stays. This must come before AddTalkTarget(), which copies the
  // nick into the new target.
  nicks_.try_emplace(from, "nil");  // the server's word for nameless
  AddTalkTarget(from);
}

void ChatModel::keepSentLine(int to, const std::string& content) {
  conversations_[to].lines.push_back({.type = ChatMessage::message_self,
                                      .to = to,
                                      .nick = nicks_[to],
                                      .content = content,
                                      .time = gameClock->timeOfDay()});
}

void ChatModel::SetReadPlayer(int count) {
  if (target_) conversations_[*target_].read = count;
}

std::vector<int> ChatModel::IsHasNewMsgPlayer() const {
  std::vector<int> unread;
  for (const TalkTarget& target : targets_) {
    const auto found = conversations_.find(target.id);
    if (found != conversations_.end() && std::ssize(found->second.lines) > found->second.read)
      unread.push_back(target.id);
  }
  return unread;
}

void ChatModel::SetTalkTarget(int role_id) {
  // 0 stands for no target, so passing 0 while none is set changes nothing.
  if (role_id == target_.value_or(0)) return;
  target_ = role_id;
}

void ChatModel::AddTalkTarget(int role_id) {
  if (std::ranges::count(targets_, role_id, &TalkTarget::id) > 0) return;
  targets_.push_back({role_id, nicks_[role_id]});
  if (!target_) target_ = role_id;
}

void ChatModel::SubTalkTarget(int role_id) {
  const auto found = std::ranges::find(targets_, role_id, &TalkTarget::id);
  if (found == targets_.end()) return;
  // The target before the removed one takes over: removing index 2 selects index 1. Removing index
  // 0 selects index 0 again, which is the former second after the erase, or none if the list is
  // now empty.
  const auto neighbour = std::max<std::ptrdiff_t>(found - targets_.begin() - 1, 0);
  targets_.erase(found);
  if (target_ != role_id) return;
  target_ = neighbour < std::ssize(targets_) ? std::optional(targets_[neighbour].id) : std::nullopt;
}

void ChatModel::clear() {
  world_.clear();
  readWorld_ = 0;
  conversations_.clear();
  targets_.clear();
  target_.reset();
}
