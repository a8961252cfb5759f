/*
 * Draws the two fighters' bars across the top of an arena battle. The constructor places the pane,
 * fits the name lines and hands each side its record; from then on `tick` reads both records again
 * thirty times a second, so nobody has to report a change. The name lines can be set again later
 * without touching the bars.
 */
#include "modules/zhandou/shared/arenabars.h"

#include "enginewrap/display.h"
#include "proxy/resourceproxy.h"
#include "valueobject/juese_vo.h"

namespace {

constexpr double kTick = 1.0 / 30;                  // seconds
constexpr float kLeftEnd = 322, kRightStart = 432;  // of the name lines
constexpr float kGap = 5, kMargin = 8;

// Sets a text at its own width, with the given end (0 left, 1 right) at x. Answers that width.
float put(Label& label, const std::string& text, float end, float x) {
  // Read before the box is cleared, since that may change the bounding box; it keeps the text at
  // its old height.
  const float y = label.getBoundingBox().y + label.getBoundingBox().height / 2;
  label.setBox({});
  label.setString(text);
  label.setAnchor({end, 0.5F});
  label.setPosition(x, y);
  return label.getContentSize().width;
}

std::string nameOr(const std::string& name) { return name.empty() ? say("无名") : name; }

}  // namespace

ArenaBars::ArenaBars(Hero left, Hero right) : BaseCustomPane("zhandou", "arena_xuetiao2") {
  resourceProxy->LoadResourceByModule("stadium_hpline");
  setAnchorCounts(true);
  setAnchor({0.5F, 1});
  setPosition(display::width() / 2, display::height());
  setScale(std::min(1.0F, (display::width() - kMargin) / getContentSize().width));
  for (const char* name : {"hp01", "tuowei01", "mp01"}) get<LoadingBar>(name)->SetIndentRight();
  // The names are read here because the records are moved into the sides below.
  SetNameLeft(left->level, left->nick);
  SetNameRight(right->level, right->nick);
  left_ = {
      std::move(left), {get<LoadingBar>("hp01"), get<LoadingBar>("tuowei01")}, {get<LoadingBar>("mp01")}};
  right_ = {
      std::move(right), {get<LoadingBar>("hp02"), get<LoadingBar>("tuowei02")}, {get<LoadingBar>("mp02")}};
  tick();
  runAction(action::forever(action::sequence({action::wait(kTick), action::call([this] { tick(); })})));
}

// Built from right to left: a name 60 wide ends at 322, so the level ends at 322 - 60 - 5 = 257.
void ArenaBars::SetNameLeft(int level, const std::string& name) {
  const float width = put(*get<Label>("mingzi"), nameOr(name), 1, kLeftEnd);
  put(*get<Label>("lv01"), "Lv." + std::to_string(level), 1, kLeftEnd - width - kGap);
}

void ArenaBars::SetNameRight(int level, const std::string& name) {
  const float width = put(*get<Label>("lv02"), "Lv." + std::to_string(level), 0, kRightStart);
  put(*get<Label>("mingzi02"), nameOr(name), 0, kRightStart + width + kGap);
}

void ArenaBars::tick() {
  for (Side* side : {&left_, &right_}) {
    const Vo_Juese_Class& hero = *side->hero;
    // A maximum of 0 counts as 1, so the division stays defined.
    side->hp.show(hero.hp / std::max(1.0, hero.maxhp), hero.hp);
    side->sp.show(hero.sp / std::max(1.0, hero.maxsp), hero.sp);
    side->hp.tick(kTick);
  }
}
