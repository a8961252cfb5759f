#include "modules/zhujiemian/guanfu_notice.h"
#include "modules/zhujiemian/zhujiemian_c.h"

void makeZhujiemian(Owner& game) {
  game.make<GuanfuNotice>();
  game.make<MainGameController>();
}
