/*
 * Builds a scene of characters that run through their acts and a scene of effects that play again
 * and again, both on a grid of five columns. It also holds galleryGround, which supplies the
 * physics world and makes missing skeletons load on demand, so it is called before a figure or an
 * effect is created. The figures get no body; repeating actions on each node drive them.
 */
#include "engine/director.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"
#include "native/armature.h"
#include "native/hero.h"

using namespace action;

namespace {

constexpr Point kRight{1, 0};
constexpr std::size_t kColumns = 5;

// Of the feet, in rows from the top.
Point placeOf(std::size_t index) {
  // Index 7 is column 2 of row 1: half the width across and 335 - 145 = 190 high. Fifteen entries
  // fill three rows, the lowest at 45.
  const std::size_t column = index % kColumns, row = index / kColumns;
  return {director->getSize().width * (static_cast<float>(column) + 0.5F) / kColumns,
          335 - 145 * static_cast<float>(row)};
}

// What everybody does in turn.
constexpr void (*kActs[])(PowerHero&) = {
    [](PowerHero& hero) { hero.walkWithDirection(kRight); },
    [](PowerHero& hero) { hero.attack(); },
    [](PowerHero& hero) { hero.hurtWithDamage(kRight); },
    [](PowerHero& hero) {
      // A skill has no call of its own here, so the state and the animation are set one after the
      // other.
      hero.setActionState(kActionStateSpecialSkill);
      hero.playAnimationWithStr("skill101");
    },
    [](PowerHero& hero) { hero.walkWithDirection(kRight * -1); },
    [](PowerHero& hero) { hero.knockoutWithDamage(kRight); },
    [](PowerHero& hero) { hero.idle(); },
};

// Without a body a figure stays where it is put, here on a plate that tells its animation.
void addFigure(Node& scene, const char* avatar, Point feet, Size room, std::size_t firstAct) {
  const auto plate = ColorLayer::create({70, 62, 92, 255}, {room.width, 4});
  // Centres the plate under the feet and lowers it by its height of 4, so that its upper edge is
  // the floor.
  plate->setPosition(feet - Point{room.width / 2, 4});
  scene.addChild(plate);
  const auto caption = Label::create("", {.size = 12, .color = {200, 196, 214}});
  caption->setPosition(feet - Point{0, 16});
  scene.addChild(caption);

  const auto hero = PowerHero::createWithCharacter(avatar);
  const Size size = hero->getContentSize();
  // The tightest of three limits wins. In a room of 104 by 70, a figure of 100 by 200 could have
  // 0.6, 0.572 or 0.35 and gets 0.35.
  hero->setScale(std::min({0.6F, 0.55F * room.width / size.width, room.height / size.height}));
  hero->setPosition(feet);
  scene.addChild(hero);
  std::vector<Action> day;
  for (std::size_t i = 0; i < std::size(kActs); ++i) {
    // Each figure starts one act later than the one before, wrapping after the seventh: figure 9
    // starts with act 2. The figure is captured by reference because it owns the action itself; a
    // shared pointer would keep it alive forever.
    day.push_back(call([&figure = *hero, act = kActs[(firstAct + i) % std::size(kActs)]] { act(figure); }));
    day.push_back(wait(1.2));
  }
  hero->runAction(forever(sequence(day)));
  // Runs beside the acts, so the caption also follows changes of animation that happen within an
  // act.
  hero->runAction(forever(call([&figure = *hero, caption] { caption->setString(figure.getMovementID()); })));
}

}  // namespace

std::shared_ptr<PowerBoxWorld> galleryGround(Scene& scene, const std::vector<std::string>& outlines) {
  // Captures nothing, so it can stay set after the scene is gone. Each character is expected in a
  // folder of its own name.
  skeletons->onMissing = [](const std::string& name) {
    skeletons->LoadArmatureRes("resource/character/" + name + "/", name);
    return true;
  };
  auto world = std::make_shared<PowerBoxWorld>();
  for (const auto& outline : outlines) world->createWalls(outline);
  world->setBorder({30, 0}, {director->getSize().width - 30, 0});
  // The scene keeps the world; the returned pointer is for callers that bind bodies to it, as
  // galleryDuel does.
  scene.addChild(world);
  return world;
}

std::shared_ptr<Scene> galleryFigures() {
  const char* const avatars[] = {"hero_1001",      "hero_1002",    "hero_1003",    "hero_1004",
                                 "s_soldier_1005", "monster_1001", "monster_1003", "monster_1004",
                                 "monster_1007",   "monster_1002", "monster_1015", "monster_1024",
                                 "monster_2003",   "monster_2006", "monster_2008"};
  auto scene = galleryStage("人物 Figures");
  // No outlines, as nothing here has a body; the call still matters for the loading of skeletons,
  // so it comes before addFigure.
  galleryGround(*scene, {});
  const Size room{director->getSize().width / kColumns - 24, 70};
  for (std::size_t i = 0; i < std::size(avatars); ++i) addFigure(*scene, avatars[i], placeOf(i), room, i);
  return scene;
}

std::shared_ptr<Scene> galleryEffects() {
  auto scene = galleryStage("特效 Effects");
  galleryGround(*scene, {});
  const char* const names[] = {
      "effect_Death",     "effect_Delivery",  "effect_Hit_1001", "effect_Hit_1007",     "effect_frozen",
      "effect_invisible", "effect_poisoning", "effect_power",    "effect_resurrection", "effect_shapeshift",
      "effect_spine",     "effect_thunder",   "effect_wild",     "rec_1006_effect",     "ui_effect_1039"};
  for (std::size_t i = 0; i < std::size(names); ++i) {
    const std::string name = names[i];
    const auto effect = powerArmature->createEffect(name);
    const Size size = effect->getContentSize();
    // Brings the longer side down to 84 and never enlarges: 168 by 100 gets 0.5.
    effect->setScale(std::min(1.0F, 84 / std::max(size.width, size.height)));
    // The effect owns this action, so the handle inside it is weak.
    effect->runAction(forever(sequence(
        {wait(1), call([weak = Weak<EffectFigure>(effect), name] { powerArmature->play(weak, name); })})));
    // what belongs to a screen lies around its place, the others stand on it
    const float lift = name.starts_with("ui_") || name.starts_with("effect_Hit") ? 42 : 0;
    // The lift of 42 is half of 84. It is added to the last argument as well, so that the captions
    // of a row stay on one line.
    exhibit(*scene, effect, placeOf(i) + Point{0, lift}, name, 16 + lift);
  }
  return scene;
}
