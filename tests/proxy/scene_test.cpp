/*
 * Checks how sceneProxy changes scenes and how resourceProxy keeps, frees and finds what they
 * show. ReplaceScene() puts a loading scene in between, loads what was noted since LoadStart(),
 * calls initScene to build the next scene and hands it to the director a frame later. With nothing
 * to load, the scene is built in frame 111 and runs in frame 112, and the frame counts in these
 * tests are made up from that.
 */
#include <gmock/gmock.h>

#include "../support/temporaryfolder.h"
#include "engine/menu.h"
#include "engine/sprite.h"
#include "native/skeleton.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/sheetindex.h"
#include "world.h"
#include "zarn/controller.h"

using testing::ElementsAre;
using testing::Pair;

namespace {

std::shared_ptr<Scene> fightScene() { return sceneProxy->CreateScene(SCENE_NAME_FIGHT); }
// A sheet counts as loaded when its first picture is known, so it needs at least one.
bool isLoaded(const std::string& sheet) {
  return spriteFrames->find(SpriteFrames::names("resource/" + sheet).front()) != nullptr;
}
// True only once the director runs the fight; a fight that is merely built doesn't count yet.
bool fights() { return director->getRunningScene() == sceneProxy->GetSceneWithName(SCENE_NAME_FIGHT); }

}  // namespace

TEST(Scenes, ANewOneComesWhenItsPicturesAreThere) {
  GameWorld world;
  // The world gives up its own hold on the scene, else `old` could never turn empty.
  const Weak<Scene> old = std::exchange(world.scene, nullptr);
  // Both sheets are loaded at once, before LoadStart(). Only main is asked for again below, so it
  // survives the change and vip is freed.
  resourceProxy->LoadPlist("ui/main.plist");
  resourceProxy->LoadPlist("ui/vip.plist");

  resourceProxy->LoadStart();
  for (const char* sheet : {"ui/main.plist", "ui/card.plist", "ui/fight.plist"})
    resourceProxy->LoadPlist(sheet);
  std::string order;
  sceneProxy->AddChangingEndFunc([&] { order += "forget "; });
  sceneProxy->ReplaceScene({.initScene =
                                [&] {
                                  order += "build ";
                                  return fightScene();
                                },
                            .onInitView = [&] { order += "view "; },
                            .onStartReplace = [&] { order += "start "; }});
  // Both calls come within ReplaceScene() itself, before a frame has passed.
  EXPECT_EQ(order, "start forget ");
  World::pass(1);
  EXPECT_FALSE(old);  // behind the loading scene
  EXPECT_EQ(sceneProxy->GetCurrentScene(), director->getRunningScene());

  // Each noted sheet takes a frame, even main, which is already there. With 60 frames gone this
  // makes 110 + 3 = 113; the scene is built in frame 114 and runs in frame 115.
  GameWorld::frames(110 + 3 - 60);
  EXPECT_EQ(order, "start forget ");
  GameWorld::frames(1);
  EXPECT_EQ(order, "start forget build view ");
  // sceneProxy already names the new scene while the director still has to switch to it.
  EXPECT_EQ(sceneProxy->GetCurrentScene(), sceneProxy->GetSceneWithName(SCENE_NAME_FIGHT));
  GameWorld::frames(1);
  EXPECT_TRUE(fights());

  EXPECT_EQ(resourceProxy->GetRecodeRes().sheets.at("ui/main.plist"), 1);
  EXPECT_TRUE(isLoaded("ui/main.plist") && isLoaded("ui/card.plist") && !isLoaded("ui/vip.plist"));
}

TEST(Scenes, BetweenThePartsOfACopyNothingIsFreed) {
  const GameWorld world;
  resourceProxy->LoadPlist("ui/main.plist");
  // With this set, main stays although nobody asked for it again, unlike vip in the test above.
  resourceProxy->SetIsSubCopy(true);
  sceneProxy->ReplaceScene({.initScene = fightScene});
  GameWorld::frames(112);
  EXPECT_TRUE(fights());
  EXPECT_TRUE(isLoaded("ui/main.plist"));
}

