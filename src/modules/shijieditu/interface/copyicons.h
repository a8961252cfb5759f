#pragma once

#include <map>
#include <vector>

#include "engine/sprite.h"

// The copies that the player has reached, as icons with their stars and the dotted routes between them. The
// normal copies form one view and all others a second.
class CopyIcons : public Node {
 public:
  explicit CopyIcons(int lastNormal);

  void showView(bool elite);
  void refreshCooldown();  // of the reward copies, once a second while it runs

  std::shared_ptr<Sprite> icon(int copy) const;  // null when it is not drawn

  // The copy at this place of the visible view; 0 for none. For a tap the area of a normal copy is larger
  // than its icon.
  int pressedAt(Point place) const { return copyAt(place, 1); }
  int tappedAt(Point place) const;
  static void press(Sprite& icon);
  void release(Sprite& icon) const;

 private:
  struct Cooldown {
    std::shared_ptr<Node> badge, glow;
  };

  void addCopy(Node& view, int copy, int cameFrom);
  void addCooldown(Point place);
  void showBadges();
  int copyAt(Point place, float reach) const;

  const std::shared_ptr<Node> normal_ = Node::create(), elite_ = Node::create();
  std::map<int, std::shared_ptr<Sprite>> icons_;
  Weak<Sprite> next_;                          // the copy to win next; it beats
  std::vector<int> normalOrder_, eliteOrder_;  // in which taps are tested
  std::vector<Cooldown> cooldowns_;
};
