/*
 * Makes the main screen's service, notice and two controllers, all owned by the game, with the
 * service first.
 */
#include "modules/zhujiemian/shared/guanfu_notice.h"
#include "modules/zhujiemian/spend_c.h"
#include "modules/zhujiemian/zhujiemian_c.h"
#include "modules/zhujiemian/zhujiemian_s.h"

void makeZhujiemian(Owner& game) {
  game.make<MainGameService>();
  game.make<GuanfuNotice>();
  game.make<MainGameController>();
  game.make<SpendController>();
}
