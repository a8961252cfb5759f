/*
 * Turns the battle's damage and combo events into moving numbers. Each hit gets a node of its own
 * on the battlefield's layer, styled by a `Form`, which removes itself when its glide ends. Combo
 * and pick-up counts instead share one label and one background that stay in this node and are
 * shown again for each new count, so the later of the two replaces the earlier.
 */
#include "modules/zhandou/shared/damagenumbers.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/battle.h"
#include "enginewrap/display.h"
#include "proxy/shortcuts.h"
#include "util/pictures.h"

namespace {

using namespace action;

constexpr int kOrder = ORDER_OBJECT_HERO + 2;
constexpr float kDrift = 40;                             // sideways, with the hit
constexpr Point kCombo{-60, -235}, kPickUps{-90, -230};  // from the upper right corner

// How a number looks and moves.
struct Form {
  NumberFont font;
  const char *background = nullptr, *word = nullptr;
  float rise = 40, pop = 1.3F;
  double seconds = 0.6, grows = 0.1, settles = 0.01;
};
constexpr Form kPlain{ui_label_blood}, kOnHero{ui_label_blood2};
constexpr Form kCrit{ui_label_crit, "ui_battle_blood_bg.png", "ui_battle_baoji.png", 50, 1.4F, 0.75, 0.15,
                     0.08};
constexpr Form kHeadShot{
    ui_label_battle_crit02, "ui_battle_blood02_bg.png", "ui_battle_canren.png", 50, 1.4F, 0.75, 0.15, 0.08};

// The first match wins: a hit on the main hero looks the same whether or not it is critical, and a
// head shot outranks a crit.
const Form& formOf(const DamageNumber& number) {
  if (number.isMainHero) return kOnHero;
  if (number.isHeadShot) return kHeadShot;
  return number.isCrit ? kCrit : kPlain;
}

// For `kCrit` this waits 0.15 + 0.08 + 0.3 = 0.53 seconds and is done at 0.73, just before the
// glide removes the number at 0.75.
Action fading(const Form& form) { return sequence({wait(form.grows + form.settles + 0.3), fadeOut(0.2)}); }

std::shared_ptr<Node> newNumber(const Form& form, double damage) {
  const auto label = form.font(std::to_string(static_cast<std::int64_t>(damage)));
  label->setAnchor({0.5F, 0.5F});
  label->runAction(fading(form));
  if (!form.word) return label;

  const auto group = Node::create();
  const float half = label->getContentSize().width / 2;
  // Both pictures hang by their left edge: for digits 60 wide the background starts at -30 and the
  // word at 30, right behind the last digit.
  for (const auto& [frame, x] : {std::pair{form.background, -half}, {form.word, half}}) {
    const auto picture = Sprite::create(frame);
    picture->setAnchor({0, 0.5F});
    picture->setPosition(x, 0);
    picture->runAction(fading(form));
    group->addChild(picture);
  }
  group->addChild(label);
  return group;
}

void pop(Node& node, float scale) {
  // Drops the `hide` still pending from the previous count, which would cut the new one short.
  node.stopAllActions();
  node.setVisible(true);
  node.setScale(1);
  node.runAction(sequence({scaleTo(0.06, scale), scaleTo(0.4, 1), wait(COMBO_ACTIVE_TIME - 0.4), hide()}));
}

}  // namespace

DamageNumbers::DamageNumbers(const Weak<Battlefield>& field)
    : field_(field), background_(Sprite::create("ui_battle_hits_bg.png")), count_(ui_label_hits()) {
  count_->setName("combo");
  count_->setAnchor({0.5F, 0.5F});
  for (const std::shared_ptr<Node>& part :
       {std::shared_ptr<Node>(background_), std::shared_ptr<Node>(count_)}) {
    part->setVisible(false);
    addChild(part);
  }
  field->AddListener(this, Event::EVENT_CHARACTER_DAMAGE_NUMBER,
                     [this](const DamageNumber& number) { showDamageNum(number); });
  field->AddListener(this, Event::EVENT_CHARACTER_COMBO,
                     [this](const CharacterCombo& combo) { showCombo(combo.combo_num); });
}

DamageNumbers::~DamageNumbers() {
  // The battle may be gone before this node.
  if (field_) field_->RemoveListener(this);
}

void DamageNumbers::showDamageNum(const DamageNumber& number) {
  if (!field_) return;
  const Form& form = formOf(number);
  const auto shown = newNumber(form, number.damage);
  shown->setPosition(number.position);
  shown->setScale(0.1F);
  shown->runAction(sequence({scaleTo(form.grows, form.pop), scaleTo(form.settles, 1)}));
  const Point rise{kDrift * static_cast<float>(number.directionX), form.rise};
  shown->runAction(sequence({moveBy(form.seconds, rise, Ease::out), removeSelf()}));
  field_->layer().addChild(shown, kOrder);
}

void DamageNumbers::showCombo(int count) { showCount(count, kCombo, "ui_battle_hits_bg.png"); }

void DamageNumbers::show_random_resource(int count) { showCount(count, kPickUps, "ui_battle_hits_bg02.png"); }

void DamageNumbers::showCount(int count, Point place, const char* background) {
  // Moves the whole node, which leaves the hit numbers alone because they hang on the
  // battlefield's layer.
  setPosition(place + Point{display::width(), display::height()});
  count_->setString(std::to_string(count));
  setDisplayFrame(*background_, background);
  pop(*count_, 2);
  pop(*background_, 1.2F);
}
