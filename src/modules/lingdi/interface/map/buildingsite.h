#pragma once

#include "engine/sprite.h"
#include "modules/lingdi/shared/buildings.h"
#include "native/armature.h"

// A building on the map with all that belongs to it: its name and level, the bar of its upgrade, a mine's
// bubble, and the empty plot that lies there until the building opens.
class BuildingSite {
 public:
  // Of the map, from back to front. On each, what belongs to a building is named by its key.
  struct Layers {
    std::shared_ptr<Node> buildings, badges, bars;
  };

  BuildingSite(Manor building, const Layers& layers);

  Manor building() const { return building_; }
  const Weak<EffectFigure>& figure() const { return figure_; }
  const Weak<Node>& progress() const { return progress_; }
  bool contains(Point screen) const;  // whatever the figure's scale is at the moment

  void setRevealed(bool revealed);
  void refreshTimers(bool hasPopup);  // what changes by the second
  void refreshLooks();                // what changes with a push; a new level is celebrated

  // Feedback for a finger.
  void press();
  void select();  // bounces, and pulses until deselect()
  void deselect();

  void playCollect();  // while the mine still holds its store
  void playUnlock(std::function<void()> done);

 private:
  void refreshBadge();
  void playEffect(const std::string& name, float scale, std::function<void()> done = {});

  Manor building_;
  Rect area_;  // on the map
  int celebratedLevel_;
  Weak<Node> overlay_, plot_, badge_, progress_, bubble_;
  Weak<EffectFigure> figure_;
};
