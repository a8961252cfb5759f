/*
 * Shows a landscape of four strips that slide at different rates, and lists the gallery's scenes
 * by name. Each strip is a row of pictures put into one parallax node, which hangs in a layer.
 * Just that layer is moved by an action; the strips follow by their own factors.
 */
#include "engine/director.h"
#include "engine/parallax.h"
#include "engine/sprite.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"

using namespace action;

namespace {

// A row of pictures that share the first part of their name, side by side from the left.
std::shared_ptr<Node> row(const std::string& name, std::string_view letters, float gap = 0) {
  auto row = Node::create();
  float x = -400;
  // Each letter picks one picture, and a letter may come again: "conglin_tree_1_" with 'a' gives
  // conglin_tree_1_a.png.
  for (const char letter : letters) {
    auto sprite = Sprite::create(name + letter + ".png");
    sprite->setAnchor({0, 0});
    sprite->setPosition(x, 0);
    row->addChild(sprite);
    // One point less than the width, so that neighbours overlap and no seam shows. A picture 512
    // wide puts the next one at -400 + 511 = 111; a gap of 90 would make that 201.
    x += sprite->getContentSize().width - 1 + gap;
  }
  return row;
}

}  // namespace

std::shared_ptr<Scene> galleryScenery() {
  auto scene = galleryStage("远景 Scenery");
  auto ground = Layer::create();
  auto scenery = Parallax::create();
  // From the back to the front the horizontal factor grows: 0.2, 0.5, 0.8 and 1.
  scenery->addPart(row("conglin_background_1_", "abcabc"), 1, {0.2F, 0.4F}, {0, 130});
  scenery->addPart(row("conglin_background_2_", "abababab"), 2, {0.5F, 0.7F}, {0, 60});
  scenery->addPart(row("conglin_tree_1_", "abcdbacdabcd", 90), 3, {0.8F, 0.8F}, {0, 70});
  scenery->addPart(row("conglin_ground_1_", "abcabcabc"), 4, {1, 1}, {0, -100});
  ground->addChild(scenery);
  // The two moves cancel out, so the loop does not drift however long it runs.
  ground->runAction(forever(sequence({moveBy(6, {-1200, 0}), moveBy(6, {1200, 0})})));
  // The same order as the dark ground that galleryStage added earlier, and below the title.
  scene->addChild(ground, -1);
  return scene;
}

// Holds the functions, not their results, so a scene is built when its entry is called. A new
// scene function has to be entered here to be found by name.
std::vector<GalleryScene> galleryScenes() {
  return {{"texts", galleryTexts},
          {"pictures", galleryPictures},
          {"actions", galleryActions},
          {"scenery", galleryScenery},
          {"controls", galleryControls},
          {"lists", galleryLists},
          {"figures", galleryFigures},
          {"effects", galleryEffects},
          {"physics", galleryPhysics},
          {"duel", galleryDuel},
          {"window", galleryWindow},
          {"small-window", gallerySmallWindow},
          {"older-window", galleryOlderWindow},
          {"side-window", gallerySideWindow},
          {"messages", galleryMessages},
          {"veil", galleryVeil},
          {"buttons", galleryButtons},
          {"counters", galleryCounters},
          {"numbers", galleryNumbers},
          {"labels", galleryLabels},
          {"aids", galleryAids},
          {"long-question", galleryLongQuestion},
          {"loading", galleryLoading},
          {"rewards", galleryRewards},
          {"shows", galleryShows},
          {"questions", galleryQuestions}};
}
