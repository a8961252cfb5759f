#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/node.h"

// What a line of the world is made of, as bits of a body's mask.
enum FilterCategory {
  kWallFilterCas = 1,      // solid from every side
  kPlatformFilterCas = 2,  // carries what falls onto it, lets everything else through
  kHalfWallFilterCas = 4,  // a side or a ceiling for figures, nothing for what flies
  kBorderFilterCas = 8,    // the two ends of the stretch on which a fight is held
};

// 150 units of 12 points. With this unit a launched enemy stays within a hero's leap, and a thrown bomb lands
// where monsters aim.
inline constexpr float kGravity = 150 * 12;

enum class BodyKind { player = 0, enemy = 1, flyProp = 2 };

// The points of an outline text, in the order written; what can't be read ends it.
std::vector<Point> readOutline(std::string_view text);

// The body that moves a node: its speed, its weight and what it meets. Figures never push each other. The
// node's position is the place of its feet; setting it moves the body.
class PowerMoveNode {
 public:
  // Points a second. What walks is given its speed every frame: the ground stops whatever slides.
  void setMoveNodeSpeed(Point speed) {
    speed_ = speed;
    if (speed.y > 0) contacts_ = 0;
  }
  Point getMoveNodeSpeed() const { return speed_; }
  void moveNodeWithSpeed(Point speed) { push_ = speed; }                  // on top of the speed, for one step
  void slide(Point speed, double seconds) { slide_ = {speed, seconds}; }  // the same for that long

  int getContactNum() const { return contacts_; }  // above 0: standing on something
  void setLastSpeedY(float speed) { lastSpeedY_ = speed; }
  float getLastSpeedY() const { return lastSpeedY_; }
  void setGravityScale(float scale) { gravityScale_ = scale; }
  float getGravityScale() const { return gravityScale_; }
  void setMoveBodyPhysicsActive(bool active) { active_ = active; }
  void setFilterMas(int mask) { mask_ = mask; }
  void removeFilterMas(int category) { mask_ &= ~category; }
  int getFilterMas() const { return mask_; }
  // One that isn't fixed is carried by bricks, but passes through them. Fixed again, it is put beside those
  // that it is in. This isn't part of the mask, which attacks save and restore.
  void setFixed(bool fixed) { fixed_ = fixed; }
  static int filterFor(BodyKind kind);

 private:
  friend class PowerBoxWorld;

  Weak<Node> node_;
  Point speed_, push_;
  struct {
    Point speed;
    double seconds = 0;
  } slide_;
  float gravityScale_ = 1, lastSpeedY_ = 0;
  int mask_ = 0, contacts_ = 0;
  bool active_ = true, fixed_ = true, wasFixed_ = true;
};

// The ground, walls and platforms of a battle, and everything that moves between them. Every battle has its
// own. It is a node: it steps while it is on the running scene, and can draw its lines for developers.
class PowerBoxWorld : public Node {
 public:
  using Fixture = int;  // above 0

  ~PowerBoxWorld() override;

  // The body moves the node for as long as somebody keeps it, usually the node itself.
  std::shared_ptr<PowerMoveNode> bindNodeWithBody(const std::shared_ptr<Node>& node, BodyKind kind);

  // Outlines are open lines of points, written "{x,y}*{x,y}"; one more asterisk and blanks do no harm.
  void createWalls(std::string_view outline) { createWalls(readOutline(outline)); }
  void createPlatforms(std::string_view outline) { createPlatforms(readOutline(outline)); }
  void createSpecialWall(std::string_view outline) { createSpecialWall(readOutline(outline)); }
  Fixture createBrick(std::string_view outline) { return createBrick(readOutline(outline)); }
  void createWalls(const std::vector<Point>& outline) { add(outline, kWallFilterCas); }
  void createPlatforms(const std::vector<Point>& outline) { add(outline, kPlatformFilterCas); }
  void createSpecialWall(const std::vector<Point>& outline) { add(outline, kHalfWallFilterCas); }
  Fixture createBrick(const std::vector<Point>& outline);
  void removeFixture(Fixture fixture);

  // Keeps in whoever is between the two, or comes between them later, half a figure from either.
  void setBorder(Point left, Point right);

  bool getIsDrawDebug() const { return debug_; }
  void setIsDrawDebug(bool on) { debug_ = on; }

  void step(double seconds);

  // Where a body comes to stand that walks so far from there: not in a wall, not behind one, not in a hill.
  Point walked(const PowerMoveNode& body, Point from, float by) const;

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;
  void onEnter() override;
  void onExit() override;

 private:
  struct Line {
    Fixture fixture;
    Point from, to;  // from left to right
    int category;
    bool steep() const;
    float nearest(float x) const { return std::clamp(x, from.x, to.x); }
    float heightAt(float x) const;
  };

  Fixture add(const std::vector<Point>& points, int category);
  void move(PowerMoveNode& body, Node& node, float seconds) const;
  void leaveBricks(Node& node) const;
  bool ignores(const PowerMoveNode& body, const Line& line) const;
  Point stopAtWalls(const PowerMoveNode& body, Point from, Point to) const;
  Point stopAtBorder(const PowerMoveNode& body, Point from, Point to) const;
  std::optional<float> floorOnWay(int mask, Point from, Point to, float ledge) const;
  std::optional<float> ceilingOnWay(const PowerMoveNode& body, Point from, Point to) const;

  std::vector<Line> lines_;
  std::map<Fixture, Rect> bricks_;
  std::vector<std::weak_ptr<PowerMoveNode>> bodies_;
  Fixture lastFixture_ = 0;
  struct {
    float left = -500, right = 9000;
  } border_;
  bool debug_ = false;
};
