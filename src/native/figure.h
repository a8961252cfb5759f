#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/node.h"
#include "native/skeleton.h"

class Fighter;
class PowerHero;

// A thing that moves by its skeleton: a character, what it throws, an effect, a building. Its position is
// that of its feet; it turns round by its horizontal scale. It plays while it is on the running scene.
class Figure : public Node {
 public:
  // Named after its skeleton. It begins with the animation of its own name, else with "idle".
  Figure(const std::string& name, SkeletonPtr skeleton);
  ~Figure() override;

  void playAnimationWithStr(const std::string& animation);                    // from its start
  const std::string& getMovementID() const { return movement_; }              // the name of the animation
  int getCurrentFrame() const { return static_cast<int>(time_ * 60 + 0.5); }  // of the animation, 60 a second
  void changeAnimationStateOfPlay(bool plays) { plays_ = plays; }
  void setCharacterKeepFrame(double seconds) { kept_ = seconds; }  // shows the present frame for that long
  void hideWarnings() { warns_ = false; }  // for a figure whose attacks the player doesn't have to dodge
  void flash();                            // the body is white for a moment, as after a blow
  void setTestanimationscale(int percent) { pace_ = percent / 100.0; }

  // Where it looks: 1 to the right, -1 to the left. A scale set from outside counts as well.
  int getDirectionX() const { return (getScaleX() < 0 ? -1 : 1) * drawnFacing_; }
  void flipSpriteForVelocity(Point direction);  // upwards and downwards change nothing
  void setTextureFlipX(int facing) { drawnFacing_ = facing < 0 ? -1 : 1; }  // as drawn; the file tells it too

  // Dressing up: another picture in the place of one of the skeleton's, or of a bone's part number `id`.
  // False when no frame has that name.
  bool replaceTexture(const std::string& picture, const std::string& frame);
  bool setDisplay(const std::string& bone, const std::string& frame, int id);

  // Puts a crown on its head, if it has one.
  void crown(const std::string& frame) { crown_ = spriteFrames->check(frame); }

  void setArmaturePosition(Point offset) { offset_ = offset; }  // of the picture from the node, to shake it

 protected:
  friend class Figures;

  // Cheaper than a dynamic cast, for the passes over all figures.
  virtual Fighter* asFighter() { return nullptr; }
  virtual PowerHero* asHero() { return nullptr; }

  virtual void step(double seconds);
  virtual void onFrameEvent(const Skeleton::Event&) {}
  virtual void onAnimationEnd();  // once for every animation played, even if it goes on in a loop
  virtual bool loops() const { return animation_->loop; }

  const Skeleton& skeleton() const { return *skeleton_; }
  const Skeleton::Animation& animation() const { return *animation_; }
  double animationTime() const { return time_; }
  int animationNumber() const { return played_; }  // grows with every one played
  bool isPlaying() const { return plays_; }
  bool hasAnimationEnded() const { return ended_; }
  void tellEndAgain() { ended_ = false; }

  void onEnter() override;
  void onExit() override;
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  Skeleton::Pose pose() const;
  void drawBody(Renderer& renderer, const Transform& feet) const;
  void drawLayers(Renderer& renderer, const Transform& feet, bool behind) const;
  void drawPart(Renderer& renderer, const SpriteFrame& frame, Point middle, const Transform& place,
                float opacity) const;

  SkeletonPtr skeleton_;
  std::vector<SpriteFramePtr> frames_;  // of the parts, as dressed up
  SpriteFramePtr crown_;
  std::string movement_;
  const Skeleton::Animation* animation_ = nullptr;
  Skeleton::Pose before_;  // where the last animation was left
  double time_ = 0, kept_ = 0, pace_ = 1;
  double flashed_ = 1;  // seconds ago
  std::size_t nextEvent_ = 0;
  int played_ = 0;  // animations so far
  int drawnFacing_;
  bool plays_ = true, ended_ = false, warns_ = true;
  Point offset_;
};
