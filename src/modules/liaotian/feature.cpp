/*
 * Creates the chat's model, service and controller, in this order, within game.
 */
#include "modules/liaotian/liaotian_c.h"
#include "modules/liaotian/liaotian_m.h"
#include "modules/liaotian/liaotian_s.h"

void makeLiaotian(Owner& game) {
  game.make<ChatModel>();
  game.make<ChatService>();
  game.make<ChatController>();
}
