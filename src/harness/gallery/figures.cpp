#include "engine/director.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"
#include "native/armature.h"
#include "native/hero.h"

using namespace action;

namespace {

// What everybody does in turn.
constexpr void (*kActs[])(PowerHero&) = {
    [](PowerHero& hero) {
      hero.walkWithDirection({1, 0});
    },
    [](PowerHero& hero) { hero.attack(); },
    [](PowerHero& hero) {
      hero.jumpRiseWithDirection({1, 0});
    },
    [](PowerHero& hero) {
      hero.setActionState(kActionStateSpecialSkill);
      hero.playAnimationWithStr("skill103");
    },
    [](PowerHero& hero) {
      hero.walkWithDirection({-1, 0});
    },
    [](PowerHero& hero) {
      hero.knockoutWithDamage({-100, 300});
    },
    [](PowerHero& hero) { hero.idle(); },
};

}  // namespace

void galleryGround(Scene& scene, const std::vector<std::string>& outlines) {
  skeletons->onMissing = [](const std::string& name) {
    skeletons->LoadArmatureRes("resource/character/" + name + "/", name);
    return true;
  };
  powerBoxWorld->clearBox2D();
  for (const auto& outline : outlines) powerBoxWorld->createWalls(outline);
  powerBoxWorld->initBox2D({0, -150}, false);
  powerBoxWorld->setBorder({30, 0}, {director->getSize().width - 30, 0});
  scene.addChild(powerBoxWorld->shared_from_this());
}

std::shared_ptr<Scene> galleryFigures() {
  const std::vector<std::vector<const char*>> floors{
      {"hero_1001", "hero_1002", "hero_1003", "hero_1004", "s_soldier_1005", "elf_1002"},
      {"monster_1001", "monster_1003", "monster_1004", "monster_1007", "monster_1010", "monster_1016"},
      {"monster_1002", "monster_1013", "monster_1015", "monster_1024", "monster_2005", "monster_2006"},
      {"rec_1001", "monster_2001", "monster_2003", "monster_2008", "monster_2011", "monster_2012"}};
  auto scene = galleryStage("人物 Figures");
  std::vector<std::string> outlines;
  for (const int height : {345, 235, 125, 15})
    outlines.push_back("{0," + std::to_string(height) + "}*{2000," + std::to_string(height) + "}");
  galleryGround(*scene, outlines);

  const float width = director->getSize().width;
  std::size_t first = 0;
  for (std::size_t floor = 0; floor < floors.size(); ++floor) {
    const Point ground = readOutline(outlines[floor]).front();
    scene->addChild(ColorLayer::create({70, 62, 92, 255}, {width, 3}));
    scene->getChildren().back()->setPosition(ground - Point{0, 3});
    for (std::size_t place = 0; place < floors[floor].size(); ++place) {
      auto hero = PowerHero::createWithCharacter(floors[floor][place]);
      hero->setPosition(width * (static_cast<float>(place) + 0.5F) / 6, ground.y);
      hero->setScale(std::min(0.6F, 80 / hero->getContentSize().height));
      hero->setMyPhysicsMoveNode(PowerMoveNode::bindNodeWithBody(hero, BodyKind::player));
      hero->setWalkSpeed(60);
      scene->addChild(hero);
      std::vector<Action> day;
      for (std::size_t i = 0; i < std::size(kActs); ++i) {
        const auto act = kActs[(first + i) % std::size(kActs)];
        day.push_back(once([act](Node& node) { act(dynamic_cast<PowerHero&>(node)); }));
        day.push_back(wait(1.2));
      }
      hero->runAction(forever(sequence(day)));
      ++first;
    }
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
    effect->setScale(std::min(0.8F, 56 / effect->getContentSize().height));
    effect->runAction(forever(sequence({wait(1), call([effect = Weak<EffectFigure>(effect), name] {
                                          powerArmature->play(effect, name);
                                        })})));
    // what belongs to a screen lies around its place, the others stand on it
    const float lift = name.starts_with("ui_") || name.starts_with("effect_Hit") ? 30 : 0;
    const Point place{width * (static_cast<float>(i % 6) + 0.5F) / 6, 365 - 84 * static_cast<float>(i / 6)};
    exhibit(*scene, effect, place + Point{0, lift}, name, 8 + lift);
  }
  return scene;
}
