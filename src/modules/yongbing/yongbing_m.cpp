/*
 * Keeps the cards by uid, together with the choice for a star-up and the raid team, which refer to
 * cards by uid alone. Cards come in through ReadCard(), which checks the kind and talents against
 * the tables, and go out as value objects built anew for each call. A new list replaces the
 * records, hands the hero fresh copies of his two cards and then clears star-up slots whose cards
 * are gone. In those slots 0 means empty.
 */
#include "modules/yongbing/yongbing_m.h"

#include <algorithm>
#include <tuple>

#include "config/rules.h"
#include "modules/juese/juese_m.h"
#include "zarn/log.h"

namespace {

constexpr int kSecretKinds[] = {1006, 1021, 1023, 1024, 1030, 1031, 1032, 1033, 1034, 1035};
constexpr int kDearestMaterial = 4;  // the highest quality that the automatic choice uses up

// Zero passes as an empty position. An id without a table row is logged and becomes zero too, so a
// card read from the wire names no talent that the table lacks.
int knownTalent(int talent) {
  if (talent == 0 || data::mercenary_talent().find(talent)) return talent;
  vellog("id %s not found in talentvo", talent);
  return 0;
}

// A made-up card that stands for a kind. Its id is 1 whatever the kind, so tell such records apart
// by mercenary_id and don't look them up by uid. The power is that of level 1 and star 1, although
// the star field itself keeps its default of 0.
MercenaryCard handbookRecord(const data::MercenaryRow& row) {
  return {.id = 1,
          .mercenary_id = row.id,
          .hp_aptitude = row.hp_aptitude,
          .attack_aptitude = row.attack_aptitude,
          .defence_aptitude = row.defence_aptitude,
          .exp = row.base_exp,
          .status = CARD_IN_TEAM,
          .is_material = row.is_material,
          .talents = {1, 1, 1, 1},
          .power = static_cast<int>(Vo_YongbingXin_Class(row.id, 1, 1).GetTotalPower()),
          .quality = row.quality};
}

}  // namespace

void MercenaryModel::SetMercenaryList(const pb::mercenary::onGetMercenaryList& reply) {
  if (reply.list().empty()) return;
  cards_.clear();
  for (const pb::Mercenary& card : reply.list()) UpdateMercenaryList(card);

  // The hero holds copies of these cards, which would go on showing the old values after a new
  // list.
  handToHero(roleModel->GetMercenaryFirst());
  handToHero(roleModel->GetMercenarySecond());
  for (int& uid : upgrade_.minorCard)
    if (!cards_.contains(uid)) uid = 0;
  if (!cards_.contains(upgrade_.mainCard)) upgrade_.mainCard = 0;
}

void MercenaryModel::UpdateMercenaryList(const pb::Mercenary& card) {
  // Zero stands for an empty slot elsewhere, so it must not become a key, or an empty slot would
  // find a card.
  if (card.id() == 0 || card.mercenary_id() == 0) return;
  if (const auto record = ReadCard(card)) cards_[card.id()] = *record;
}

void MercenaryModel::clear() {
  cards_.clear();
  upgrade_ = {};
  raid_ = {};
}

MercenaryCard* MercenaryModel::GetMercenaryDataById(int uid) {
  const auto found = cards_.find(uid);
  return found == cards_.end() ? nullptr : &found->second;
}

std::shared_ptr<Vo_YongbingXin_Class> MercenaryModel::GetMercenaryVoById(int uid) const {
  return cards_.contains(uid) ? CreateMercenaryVo(cards_.at(uid)) : nullptr;
}

MercenaryModel::Strongest MercenaryModel::GetMaxPower() const {
  Strongest best;
  // The comparison is strict and the map is ordered, so among equals the lowest uid wins. Without
  // a card of positive power the result is uid 0.
  for (const auto& [uid, card] : cards_)
    if (card.power > best.power) best = {card.power, uid};
  return best;
}

std::optional<MercenaryCard> MercenaryModel::ReadCard(const pb::Mercenary& card) {
  const auto quality = GetCardQuality(card.mercenary_id());
  if (!quality) {
    vellog("id %s not found in mercenaryvo", card.mercenary_id());
    return {};
  }
  return MercenaryCard{.id = card.id(),
                       .mercenary_id = card.mercenary_id(),
                       .level = roleModel->GetCurrentRole().level,
                       .hp_aptitude = card.hp_aptitude() / kAptitudeUnits,
                       .attack_aptitude = card.attack_aptitude() / kAptitudeUnits,
                       .defence_aptitude = card.defence_aptitude() / kAptitudeUnits,
                       .star = card.star(),
                       .exp = card.exp(),
                       .status = card.status(),
                       .is_material = card.is_material() == 1,
                       .talents = {knownTalent(card.talent_one()), knownTalent(card.talent_two()),
                                   knownTalent(card.talent_three()), knownTalent(card.talent_four())},
                       .power = card.power(),
                       .quality = *quality};
}

