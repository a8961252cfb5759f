/*
 * Makes the parts of the account module in the game, their owner: the model first, then services
 * and controllers.
 */
#include "modules/zhanghao/player_s.h"
#include "modules/zhanghao/relogin_c.h"
#include "modules/zhanghao/zhanghao_c.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"

void makeZhanghao(Owner& game) {
  game.make<AccountModel>();
  game.make<AccountService>();
  game.make<PlayerService>();
  game.make<LoginController>();
  game.make<ReloginController>();
}
