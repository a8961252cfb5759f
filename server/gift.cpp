// Gift codes.
#include <activity_state.pb.h>
#include <gift.pb.h>

#include <algorithm>

#include "config/status.h"
#include "data/activity.h"
#include "data/tables.h"
#include "func.h"
#include "game.h"
#include "money.h"

namespace {

struct CodeRow {
  std::string id;
  int gift = 0;
};

void read(data::Cells& in, CodeRow& row) { in("id", row.id)("gift", row.gift); }

auto& codesOf(Player& player) { return *player.get<pb::state::Gifts>().mutable_codes(); }

pb::gift::OnActive activate(Player& player, const pb::gift::Active& active) {
  need(isOpen(player, kGiftCodeFunction), status::FAIL);
  const CodeRow* code = data::tables->get<CodeRow>("gift_code").find(active.gift_code());
  const data::GiftRow* gift = code ? data::gift().find(code->gift) : nullptr;
  need(gift, status::GIFT_CODE_IS_NOT_EXISTS);
  for (const auto& [account, other] : player.server.players)
    need(!codesOf(*other).contains(code->id), status::GIFT_HAD_RECEIVED);
  for (const auto& used : codesOf(player)) need(used.second != gift->id, status::GIFT_CODE_HAVE_GET_THIS_ID);
  need(player.role().hero().level() >= gift->lowlv, status::GIFT_ROLE_LV_TOO_LOW);
  need(player.role().hero().level() <= gift->highlv, status::GIFT_ROLE_LV_TOO_HIGH);

  codesOf(player)[code->id] = gift->id;
  give(player, gift->reward);
  pb::gift::OnActive reply;
  reply.set_gift_id(gift->id);
  return reply;
}

}  // namespace

void serveGift() { game->answer<pb::gift::Active>(activate); }
