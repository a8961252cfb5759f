#pragma once

#include <string>

#include "message/service.h"

// What the player, other players and the game server say. Nothing that is sent gets a reply.
class ChatService : public BaseService {
 public:
  ChatService();

  void reqSayAll(const std::string& content);  // the line is kept only when the server sends it back
  void reqSayOne(int to, const std::string& content);
  void SendPlayerMessage(const std::string& content);  // to the current talk target, if there is one
};

inline constexpr The<ChatService> chatService;
