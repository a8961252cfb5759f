/*
 * Draws scaled-down positions of the fighters on a small picture of the map, ten times a second
 * while visible. The constructor makes one mark for each monster then present; Update() moves the
 * marks and drops those of monsters that are gone. Monsters and marks are held weakly, so the map
 * keeps neither alive. The field must exist while the map refreshes.
 */
#include "modules/zhandou/interface/minimap.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/sprite.h"
#include "enginewrap/display.h"
#include "ui/button.h"

namespace {

using namespace action;

constexpr Point kCorner{-6, -74};  // its upper right one, from that of the screen
constexpr double kRefresh = 0.1;   // seconds

}  // namespace

MiniMap::MiniMap(const Weak<Battlefield>& field, const std::function<void()>& switch_callback)
    : BaseCustomPane("zhandou", "fight_ditu"),
      field_(field),
      ground_(get<Node>("bg01")),
      hero_(get<Node>("role01")) {
  setAnchorCounts(true);
  setAnchor({1, 1});
  setPosition(kCorner + Point{display::width(), display::height()});
  get<Button>("anniu01")->setVisible(switch_callback != nullptr);
  if (switch_callback) get<Button>("anniu01")->AddListener(switch_callback);
  for (Character* monster : field->chars().GetCurrentMonsters())
    marks_.emplace_back(monster->weak(), addMark("ui_battle_role_bg02.png", monster->getPosition()));
  // Hidden first, because the switch then shows it and starts the refresh.
  setVisible(false);
  switch_mini_map();
}

void MiniMap::switch_mini_map() {
  setVisible(!isVisible());
  stopAllActions();
  if (!isVisible()) return;
  Update();
  runAction(forever(sequence({wait(kRefresh), call([this] { Update(); })})));
}

void MiniMap::AddTransport(Point place) {
  // This mark isn't in marks_, so Update() neither moves nor removes it.
  addMark("ui_battle_role_bg03.png", place)
      ->runAction(forever(sequence({scaleTo(0.5, 1.5F), scaleTo(0.5, 0.6F)})));
}

std::shared_ptr<Node> MiniMap::addMark(const char* frame, Point place) {
  auto mark = Sprite::create(frame);
  mark->setPosition(scale_location(place));
  ground_->addChild(mark);
  return mark;
}

void MiniMap::Update() {
  std::erase_if(marks_, [this](const auto& entry) {
    const auto& [monster, mark] = entry;
    // A monster may be disposed of while something still holds it, so both are tested.
    const bool isGone = !monster || monster->isDisposed();
    if (isGone) {
      mark->removeFromParent();
    } else {
      mark->setPosition(scale_location(monster->getPosition()));
    }
    return isGone;
  });
  hero_->setPosition(scale_location(field_->GetHero()->getPosition()));
}

Point MiniMap::scale_location(Point place) const {
  const Size map = field_->GetMapSize(), own = ground_->getContentSize();
  // With a map of 2000 by 500 and a picture of 200 by 50, (1000, 250) gives (100, 25). The height
  // is capped, so a jump above the map stays at the top edge.
  return {place.x * own.width / map.width, std::min(place.y / map.height, 1.0F) * own.height};
}
