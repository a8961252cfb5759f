/*
 * Builds the whole window in the constructor, from a card's record and the values that the model
 * computes from it. The source decides how much is filled: a handbook card gets its face and
 * attributes, and the constructor returns before skills, talents and page buttons are set up.
 * After that only the two page buttons and taps on skill or talent slots do anything.
 */
#include "modules/yongbing/interface/infopopup.h"

#include "modules/juexing/events.h"
#include "modules/yongbing/interface/cardstats.h"
#include "modules/yongbing/shared/cardface.h"
#include "modules/yongbing/shared/cardtips.h"
#include "ui/textbutton.h"
#include "util/pictures.h"

namespace {

constexpr const char* kSkillSlots[] = {"jineng01", "jineng06", "jineng07", "jineng08"};
constexpr const char* kTalentSlots[] = {"jineng02", "jineng03", "jineng04", "jineng05"};

// These are read from the card's own record, while the values of kCardStats come from the computed
// one; fillAttributes therefore has a loop for each.
constexpr struct {
  double MercenaryCard::*value;
  const char *caption, *icon, *row;
} kAptitudes[] = {
    {&MercenaryCard::hp_aptitude, "生命资质", IconManager::GetHp(), "shuxing06"},
    {&MercenaryCard::attack_aptitude, "攻击资质", IconManager::GetNormalAttack(), "shuxing08"},
    {&MercenaryCard::defence_aptitude, "防御资质", IconManager::GetNormalDefence(), "shuxing07"}};

void fillRow(Node& row, const char* icon, const char* caption, double value) {
  setDisplayFrame(*row.get<Sprite>("m_commonSprite0"), icon);
  row.get<Label>("shuxing")->setString(say(caption));
  row.get<Label>("shuzhi")->setString(zarn::format("%s", value));
}

// Called only for slots that have something to show. A slot that no call reaches keeps the
// visibility its layout gave it.
void fillSlot(Node& slot, const std::string& icon, const std::string& name,
              const std::function<void()>& explain) {
  slot.setVisible(true);
  setDisplayFrame(*slot.get<Sprite>("m_commonSprite0"), icon);
  setDisplayFrame(*slot.get<Sprite>("m_commonSprite1"), name);
  slot.get<Button>("annniu01")->AddListener(explain);
}

}  // namespace

MercenaryInfoPopup::MercenaryInfoPopup(const MercenaryCard& card, Source source)
    : BaseWindow("yongbing", "role_mercenary_i") {
  SetClose(false);
  const auto vo = MercenaryModel::CreateMercenaryVo(card);
  fillCardFace(*content_->get<Node>("role"), card);
  fillAttributes(card, *vo);
  showPage(false);
  // Both conditions are needed: a drawn candidate gets no button even if its power is higher, and
  // of the owned cards only the one the model names as strongest does.
  if (source == Source::owned && card.id == mercenaryModel->GetMaxPower().uid) offerAppraisal();

  for (const char* part : {"anniu01", "anniu02", "shuxing.feiyong"})
    content_->get<Node>(part)->setVisible(source != Source::handbook);
  // The page buttons are hidden by now and the first page is showing, so the unfilled second page
  // can't be reached.
  if (source == Source::handbook) return;
  content_->get<TextButton>("anniu01")->AddListener([this] { showPage(false); });
  content_->get<TextButton>("anniu02")->AddListener([this] { showPage(true); });
  fillSkills(*vo);
  fillTalents(card);
}

void MercenaryInfoPopup::fillAttributes(const MercenaryCard& card, const Vo_YongbingXin_Class& vo) {
  const auto page = content_->get<Node>("shuxing");
  for (const CardStat& stat : kCardStats)
    fillRow(*page->get<Node>(stat.infoRow), stat.icon, stat.caption, vo.*stat.value);
  for (const auto& gift : kAptitudes)
    fillRow(*page->get<Node>(gift.row), gift.icon, gift.caption, card.*gift.value);
  fillRow(*page->get<Node>("feiyong"), "ui_coins.png", "掠夺费用", vo.GetDeployCost());
  // What the card is worth as a material: its own experience, or the base value of its kind while
  // it has none. With exp 0 and base_exp 50 the label says 50.
  page->get<Label>("biaoti03")
      ->setString(say("(作为升级材料经验 : %d)", card.exp > 0 ? card.exp : vo.row->base_exp));
}

void MercenaryInfoPopup::fillSkills(const Vo_YongbingXin_Class& vo) {
  const auto page = content_->get<Node>("jineng01");
  // The shorter of the two lists sets the end, so a fifth skill would not be shown.
  for (std::size_t i = 0; i < std::min(vo.skill_ids.size(), std::size(kSkillSlots)); ++i) {
    const int skill = vo.skill_ids[i];
    // The listener copies the id, because `vo` belongs to the constructor and is gone when the
    // slot is tapped.
    fillSlot(*page->get<Node>(kSkillSlots[i]), IconManager::GetSkillImg(skill),
             IconManager::GetSkillNameImg(skill), [this, skill] { showMercenarySkill(skill, getZ() + 1); });
  }
}

void MercenaryInfoPopup::fillTalents(const MercenaryCard& card) {
  const auto page = content_->get<Node>("jineng01");
  for (std::size_t i = 0; i < card.talents.size(); ++i) {
    const auto talent = MercenaryModel::CreateTalentVo(card.talents[i]);
    // A talent that yields no record leaves its slot untouched and does not move the later ones
    // up: talents[2] goes to jineng04 either way.
    if (!talent) continue;
    fillSlot(*page->get<Node>(kTalentSlots[i]), talent->GetIcon(), talent->GetNameIcon(),
             [this, id = talent->id, star = card.star] { showMercenaryTalent(id, star, getZ() + 1); });
  }
}

void MercenaryInfoPopup::offerAppraisal() {
  const auto face = content_->get<Node>("role");
  for (const char* part : {"anniu01", "m_commonSprite5"}) face->get<Node>(part)->setVisible(true);
  notify(Event::EVENT_GIANT_SHOW_CONDITION,
         {.id = APPRAISAL_MERCENARY, .target = face->get<Button>("anniu01")});
}

// Sets both buttons and both pages together, so that just one page shows and its button is the
// selected one.
void MercenaryInfoPopup::showPage(bool skills) {
  content_->get<TextButton>("anniu01")->setSelected(!skills);
  content_->get<TextButton>("anniu02")->setSelected(skills);
  content_->get<Node>("shuxing")->setVisible(!skills);
  content_->get<Node>("jineng01")->setVisible(skills);
}
