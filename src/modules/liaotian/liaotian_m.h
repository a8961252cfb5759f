#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "zarn/model.h"

// A line of the chat.
struct ChatMessage {
  enum Type { message_self, message_other, notice_system, notice_world };

  Type type = message_other;
  int from = 0, to = 0;  // role ids; `to` only on a private line of the player's
  std::string nick;      // of the sender; on a private line of the player's, of the recipient
  int level = 0;
  std::string content;
  std::string time;  // of day, when it arrived
};

// The last lines of the world channel, and the private conversations.
class ChatModel : public BaseModel {
 public:
  static constexpr std::size_t kWorldLines = 100;

  struct TalkTarget {
    int id = 0;
    std::string nick;
  };

  bool menu_visible = true;  // the main screen's menu is slid in, so the chat bar has little room

  const std::deque<ChatMessage>& world() const { return world_; }  // the oldest first
  void ReceiveWorldMessage(ChatMessage line);                      // the player's own are known by their nick
  void AddMessageData_world(ChatMessage line);
  int GetReadWorld() const { return readWorld_; }
  void SetReadWorld(int count) { readWorld_ = count; }
  bool IsHasNewMsgWorld() const { return std::ssize(world_) > readWorld_; }

  const std::vector<ChatMessage>& conversation(int role_id) const;
  void ReceivePlayerMessage(ChatMessage line);
  void keepSentLine(int to, const std::string& content);
  void SetReadPlayer(int count);               // of the current talk target
  std::vector<int> IsHasNewMsgPlayer() const;  // the talk targets with unread lines

  // Those with whom the player has a conversation, in the order of their arrival.
  const std::vector<TalkTarget>& GetAllTalkTarget() const { return targets_; }
  std::optional<int> GetTalkTarget() const { return target_; }
  void SetTalkTarget(int role_id);
  void AddTalkTarget(int role_id);
  void SubTalkTarget(int role_id);

  void clear() override;

 private:
  struct Conversation {
    std::vector<ChatMessage> lines;
    int read = 0;
  };

  std::deque<ChatMessage> world_;
  int readWorld_ = 0;
  std::map<int, Conversation> conversations_;
  std::vector<TalkTarget> targets_;
  std::optional<int> target_;
  std::map<int, std::string> nicks_;  // as last seen in the world channel; they outlast a new login
};

inline constexpr The<ChatModel> chatModel;
