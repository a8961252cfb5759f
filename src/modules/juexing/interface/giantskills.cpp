/*
 * Shows the giant's skills as a row of buttons, each of which opens a tip one level above this
 * window. The constructor draws the giant, then fills the active and the passive slots through
 * fillSlot(). The tip has one constructor for each sort of skill, and both write the common parts
 * through fill().
 */
#include "modules/juexing/interface/giantskills.h"

#include "modules/juese/juese_m.h"
#include "modules/juexing/interface/giantfigure.h"
#include "ui/button.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

// Together they make nine slots, which is as far as the single digit in the element names reaches.
constexpr int kActiveSlots = 4, kPassiveSlots = 5;

// What fires a skill, by its `input` from 1.
constexpr struct {
  // An input of 3 takes the third entry and shows ui_role_up.png in icon01 of chuzhao02.
  const char *badge, *sprite, *frame;
} kInputs[] = {{"chuzhao01", "m_commonSprite1", "ui_role_attack.png"},
               {"chuzhao01", "m_commonSprite1", "ui_role_chongchi.png"},
               {"chuzhao02", "icon01", "ui_role_up.png"},
               {"chuzhao02", "icon01", "ui_role_down.png"}};

std::string iconOf(const data::GiantPassiveRow& skill) {
  return zarn::format("ui_icon_juren_Pskill_%s.png", skill.icon);
}

class SkillTips : public BaseWindow {
 public:
  // An active skill, whose level is the stage.
  explicit SkillTips(const Vo_Jineng_Class& skill) : SkillTips() {
    const auto part =
        fill("zipane01", IconManager::GetSkillImg(skill.id), say(skill.row->name), skill.GetFullDesc());
    const int cost = skill.row->sp_cost;
    // A skill that costs nothing gets an empty text, which replaces whatever the layout holds.
    part->get<Label>("wenzi02")->setString(cost > 0 ? say("消耗%dSP", cost) : "");
    // Has to stand before the lookup: an input outside 1 to 4 has no entry, and its tip goes
    // without a badge.
    if (skill.row->input < 1 || skill.row->input > std::ssize(kInputs)) return;
    const auto& input = kInputs[skill.row->input - 1];
    const auto badge = part->get<Node>(input.badge);
    badge->setVisible(true);
    setDisplayFrame(*badge->get<Sprite>(input.sprite), input.frame);
  }

  // The tiers of a passive skill have one name and follow each other.
  explicit SkillTips(const data::GiantPassiveRow& skill) : SkillTips() {
    const auto part = fill("zipane02", iconOf(skill), say(skill.name), say(skill.desc));
    // The next tier is the row with the following id, provided the name is the same. Another name
    // there means another skill, so this tier is the highest. The table must keep the tiers of a
    // skill together and in order.
    const auto* next = data::giant_passive_skills().find(skill.id + 1);
    const bool grows = next && next->name == skill.name;
    part->get<Label>("biaoti01")->setString(grows ? say("下一阶效果") : say("已达最高阶"));
    part->get<Label>("wenzi02")->setString(grows ? say(next->desc) : "");
  }

 private:
  // The public constructors delegate to this one, so the layout exists before fill() looks up its
  // parts.
  SkillTips() : BaseWindow("juexing", "giant_giantskill_i") { SetClose(false); }

  std::shared_ptr<Node> fill(const char* name, const std::string& icon, const std::string& title,
                             const std::string& text) {
    auto part = get<Node>(name);
    part->setVisible(true);
    setDisplayFrame(*part->get<Sprite>("m_commonSprite0"), icon);
    part->get<Label>("mingcheng")->setString(title);
    part->get<Label>("wenzi01")->setString(text);
    return part;
  }
};

}  // namespace

GiantSkillWindow::GiantSkillWindow(const Vo_Juexing_Class& giant) : BaseWindow("juexing", "giant_giant_10") {
  showStageName(*get<Sprite>("m_commonSprite1"), giant.star);
  showGiant(*get<Node>("juren"), giant.star);

  const auto actives = rowsOf(data::skill_base(), giant.GetSkills(roleModel->GetCurrentRole().id));
  // Skills beyond the last slot are left out without a word.
  for (int slot = 1; slot <= std::min<int>(kActiveSlots, static_cast<int>(actives.size())); ++slot) {
    const Vo_Jineng_Class skill(actives[slot - 1]->id, giant.star);
    // The skill is copied into the listener, because the local one ends with this turn of the
    // loop.
    fillSlot(slot, IconManager::GetSkillImg(skill.id),
             [this, skill] { openWindow<SkillTips>(getZ() + 1, skill); });
  }
  const auto passives = giant.GetPassiveSkills();
  for (int slot = 1; slot <= std::min<int>(kPassiveSlots, static_cast<int>(passives.size())); ++slot) {
    // Only the pointer is kept for the listener, so the row itself must outlive the window.
    const data::GiantPassiveRow* skill = passives[slot - 1];
    // Passive skills start at slot 5 even when fewer than four active ones are shown.
    fillSlot(kActiveSlots + slot, iconOf(*skill),
             [this, skill] { openWindow<SkillTips>(getZ() + 1, *skill); });
  }
}

void GiantSkillWindow::fillSlot(int slot, const std::string& icon, const std::function<void()>& explain) {
  const std::string name = zarn::format("jineng.jineng0%d", slot);
  get<Node>(name)->setVisible(true);
  const auto button = get<Button>(name);
  button->SetPicture(icon);
  button->AddListener(explain);
}
