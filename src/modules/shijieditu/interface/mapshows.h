#pragma once

#include "engine/sprite.h"

// Effects that point the player to one copy of the world map.

// Announces the copy that a first win has opened, breaks its lock, and then marks it. It lies in the map.
class UnlockShow : public Node {
 public:
  UnlockShow(int copy, const std::shared_ptr<Sprite>& icon, Node& screen);

  bool isPlaying() const { return playing_; }
  void dismiss();

 private:
  void breakLock();
  void mark();

  const int copy_;
  const Weak<Sprite> icon_;
  Weak<Node> banner_;
  bool playing_ = true;
};

void flyStar(Node& screen, Point from, Point to);
void markTaskCopy(Node& map, const Sprite& icon);
