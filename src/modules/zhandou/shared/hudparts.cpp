/*
 * Shows health, cooldowns, awakening energy and the monster hit last. Callers push in fractions of
 * a whole and seconds. Bars and mercenary heads remember the last value and redraw only on a
 * change, so they can be fed over and over. Trails shrink and dials turn only in tick, which the
 * owner has to keep calling, while the fire and the hiding of the monster bar run as actions.
 */
#include "modules/zhandou/shared/hudparts.h"

#include <numbers>

#include "battle/character.h"
#include "battle/events.h"
#include "engine/clock.h"
#include "proxy/animationproxy.h"
#include "proxy/shortcuts.h"

namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr double kTrailSpeed = 0.35;                 // of the whole bar in a second
constexpr float kEmptyFire = -63, kFireTravel = 50;  // of the fire behind its mask
constexpr float kGaugeScale = 1.44F;
constexpr double kMonsterBarTime = 5.5;  // seconds

}  // namespace

void showHead(Sprite& head, const std::string& frame) {
  if (frame.empty()) return;
  if (auto picture = spriteFrames->check(frame)) head.setFrame(std::move(picture));
}

std::string wholeNumber(double value) {
  return std::to_string(static_cast<std::int64_t>(std::max(0.0, value)));
}

// The remembered values start at -1, which no clamped fraction equals, so the first call draws the
// bar. tick(0) takes no time off the trail but lifts it at once when health has risen.
void HealthBar::show(double fraction, double value) {
  fraction = std::clamp(fraction, 0.0, 1.0);
  if (std::exchange(fraction_, fraction) != fraction) {
    bar_->SetPercentage(fraction);
    tick(0);
  }
  if (number_ && std::exchange(value_, value) != value) number_->setString(wholeNumber(value));
}

void HealthBar::tick(double seconds) {
  if (!trail_) return;
  // The trail never falls below the bar. After a drop from 1 to 0.3 it needs 0.7 / 0.35 = 2
  // seconds to catch up.
  trailing_ = std::max(fraction_, trailing_ - kTrailSpeed * seconds);
  trail_->SetPercentage(trailing_);
}

SkillDial::SkillDial(int skill, bool isUnlocked, float side)
    : icon_(ui_skill_no_line(zarn::format("ui_icon_skills_%ds.png", skill))),  // it has a rim of its own
      seconds_(ui_label_tiejp_sj03("", Align::center)),
      isUnlocked_(isUnlocked) {
  icon_->setScale(side / icon_->getContentSize().width);
  icon_->setPI(isUnlocked ? kPi : -kPi);
  icon_->setGray(!isUnlocked);
  addChild(icon_);
  seconds_->setName("seconds");
  seconds_->setAnchor({0.5F, 0.5F});
  seconds_->setVisible(false);
  addChild(seconds_);
}

void SkillDial::start(double seconds) {
  // A locked dial never gets a cooldown, so tick leaves its shade alone.
  if (!isUnlocked_) return;
  start_ = gameClock->milliseconds();
  cooldown_ = seconds;
}

void SkillDial::tick() {
  using namespace action;
  if (cooldown_ <= 0) return;
  // Capped, so that a late tick still ends at a clear icon. With 2 of 8 seconds passed the angle
  // is 0.25 * 2 pi - pi = -pi / 2 and the number is 6.
  const double passed = std::min(cooldown_, static_cast<double>(gameClock->milliseconds() - start_) / 1000);
  icon_->setPI(static_cast<float>(passed / cooldown_) * 2 * kPi - kPi);
  seconds_->setString(std::to_string(static_cast<int>(std::ceil(cooldown_ - passed))));
  seconds_->setVisible(passed < cooldown_);
  if (passed < cooldown_) return;
  cooldown_ = 0;
  runAction(sequence({scaleTo(0.08, 1.35F), scaleTo(0.16, 1)}));
}

PowerGauge::PowerGauge() : fire_(MaskedSprite::create("ui_effect_1038_00.png", "ui_battle_rolezhezhao.png")) {
  fire_->setScale(kGaugeScale);
  addChild(fire_);
  addChild(burst_);
  AnimationProxy::Play(*fire_, "fight_giant_power", {.times = AnimationProxy::forever});
}

void PowerGauge::show(double fraction) {
  fire_->setOffset({0, kEmptyFire + kFireTravel * static_cast<float>(std::clamp(fraction, 0.0, 1.0))});
  // A full gauge may be shown again and again: the burst starts only when none is running, and
  // dropping below 1 stops it so that the next one starts afresh.
  if (fraction < 1) {
    burst_->stopAllActions();
    burst_->setVisible(false);
  } else if (burst_->countActions() == 0) {
    AnimationProxy::Play(*burst_, "fight_giant_power_boom", {.times = AnimationProxy::forever});
  }
}

FriendHead::FriendHead(const std::string& head) : BaseCustomPane("zhandou", "fight_role") {
  showHead(*get<Sprite>("role"), head);
  show(1);
}

void FriendHead::show(double fraction) {
  if (std::exchange(fraction_, fraction) == fraction) return;
  get<LoadingBar>("jindutiao01")->SetPercentage(fraction);
  get<Sprite>("role")->setGray(fraction <= 0);
  get<Sprite>("cha")->setVisible(fraction <= 0);
}

MonsterBar::MonsterBar() : BaseCustomPane("zhandou", "fight_monsterxt") {
  setName("monsterbar");
  get<LoadingBar>("loading01")->SetIndentRight();
  setVisible(false);
}

void MonsterBar::UpdateTarget(const HurtReport& hurt) {
  if (!hurt.target || hurt.target->side != SIDE_CHAR_CON || hurt.target->userdata->isboss) return;
  const BattleUnit& monster = *hurt.target->userdata;
  showHead(*get<Sprite>("monster"), monster.blood_icon);
  get<LoadingBar>("loading01")->SetPercentage(monster.getHpPercent() / 100.0);
  setVisible(true);
  // Drops the wait of the hit before. With hits at 0 and 4 seconds the bar hides at 9.5, not at
  // 5.5.
  stopAllActions();
  runAction(action::sequence({action::wait(kMonsterBarTime), action::hide()}));
}