// Whoever asks for another scene last gets it, and nothing of the others appears.
TEST(Scenes, AChangeGivesWayToTheNext) {
  const GameWorld world;
  bool first = false;
  sceneProxy->ReplaceScene({.initScene = [&] {
    first = true;
    return Scene::create();
  }});
  // Frame 80 is well before 111, so the first change is given up unbuilt and `first` stays false.
  GameWorld::frames(80);
  sceneProxy->ReplaceScene({.initScene = [&] {
    sceneProxy->ReplaceScene({.initScene = fightScene});  // while the scene is being built
    return Scene::create();
  }});
  // The second change counts from the beginning and builds in its frame 111, where it asks for a
  // third. After 110 frames of that one there is still no fight; it is built in the next and runs
  // in the one after.
  GameWorld::frames(111 + 110);
  EXPECT_FALSE(sceneProxy->GetSceneWithName(SCENE_NAME_FIGHT));
  GameWorld::frames(2);
  EXPECT_TRUE(fights());
  EXPECT_FALSE(first);
}

TEST(Scenes, ATapCanLeadToAnother) {
  GameWorld world;
  const auto item = MenuItem::create(Sprite::create("ui_botton_up.png"));
  // A plain pointer is captured because an item that owned itself through its handler would never
  // be freed. Using it after ReplaceScene() checks that the item outlives its own tap.
  item->setHandler([item = item.get()](int) {
    sceneProxy->ReplaceScene({.initScene = fightScene});
    item->setSelected(true);
  });
  item->setPosition(400, 240);
  const auto menu = Menu::create();
  menu->addChild(item);
  world.scene->addChild(menu);
  input->tap({400, 240});
  input->tap({400, 240});  // touches are over, but the scene isn't yet
  GameWorld::frames(113);
  EXPECT_TRUE(fights());
}

// The connection may break while a battle is paused.
TEST(Scenes, APauseEndsWithItsScene) {
  const GameWorld world;
  director->pause();
  sceneProxy->ReplaceScene({.initScene = fightScene});
  // The same 112 frames as without a pause, so the change isn't held up by it.
  GameWorld::frames(112);
  EXPECT_TRUE(fights());
  EXPECT_FALSE(director->isPaused());
}

// What makes the next scene may come while nobody looks.
TEST(Scenes, TheNextOneWaitsUntilTheGameIsSeenAgain) {
  const GameWorld world;
  director->setShown(false);
  sceneProxy->ReplaceScene({.initScene = fightScene});
  // None of these frames count towards the change: once the game is seen again it takes the full
  // 112.
  GameWorld::frames(300);
  EXPECT_FALSE(fights());
  director->setShown(true);
  GameWorld::frames(112);
  EXPECT_TRUE(fights());
}

TEST(Scenes, AWindowThatWentWithOneOpensAtTheFirstTap) {
  // Static, because the functions of a local class can't use the automatic variables around it.
  static constexpr zarn::Event<> BAG_SHOW{"Event.EVENT_BAG_SHOW"};
  struct Bag : BaseController {
    Bag() : BaseController("bag") {
      on(BAG_SHOW, [this] { ++opened; });
    }
    void tap() { toggleWindow(BAG_SHOW); }
    int opened = 0;
  };
  const GameWorld world;
  Bag bag;
  bag.tap();
  sceneProxy->ReplaceScene({.initScene = fightScene});
  GameWorld::frames(112);
  // If the window were still taken for open, this tap would close it and `opened` would stay at 1.
  bag.tap();
  EXPECT_EQ(bag.opened, 2);
}

TEST(Scenes, ChangesLeaveNothingBehind) {
  const GameWorld world;
  // Makes a whole change with the given resources and returns how many textures are left. Five
  // seconds leave enough time for the loading scene and the noted files.
  const auto visit = [](const char* module, const char* skeleton) {
    resourceProxy->LoadStart();
    resourceProxy->LoadResourceByModule(module);
    resourceProxy->LoadCharacterResource(skeleton);
    sceneProxy->ReplaceScene({.initScene = fightScene}, true);
    World::pass(5);
    return textures->count();
  };
  const auto atHome = visit("zhujiemian", "hero_1001");
  const Weak<Scene> home = sceneProxy->GetCurrentScene();
  // The other visit has to give another number, else the equal numbers of the two visits at home
  // would prove nothing.
  EXPECT_NE(visit("zhandou", "hero_1002"), atHome);
  EXPECT_FALSE(home);
  EXPECT_EQ(visit("zhujiemian", "hero_1001"), atHome);
  EXPECT_EQ(timers->count(), 0U);
}

