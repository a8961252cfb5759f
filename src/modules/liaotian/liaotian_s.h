#pragma once

#include "message/service.h"

// What the game server and other players say.
class ChatService : public BaseService {
 public:
  ChatService();
};

inline constexpr The<ChatService> chatService;
