/*
 * Sends the requests of the blacksmith and takes in the server's replies. The constructor
 * registers the replies; they change equipModel first and send their events afterwards, so
 * listeners find the bag up to date. Strengthening and the work on gems carry the opcode under
 * which their result is announced, while advancing, enchanting and selling wait for a reply type
 * of their own.
 */
#include "modules/zhuangbei/zhuangbei_s.h"

#include <equip.pb.h>

#include "config/opcode.h"
#include "config/status.h"
#include "modules/zhuangbei/zhuangbei_m.h"

// A sale is announced twice: as a successful result under its own opcode, and with the sum of
// coins.
static void tellSold(const zarn::Event<zarn::OpcodeResult>& sale, std::int64_t coins) {
  notify(sale, {.opcode = sale.name.code, .retcode = status::SUCCESS});
  notify(Event::EVENT_EQUIP_SOLD, coins);
}

EquipService::EquipService() {
  accept<pb::equip::OnUpgradeEquip>(
      [](const auto& reply) { notify(Event::EVENT_EQUIP_UPGRADEEQUIPRES, reply.up_level()); });
  accept<pb::equip::OnOpenEquipList>([](const auto& reply) { equipModel->SetEquipList(reply); });
  accept<pb::equip::onGetEnchStoneList>([](const auto& reply) { equipModel->SetEnchstoneList(reply); });
  accept<pb::equip::OnDegreeUp>([](const auto& reply) {
    // The code is also the id of the piece to take out of the bag: 57 removes piece 57. With 0
    // nothing is removed and no event is sent.
    if (reply.code() != 0) equipModel->OnDegreeUp(reply.code());
  });
  accept<pb::equip::OnEquipEnchanting>([](const auto& reply) {
    // Any result but a refusal uses the stone up, so a failed attempt can cost it as well.
    if (reply.code() != enchant_code::refused) equipModel->DeleteEnchstone(reply.id());
    notify(Event::EVENT_EQUIP_GETSTONERET, {.code = reply.code(), .id = reply.id()});
  });
  accept<pb::equip::OnSellEquip>([](const auto& reply) {
    std::int64_t coins = 0;
    // Counts what the server reports as sold, not what was asked for. The prices come from the
    // model, which must still hold the pieces: two worth 120 and 80 give 200, and one that is
    // already gone adds 0.
    for (const auto& sold : reply.operate_success_list()) coins += equipModel->SellEquip(sold.equip_id());
    tellSold(opcode::RESLIST_FRESH_EQUIP, coins);
  });
  accept<pb::equip::onSellEnchStone>([](const auto& reply) {
    std::int64_t coins = 0;
    for (const auto& sold : reply.ench_stone_list()) coins += equipModel->SellStone(sold.stone_id());
    tellSold(opcode::RESLIST_FRESH_STONE, coins);
  });
}

void EquipService::reqStrengthen(int equip_id) {
  pb::equip::UpgradeEquip upgrade;
  upgrade.set_equip_id(equip_id);
  // The controller listens for the result under this same opcode.
  upgrade.set_opcode(opcode::MANOR_EQUIP_STRENGTH.name.code);
  requestInTurn(upgrade);
}

void EquipService::MosaicGem(int equip_id, int pos, int gem_id) {
  pb::equip::MosaicGem mount;
  mount.set_equip_id(equip_id);
  mount.set_pos(pos);
  mount.set_gem_id(gem_id);
  mount.set_opcode(opcode::MANOR_EQUIP_GEM_MOSAIC.name.code);
  requestInTurn(mount);
}

void EquipService::UpgradeGem(int equip_id, int pos, int current_gem_id) {
  pb::equip::UpgradeGem upgrade;
  upgrade.set_equip_id(equip_id);
  upgrade.set_pos(pos);
  upgrade.set_current_gem_id(current_gem_id);
  upgrade.set_opcode(opcode::MANOR_EQUIP_GEM_UPGRADE.name.code);
  requestInTurn(upgrade);
}

void EquipService::FusionGem(int gem_id, int rune_id) {
  pb::equip::FusionGem fusion;
  fusion.set_gem_id(gem_id);
  fusion.set_rune_id(rune_id);
  fusion.set_opcode(opcode::MANOR_EQUIP_GEM_FUSION.name.code);
  requestInTurn(fusion);
}

void EquipService::DegreeUp(int equip_id, int target_id) {
  pb::equip::DegreeUp advance;
  advance.set_self_equip_id(equip_id);
  advance.set_target_id(target_id);
  // Carries no opcode; the reply is known by its type, and the constructor's handler for it
  // updates the bag.
  requestOnce<pb::equip::OnDegreeUp>(advance);
}

void EquipService::EquipEnchanting(Enchanting how, int equip_id, int stone_id) {
  pb::equip::EquipEnchanting enchant;
  enchant.set_ench_type(how);
  enchant.set_equip_id(equip_id);
  enchant.set_stone_id(stone_id);
  requestOnce<pb::equip::OnEquipEnchanting>(enchant);
}

// The reply to either request replaces the whole list in the model.
void EquipService::OpenEquipList() { request(pb::equip::OpenEquipList()); }
void EquipService::getEnchStoneList() { request(pb::equip::getEnchStoneList()); }

void EquipService::Checkequip(int id) {
  // True just for the first look at a piece in the bag, so opening it again sends nothing, and
  // neither does an unknown id. The model is marked at once, without waiting for the server.
  if (!equipModel->chackEquip(id)) return;
  pb::equip::Checkequip seen;
  seen.set_id(id);
  request(seen);
}

void EquipService::checkEnch(int id) {
  if (!equipModel->chackStone(id)) return;
  pb::equip::checkEnch seen;
  seen.set_id(id);
  request(seen);
}

void EquipService::SellEquip(const std::vector<int>& ids) {
  pb::equip::SellEquip sale;
  for (const int id : ids) sale.add_sell_equip_list()->set_equip_id(id);
  // Once the sale is answered the list is requested anew, which brings the bag back in line with
  // the server.
  requestInTurn<pb::equip::OnSellEquip>(sale, [this] { OpenEquipList(); });
}

void EquipService::sellEnchStone(const std::vector<int>& ids) {
  pb::equip::sellEnchStone sale;
  for (const int id : ids) sale.add_ench_stone_list()->set_stone_id(id);
  // As for equipment: the reply takes the sold stones out, and then a fresh list is requested.
  requestInTurn<pb::equip::onSellEnchStone>(sale, [this] { getEnchStoneList(); });
}