std::shared_ptr<Vo_YongbingXin_Class> MercenaryModel::CreateMercenaryVo(const MercenaryCard& card) {
  auto vo = std::make_shared<Vo_YongbingXin_Class>(card.mercenary_id, card.level, card.star);
  // Four entries are needed but a card has three aptitudes: the one for defence fills the last
  // two.
  vo->aptitudes = {card.hp_aptitude, card.attack_aptitude, card.defence_aptitude, card.defence_aptitude};
  vo->talents.assign(card.talents.begin(), card.talents.end());
  // This comes last, once the aptitudes and talents of the card are in place.
  vo->Refresh(roleModel->GetCurrentRole().giant_evaluate);
  return vo;
}

std::optional<Vo_Tianfu_Class> MercenaryModel::CreateTalentVo(int talent) {
  if (talent == 0) return {};
  return Vo_Tianfu_Class(talent);
}

std::optional<int> MercenaryModel::GetCardQuality(int kind) {
  const auto* row = data::mercenary_all_base().find(kind);
  return row ? std::optional(row->quality) : std::nullopt;
}

std::optional<int> MercenaryModel::GetBaseExp(int kind) {
  const auto* row = data::mercenary_all_base().find(kind);
  return row ? std::optional(row->base_exp) : std::nullopt;
}

std::optional<MercenaryCard> MercenaryModel::GetLibraryDataById(int kind) {
  const auto* row = data::mercenary_all_base().find(kind);
  return row ? std::optional(handbookRecord(*row)) : std::nullopt;
}

std::vector<MercenaryCard> MercenaryModel::GetLibraryData() {
  std::vector<MercenaryCard> records;
  for (const auto& row : data::mercenary_all_base())
    if (std::ranges::count(kSecretKinds, row.id) == 0) records.push_back(handbookRecord(row));
  std::ranges::sort(records, {}, &MercenaryCard::mercenary_id);
  return records;
}

const CardChoice& MercenaryModel::SetAutoCardMaterial(bool materialOnly) {
  std::vector<const MercenaryCard*> candidates;
  for (const auto& [uid, card] : cards_) {
    // Cards in the team, sent out or already in the choice are left alone, and so is any quality
    // above 4.
    const bool inUse = card.status == CARD_IN_TEAM || card.status == CARD_DISPATCHED || upgrade_.holds(uid);
    if (!inUse && card.quality <= kDearestMaterial && (card.is_material || !materialOnly))
      candidates.push_back(&card);
  }
  // Material cards have no power, so they go before mercenaries of their quality and star.
  std::ranges::stable_sort(candidates, {}, [](const MercenaryCard* card) {
    // Quality decides first, then star, then power. A card of quality 2 and star 5 is used before
    // one of quality 3 and star 1. Full ties keep the uid order of the map.
    return std::tuple(card->quality, card->star, card->power);
  });
  auto next = candidates.begin();
  // Slots that are already filled stay as they are. With slots 7, 0, 0 and card 9 as the one
  // candidate the result is 7, 9, 0; slots left over remain 0.
  for (int& uid : upgrade_.minorCard)
    if (uid == 0 && next != candidates.end()) uid = (*next++)->id;
  return upgrade_;
}

int MercenaryModel::GetMaterialExp() const {
  int sum = 0;
  for (const auto& [uid, card] : cards_) {
    // The main card receives the experience, so it must not count as a material.
    if (uid == upgrade_.mainCard || !upgrade_.holds(uid)) continue;
    sum += formula::card_material_exp(GetBaseExp(card.mercenary_id).value_or(0), card.star, card.exp);
  }
  return sum;
}

std::vector<std::shared_ptr<Vo_YongbingXin_Class>> MercenaryModel::GetDeployMercenaryList() {
  std::vector<std::shared_ptr<Vo_YongbingXin_Class>> team;
  // An unset position becomes uid 0, which has no card, and a uid whose card is gone gives null as
  // well. Both are skipped, so the team has from zero to two members.
  for (const auto& uid : {raid_.first, raid_.second})
    if (auto vo = handToHero(uid.value_or(0))) team.push_back(std::move(vo));
  return team;
}

// Battles field the hero's copy of a card.
std::shared_ptr<Vo_YongbingXin_Class> MercenaryModel::handToHero(int uid) const {
  auto vo = GetMercenaryVoById(uid);
  // For a uid without a card this is skipped, and the hero's copies stay untouched.
  if (vo) roleModel->UpdateMercenaryNew(uid, vo);
  return vo;
}
