/*
 * Turns an owned uid, a server message or a bare kind into a card record and hands it to `show`,
 * which opens a plain face for a material and the full window for any other card. When no record
 * is found, the call ends without opening anything.
 */
#include "modules/yongbing/shared/cardinfo.h"

#include "formula/wholepart.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "modules/yongbing/interface/infopopup.h"
#include "modules/yongbing/shared/cardface.h"
#include "proxy/resourceproxy.h"
#include "ui/align.h"

namespace {

void show(const MercenaryCard& card, MercenaryInfoPopup::Source source, int z) {
  resourceProxy->LoadResourceByModule("yongbing");
  if (card.is_material) {
    const auto face = layouts->create("tongyong", "jiuguang_sxcard");
    fillMaterialFace(*face, card.mercenary_id);
    align(*face);
    showUntilTap(face, {.z = z, .veil = COLOR_OPACTITY_DARK.a});
  } else {
    openWindow<MercenaryInfoPopup>(z, card, source);
  }
}

}  // namespace

void showOwnedCard(int uid, int z) {
  if (const auto* card = mercenaryModel->GetMercenaryDataById(uid))
    show(*card, MercenaryInfoPopup::Source::owned, z);
}

void showDrawnCard(const pb::Mercenary& card, int z) {
  if (const auto record = MercenaryModel::ReadCard(card)) show(*record, MercenaryInfoPopup::Source::drawn, z);
}

void showCardKind(int kind, int z) {
  auto record = MercenaryModel::GetLibraryDataById(kind);
  if (!record) return;
  // Talents are cleared before the power is computed, so that the number shown is that of a card
  // without them.
  record->talents = {};
  record->power = wholePart(MercenaryModel::CreateMercenaryVo(*record)->GetTotalPower());
  show(*record, MercenaryInfoPopup::Source::handbook, z);
}
