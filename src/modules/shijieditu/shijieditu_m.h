#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "zarn/model.h"

// Where the copies lie on the world map, and what the map remembers while the player is in a battle.
class WorldmapModel : public BaseModel {
 public:
  // In points of this screen, from the left edge of chapter 1. A copy without a record lies at 0, 0.
  static Point GetPosition(int copy);
  static std::vector<Point> GetPath(int copy);  // the dots of the way to the next copy

  static int GetMapPages();
  static std::optional<int> GetScreenOfCopyId(int copy);  // its chapter; nothing for a copy off the map
  static std::string GetMapIcon(int copy);
  static std::string GetCopyIcon(int copy);  // its emblem in the copy window

  // The copy that was tapped last, 0 for none, and the stars that its chapter had then.
  struct Playing {
    int copy = 0, stars = 0;
  };
  const Playing& GetPlayingCopy() const { return playing_; }
  void SetPlayingCopy(int copy = 0);

  bool GetNewCopyOpen() const { return newCopyOpen_; }  // the last win was at the end of the route
  void SetNewCopyOpen(bool open) { newCopyOpen_ = open; }

  bool IsEliteView() const { return eliteView_; }
  void SetEliteView(bool elite) { eliteView_ = elite; }

  void clear() override;

 private:
  Playing playing_;
  bool newCopyOpen_ = false, eliteView_ = false;
};

inline constexpr The<WorldmapModel> worldmapModel;
