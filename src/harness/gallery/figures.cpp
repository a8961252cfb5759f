/*
 * Shows characters and effects in grids, each going through its animations without end. It also
 * prepares the physics world and the loading of skeletons, which the scenes here call for before
 * they create a figure or an effect. Figures run two actions side by side: one starts the next
 * act, the other keeps the caption in step with the animation.
 */
#include "engine/director.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"
#include "native/armature.h"
#include "native/hero.h"

using namespace action;

namespace {

constexpr Point kRight{1, 0};

// What everybody does in turn.
constexpr void (*kActs[])(PowerHero&) = {
    [](PowerHero& hero) { hero.walkWithDirection(kRight); },
    [](PowerHero& hero) { hero.attack(); },
    [](PowerHero& hero) { hero.hurtWithDamage(kRight); },
    [](PowerHero& hero) {
      // The animation is started by its name here, so the state is set by hand beside it.
      hero.setActionState(kActionStateSpecialSkill);
      hero.playAnimationWithStr("skill101");
    },
    [](PowerHero& hero) { hero.walkWithDirection(kRight * -1); },
    [](PowerHero& hero) { hero.knockoutWithDamage(kRight); },
    [](PowerHero& hero) { hero.idle(); },
};

// Without a body a figure stays where it is put, here on a plate that tells its animation.
void addFigure(Node& scene, const char* avatar, Point feet, Size room, std::size_t firstAct) {
  // The plate is 4 high and its upper edge meets the feet: with feet at 325 it starts at 321.
  const auto plate = ColorLayer::create({70, 62, 92, 255}, {room.width, 4});
  plate->setPosition(feet - Point{room.width / 2, 4});
  scene.addChild(plate);
  const auto caption = Label::create("", {.size = 12, .color = {200, 196, 214}});
  caption->setPosition(feet - Point{0, 16});
  scene.addChild(caption);

  const auto hero = PowerHero::createWithCharacter(avatar);
  const Size size = hero->getContentSize();
  // The smallest of three limits wins, so a large figure keeps to its room. One of 200 by 184 in a
  // room of 100 by 92 gets 0.35, from 0.7, 0.7 * 100 / 200 and 92 / 184.
  hero->setScale(std::min({0.7F, 0.7F * room.width / size.width, room.height / size.height}));
  hero->setPosition(feet);
  scene.addChild(hero);
  std::vector<Action> day;
  for (std::size_t i = 0; i < std::size(kActs); ++i) {
    // The remainder lets the round start at any act: with seven acts, a first act of 6 is followed
    // by 0. The figure is held by reference because it owns this action; a shared pointer would
    // make it keep itself alive.
    day.push_back(call([&figure = *hero, act = kActs[(firstAct + i) % std::size(kActs)]] { act(figure); }));
    day.push_back(wait(1.2));
  }
  hero->runAction(forever(sequence(day)));
  // This runs beside the acts, so the caption also follows changes that an animation makes by
  // itself.
  hero->runAction(forever(call([&figure = *hero, caption] { caption->setString(figure.getMovementID()); })));
}

}  // namespace

void galleryGround(Scene& scene, const std::vector<std::string>& outlines) {
  // Skeletons are loaded when they are first asked for, from a directory that bears their name.
  // The handler captures nothing of the scene, so it can stay in place after the scene is gone.
  skeletons->onMissing = [](const std::string& name) {
    skeletons->LoadArmatureRes("resource/character/" + name + "/", name);
    return true;
  };
  // The world is shared between scenes, so what an earlier one left in it goes before new walls
  // are made.
  powerBoxWorld->clearBox2D();
  for (const auto& outline : outlines) powerBoxWorld->createWalls(outline);
  powerBoxWorld->initBox2D({0, -150}, false);
  powerBoxWorld->setIsDrawDebug(false);
  // The border keeps 30 free at either side of the screen.
  powerBoxWorld->setBorder({30, 0}, {director->getSize().width - 30, 0});
  scene.addChild(powerBoxWorld->shared_from_this());
}

std::shared_ptr<Scene> galleryFigures() {
  const char* const avatars[] = {"hero_1001",      "hero_1002",    "hero_1003",    "hero_1004",
                                 "s_soldier_1005", "monster_1001", "monster_1003", "monster_1004",
                                 "monster_1007",   "monster_1002", "monster_1015", "monster_1024",
                                 "monster_2003",   "monster_2006", "monster_2008"};
  auto scene = galleryStage("人物 Figures");
  // No outlines are needed, since these figures have no bodies that could fall.
  galleryGround(*scene, {});
  const float column = director->getSize().width / 5;
  for (std::size_t i = 0; i < std::size(avatars); ++i) {
    // Five figures make a row, and rows stand at 325, 180 and 35. Number 7 gets row 1 and the
    // middle of the third column. The index also serves as the first act, so neighbours do
    // different things.
    const std::size_t row = i / 5;
    const Point feet{column * (static_cast<float>(i % 5) + 0.5F), 325 - 145 * static_cast<float>(row)};
    addFigure(*scene, avatars[i], feet, {column - 24, 92}, i);
  }
  return scene;
}

std::shared_ptr<Scene> galleryEffects() {
  auto scene = galleryStage("特效 Effects");
  galleryGround(*scene, {});
  const char* const names[] = {"effect_Death",        "effect_Delivery",       "effect_Hit_1001",
                               "effect_Hit_1007",     "effect_boon",           "effect_frozen",
                               "effect_invisible",    "effect_mercenary_1001", "effect_monster_Delivery",
                               "effect_newsoldier",   "effect_poisoning",      "effect_power",
                               "effect_resurrection", "effect_shapeshift",     "effect_share",
                               "effect_spine",        "effect_spurt_1001",     "effect_thunder",
                               "effect_wild",         "hero_1002_skill_201",   "hero_1003_skill_301",
                               "hero_1003_skill_302", "hero_1003_skill_303",   "monster_1004_skill_101",
                               "rec_1006_effect",     "ui_effect_1039",        "ui_effect_huizhangef",
                               "ui_effect_jurenhua",  "ui_checkpoint_shengj",  "ui_xunzhaoduishou"};
  const float width = director->getSize().width;
  for (std::size_t i = 0; i < std::size(names); ++i) {
    const std::string name = names[i];
    auto effect = powerArmature->createEffect(name);
    // An effect 112 high is halved to fit 56, while one of 70 or less gets the upper limit of 0.8.
    effect->setScale(std::min(0.8F, 56 / effect->getContentSize().height));
    // The effect owns this action, so the action holds it weakly; a strong pointer would close a
    // circle and neither would be freed.
    effect->runAction(forever(sequence({wait(1), call([effect = Weak<EffectFigure>(effect), name] {
                                          powerArmature->play(effect, name);
                                        })})));
    // what belongs to a screen lies around its place, the others stand on it
    const float lift = name.starts_with("ui_") || name.starts_with("effect_Hit") ? 30 : 0;
    // Six effects make a row, 84 apart in height, so the thirty names reach from 365 down to 29.
    const Point place{width * (static_cast<float>(i % 6) + 0.5F) / 6, 365 - 84 * static_cast<float>(i / 6)};
    // The lift is added to the caption's distance too, so that the captions of a row stay level.
    exhibit(*scene, effect, place + Point{0, lift}, name, 8 + lift);
  }
  return scene;
}