TEST(Resources, GoOneByOneOrAllAtOnce) {
  const GameWorld world;
  resourceProxy->LoadResourceByModule("talk");
  resourceProxy->LoadMapResource("caihonqiao", 2);
  resourceProxy->UnloadResourceByModule("talk");
  // The 1 takes away only the first of the two sheets; the second stays until everything is
  // cleared.
  resourceProxy->UnloadMapResource("caihonqiao", 1);
  EXPECT_FALSE(isLoaded("ui/bosstalk.plist") || isLoaded("map/caihonqiao_01.plist"));
  EXPECT_TRUE(isLoaded("map/caihonqiao_02.plist"));
  resourceProxy->ClearAllPlistResource();
  EXPECT_FALSE(isLoaded("map/caihonqiao_02.plist"));

  resourceProxy->LoadCharacterResource("hero_1001");
  // Holding the old skeleton keeps its address in use, so the one that find() loads anew can't
  // have the same.
  const SkeletonPtr hero = skeletons->find("hero_1001");
  resourceProxy->ClearAllCharacterResource();
  EXPECT_NE(skeletons->find("hero_1001"), hero) << "it is loaded afresh";
}

TEST(Resources, AChildSkeletonGoesWithItsParentAndNotBefore) {
  const GameWorld world;
  const TemporaryFolder patch;
  const std::filesystem::path folder = "resource/character/hero_1001";
  std::filesystem::create_directories(patch / folder);
  // The child is a copy of the hero's own skeleton under another name, put into the parent's
  // folder, which the patch's search path makes visible.
  ASSERT_TRUE(replaceFile(patch / folder / "blade.json", *files->read((folder / "hero_1001.json").string())));
  files->insertSearchPath(patch);
  resourceProxy->LoadCharacterResource("hero_1001");
  resourceProxy->LoadChildCharacterResource("hero_1001", "blade");
  // The child is only marked to go: it can still be found until its parent is unloaded.
  resourceProxy->UnLoadChildCharacterResource("hero_1001");
  EXPECT_TRUE(skeletons->find("blade"));
  resourceProxy->UnLoadCharacterResource("hero_1001");
  EXPECT_FALSE(skeletons->find("blade"));
}

// Four bits a colour give multiples of 17.
TEST(Resources, TakeHalfTheMemoryOnAPhoneUnlessTheyAreListed) {
  const struct {
    const char *platform, *sheet;
    bool coarse;
  } cases[] = {{"android", "worldmap/worldmap.plist", true},
               {"android", "ui/account03.plist", false},
               {"mac", "worldmap/worldmap.plist", false}};
  for (const auto& [platform, sheet, coarse] : cases) {
    const GameWorld world;
    device->platform = platform;
    resourceProxy->LoadPlist(sheet);
    // Loading a coarse sheet must put the depth back, else later textures would be coarse as well.
    EXPECT_EQ(textures->depth, Texture::Depth::bits32);
    const auto picture = Sprite::create(SpriteFrames::names("resource/" + std::string(sheet)).front());
    picture->setAnchor({0, 0});
    // Smoothing would mix neighbouring pixels and give values between the steps, even for a coarse
    // picture.
    picture->getFrame()->texture->setSmooth(false);
    world.scene->addChild(picture);
    const Image frame = screen->picture();
    bool steps = true;
    // Four bits hold 0 to 15, and a 5 is shown as 5 * 17 = 85. A single green value off these
    // steps is enough to show a finer picture.
    for (int y = 10; y < 60; ++y) steps &= World::pixel(frame, 30, y).g % 17 == 0;
    EXPECT_EQ(steps, coarse) << platform << " " << sheet;
  }
}

// A picture that nobody loaded is loaded when it is shown, even while other requests are only announced.
TEST(SheetIndex, FindsWhatIsMissing) {
  const GameWorld world;
  resourceProxy->LoadStart();
  const auto card = Sprite::create("ui_card_gray.png")->getFrame();
  EXPECT_EQ(card, spriteFrames->find("ui_card_gray.png"));
  EXPECT_THAT(resourceProxy->GetRecodeRes().sheets, ElementsAre(Pair("ui/card.plist", 1)));
  // Nothing was noted, so the first call already returns true.
  EXPECT_TRUE(resourceProxy->LoadEnd());
  EXPECT_EQ(Sprite::create("ui_nobody_drew_this.png")->getContentSize(), (Size{8, 8}));
}
