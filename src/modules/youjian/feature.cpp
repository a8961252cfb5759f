/*
 * Creates the mail model, service and controller, in this order, for the game.
 */
#include "modules/youjian/youjian_c.h"
#include "modules/youjian/youjian_m.h"
#include "modules/youjian/youjian_s.h"

void makeYoujian(Owner& game) {
  game.make<MailModel>();
  game.make<MailService>();
  game.make<MailController>();
}
