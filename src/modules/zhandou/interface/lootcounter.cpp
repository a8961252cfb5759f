/*
 * Decides which fighter holds which card, counts the cards that drop and plays their flight. The
 * constructor deals out what is still owed, keyed by character. A death, a quick kill or the final
 * sweep then goes through drop(), which raises the model's count, redraws the numbers and starts
 * the animation. The count must rise before the animation, since the caption reads it and should
 * include the card in flight.
 */
#include "modules/zhandou/interface/lootcounter.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/sounds.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "enginewrap/display.h"
#include "modules/gongyong/shared/burst.h"
#include "proxy/animationproxy.h"
#include "util/sound.h"

namespace {

constexpr Point kPlace{10, -124};      // from the upper left corner
constexpr float kShownHeight = 0.78F;  // of the screen: above the fighters' heads
constexpr float kShownScale = 0.4F, kFan = 92;
constexpr Point kCaption{0, -46};                      // from the middle of the card
constexpr double kRiseTime = 1.15, kShownTime = 0.75;  // seconds

// Cards that fly together spread out from the middle.
float fanOffset(int index) { return kFan * static_cast<float>(index % 2 ? -(index + 1) / 2 : index / 2); }

// What has dropped, under the card while it is shown.
std::shared_ptr<Label> newCaption(bool isSpecial, Point place) {
  using namespace action;
  const int count = isSpecial ? fightModel->GetSpecialLooted() : fightModel->GetNormalLooted();
  auto caption = Label::create((isSpecial ? say("稀有掉落×") : say("普通掉落×")) + std::to_string(count),
                               {.size = 15, .edge = Edge::outline});
  caption->setPosition(place + kCaption);
  caption->setVisible(false);
  // The first wait matches the card's rise in dropEffect(): 0.15 + 0.6 + 0.4 = 1.15 seconds.
  // Changing one means changing the other.
  caption->runAction(sequence({wait(kRiseTime), show(), wait(kShownTime), removeSelf()}));
  return caption;
}

}  // namespace

LootCounter::LootCounter(const Battlefield& field, int copy_id) : BaseCustomPane("zhandou", "fight_scard") {
  setPosition(kPlace + Point{0, display::height()});
  showCounts();

  LootCards cards = fightModel->GetRandomLoot(copy_id);
  // Cards that have already dropped are not dealt again: of 3 granted with 1 looted, 2 remain.
  cards.specialCards -= fightModel->GetSpecialLooted();
  cards.normalCards -= fightModel->GetNormalLooted();
  const auto& monsters = field.GetMonsters();
  const auto carried = placeCards(cards, static_cast<int>(monsters.size()), field.GetBoss() != nullptr);
  // placeCards() puts the boss's card last, so the index after the monsters is his.
  for (std::size_t i = 0; i < carried.size(); ++i)
    carriers_[i < monsters.size() ? monsters[i].lock().get() : field.GetBoss()] = carried[i];
}

void LootCounter::isMonsterLoot(const Character& dead) {
  // Taking the entry out makes a second report of the same death drop nothing.
  if (const auto carrier = carriers_.extract(&dead)) drop(carrier.mapped());
}

void LootCounter::earnByTime(double seconds) {
  const CardKind kind = cardByTime(seconds);
  // CardKind::none reads the normal count here, but drop() ignores that kind.
  const int held = kind == CardKind::special ? fightModel->GetSpecialLooted() : fightModel->GetNormalLooted();
  if (held == 0) drop(kind);  // there is one card for each minute, and no more than were granted
}

void LootCounter::DropLeaveAllLoot() {
  // Forgets the carriers first, so that a later death can't add cards beyond the granted ones.
  // Each drop raises a count, which ends the loops.
  carriers_.clear();
  while (fightModel->GetNormalLooted() < fightModel->GetNormalCard()) drop(CardKind::normal);
  while (fightModel->GetSpecialLooted() < fightModel->GetSpecialCard()) drop(CardKind::special);
}

void LootCounter::drop(CardKind kind) {
  if (kind == CardKind::none) return;
  if (kind == CardKind::special) fightModel->SetSpecialLooted(fightModel->GetSpecialLooted() + 1);
  if (kind == CardKind::normal) fightModel->SetNormalLooted(fightModel->GetNormalLooted() + 1);
  showCounts();
  dropEffect(kind);
}

void LootCounter::showCounts() {
  get<Label>("shuliang01")->setString("×" + std::to_string(fightModel->GetNormalLooted()));
  get<Label>("shuliang02")->setString("×" + std::to_string(fightModel->GetSpecialLooted()));
}

void LootCounter::dropEffect(CardKind kind) {
  using namespace action;
  const bool isSpecial = kind == CardKind::special;
  const Point home = get<Node>(isSpecial ? "m_commonSprite1" : "m_commonSprite0")->getPosition();
  // The fan gives 0, -92, 92 and -184 for the first four in flight. Subtracting the pane's
  // position turns screen coordinates into its own.
  const Point start = Point{display::width() / 2 + fanOffset(flying_++), 70} - getPosition();
  const Point shown{start.x, display::height() * kShownHeight - getPosition().y};

  const auto flash = [this, shown] {
    shakeScene();
    sound->playEffect(SOUND_FLOP);
    AnimationProxy::PlayOnce(*this, "fight_card_effect_1038_b", shown, 1);
  };
  const auto land = [this, home] {
    // Gives the place in the fan back, so once all have landed the next card starts in the middle
    // again.
    --flying_;
    AnimationProxy::PlayOnce(*this, "fight_ui_effect_1043", home, 1);
  };
  const auto card = Sprite::create(isSpecial ? "ui_card_back01.png" : "ui_card_back02.png");
  card->setPosition(start);
  card->setScale(0.01F);
  card->runAction(sequence({scaleTo(0.15, 0.15F), together({rotateBy(0.6, 360), scaleTo(0.6, 0.25F)}),
                            together({moveTo(0.3, shown, Ease::out), scaleTo(0.4, kShownScale)}), call(flash),
                            wait(kShownTime), scaleTo(0.15, 0.2F),
                            together({moveTo(0.3, home), scaleTo(0.3, 0.08F)}), call(land), removeSelf()}));
  addChild(card, 2);
  addChild(newCaption(isSpecial, shown), 3);
}
