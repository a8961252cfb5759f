/*
 * Shows toasts and alerts, lets time pass, and compares what can still be read and at what height.
 * Toasts hang under a holder on the scene, the newest lowest, and push the older ones up. An alert
 * differs in that the same text is not shown twice while the first can be read.
 */
#include "ui/toast.h"

#include <gmock/gmock.h>

#include "engine/label.h"
#include "world.h"

using testing::ElementsAre;

namespace {

// The texts that can be seen and how high they stand, the newest last.
std::string shown(const Node& scene) {
  std::string all;
  for (const auto& holder : scene.getChildren()) {
    for (const auto& toast : holder->getChildren()) {
      // A toast can stay in the tree after it has become hidden or transparent, and such a one is
      // not counted as seen.
      if (!toast->isVisible() || toast->getOpacity() == 0) continue;
      all += (all.empty() ? "" : " ") + std::static_pointer_cast<Label>(toast)->getString() +
             std::to_string(std::lround(toast->getPosition().y));
    }
  }
  return all;
}

}  // namespace

TEST(Toast, MakesRoomForNewerOnes) {
  const UiWorld world;
  for (const char* text : {"a", "b", "c"}) showToast({.text = text});
  // One line takes 38, so the older ones stand at 38 and 76.
  EXPECT_EQ(shown(*world.scene), "a76 b38 c0");
  // The time of a toast runs from its first frame. It then stays 3 seconds at full opacity and
  // fades for half a second. The two frames subtracted below are the one already faded and the one
  // stepped last.
  director->step();  // their first frame
  const auto first = world.scene->getChildren()[0]->getChildren()[0];
  World::pass(3);
  EXPECT_EQ(first->getOpacity(), 255);
  director->step();
  EXPECT_LT(first->getOpacity(), 255);
  World::pass(0.5 - 2 * Director::frameTime);
  EXPECT_EQ(shown(*world.scene), "a76 b38 c0");
  director->step();
  // The holder goes with its last toast.
  EXPECT_TRUE(world.scene->getChildren().empty());

  showToast({.text = "long", .seconds = 9});
  showToast({.text = "short", .seconds = 1});
  World::pass(2);
  showToast({.text = "x"});
  showToast({.text = "y", .up = 80});
  // The newest stands at its own 80, the others at 118 and 156. The expired one in between leaves
  // no gap.
  EXPECT_EQ(shown(*world.scene), "long156 x118 y80");
  for (int i = 0; i < 1000; ++i) showToast({.text = "flood"});
  EXPECT_LT(world.scene->getChildren()[0]->getChildren().size(), 10U) << "of which nobody sees more";
}

TEST(Toast, AlertIsNotRepeatedWhileItCanBeRead) {
  const UiWorld world;
  showAlert({.text = "a"});
  showAlert({.text = "a"});
  showAlert({.text = "b", .seconds = 2});
  EXPECT_EQ(shown(*world.scene), "a38 b0");
  World::pass(2.1);
  EXPECT_EQ(shown(*world.scene), "a38");
  showAlert({.text = "b", .seconds = 0.1});  // the first one is still there, hidden
  // The hidden "b" still holds its line at 38, which is why "a" moves up to 76.
  EXPECT_EQ(shown(*world.scene), "a76 b0");
  World::pass(1.5);
  showAlert({.text = "a"});
  EXPECT_EQ(shown(*world.scene), "a0");

  const auto next = Scene::create();  // the first one still fades out
  // Repeats are looked for on the current scene only, so an "a" just shown on the old one does not
  // count.
  gameQueries->currentScene = [&] { return next; };
  showAlert({.text = "a"});
  EXPECT_EQ(shown(*next), "a0");
}

TEST(Toast, ALongOneCoversNoOther) {
  const UiWorld world(640);
  const auto stranger = Node::create();
  // The holder must not be found by its tag alone, or toasts would land in this node.
  world.scene->addChild(stranger, 0, 1000);  // with the tag of the toasts
  for (const auto& text : {std::string("a"), std::string(200, 'b'), std::string("c")}) showAlert({text});
  EXPECT_TRUE(stranger->getChildren().empty());
  const auto& all = world.scene->getChildren().back()->getChildren();
  // The 200 letters wrap into several lines on this narrow screen, so a fixed step of 38 would not
  // do. Children are ordered from oldest to newest, and each must clear the next by at least 10.
  for (const int i : {0, 1}) EXPECT_GE(all[i]->getBoundingBox().y, all[i + 1]->getBoundingBox().top() + 10);
}
