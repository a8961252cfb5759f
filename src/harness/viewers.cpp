/*
 * Builds three checks: a sheet of stroke labels, one effect animation with a hero's attack sound,
 * and a log line from a building record. The two visual ones ask sceneProxy to run the main-game
 * scene and hang their nodes on the scene it returns. The hero and the building are filled into
 * protobuf messages here and pass through the value objects' own update methods, so no server
 * reply is needed.
 */
#include "harness/viewers.h"

#include <common.pb.h>

#include "enginewrap/display.h"
#include "native/armature.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "ui/spare/strokelabel.h"
#include "util/sound.h"
#include "valueobject/jianzhu_vo.h"
#include "valueobject/juese_vo.h"

namespace {

constexpr Color kRed{255, 0, 0}, kBlue{0, 0, 255}, kWhite{255, 255, 255}, kPlum{178, 25, 88};
constexpr float kLeftColumn = 200, kRightColumn = 500, kRowHeight = 50;

// `change` runs on the finished label, after create has applied the options; null leaves the label
// as created.
void addLabel(Node& scene, Point place, const StrokeLabelOptions& options,
              void (*change)(StrokeLabel&) = nullptr) {
  const auto label = StrokeLabel::create(options);
  if (change) change(*label);
  label->setPosition(place);
  scene.addChild(label);
}

}  // namespace

// The right column shows the labels of the left one after a change.
void showStrokeLabels() {
  resourceProxy->LoadResourceByModule("tongyong");
  const auto scene = sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
  scene->addChild(ColorLayer::create({100, 200, 100, 100}, display::size()));

  const std::string text = "中国人=>Chinese", sans = "微软雅黑";
  const struct {
    StrokeLabelOptions options;
    // A plain function pointer, so the lambdas in the rows can't capture anything.
    void (*change)(StrokeLabel&);
  } rows[] = {
      {{text}, nullptr},
      {{text, 5}, [](StrokeLabel& label) { label.SetFontColor(kRed); }},
      {{text, 2, "楷体"}, [](StrokeLabel& label) { label.SetStrokeColor(kRed); }},
      {{text, 2, sans, 35}, [](StrokeLabel& label) { label.SetFontSize(12); }},
      {{text, 2, sans, 35, kPlum}, [](StrokeLabel& label) { label.SetStrokeSize(7); }},
  };
  float y = kRowHeight;
  // Both columns are built from the same options, so a difference within a row comes from the
  // setter alone. The five rows stand at y 50 to 250, which leaves y at 300 for the pair after the
  // loop.
  for (const auto& [options, change] : rows) {
    addLabel(*scene, {kLeftColumn, y}, options);
    addLabel(*scene, {kRightColumn, y}, options, change);
    y += kRowHeight;
  }
  addLabel(*scene, {kLeftColumn, y}, {text, 5, sans, 35, kPlum, kWhite});
  addLabel(*scene, {kRightColumn, y}, {"小明=>Chinese", 7, sans, 35, kBlue, kWhite});
  addLabel(*scene, {350, 370}, {"test strokelabel", 5, sans, 50, kPlum, kWhite});
}

void showEffectAnimation() {
  const std::string name = "effect_resurrection";
  const auto scene = sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
  resourceProxy->LoadResourceByModule("tongyong");
  // One name picks the resource, the animation and the movement played, so the three must stay
  // equal.
  resourceProxy->LoadCharacterResource(name);
  const auto effect = uiManager->newStudioAnimation(name, display::center());
  powerArmature->play(effect, name);
  effect->setName(name);
  effect->setScale(0.5F);
  scene->addChild(effect);

  pb::Hero warrior;
  warrior.set_id(1001);
  Vo_Juese_Class hero;
  hero.UpdateHero(warrior);
  sound->playEffect(hero.GetAttackSoundId(1));
}

void logBuildingRecord() {
  pb::Building entry;
  entry.set_id(1004);
  entry.set_level(1);
  entry.set_monster_id(512);
  Vo_Jianzhu_Class building;
  building.Update(entry, {});
  vellog("uid", building.uid);
}
