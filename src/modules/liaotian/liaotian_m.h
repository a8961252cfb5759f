#pragma once

#include "zarn/model.h"

// What the chat keeps.
class ChatModel : public BaseModel {
 public:
  bool menu_visible = true;  // the main screen's menu is slid in, so the chat bar has little room

  void clear() override { menu_visible = true; }
};

inline constexpr The<ChatModel> chatModel;
