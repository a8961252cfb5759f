#pragma once

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/geometry.h"
#include "engine/spriteframes.h"
#include "engine/the.h"

// What figures of one name are made of and how they move. Points count from the feet, y upwards, times in
// seconds. art/README.md describes the file.
struct Skeleton {
  static constexpr std::size_t mostBones = 32;

  struct Bone {
    std::string name;
    int parent = -1;  // stands before it in the list
    Point joint;      // from the parent's
  };

  struct Part {
    std::string picture;  // its name in the file, by which it can be replaced
    int bone = 0;
    Point middle;  // from the bone's joint
    SpriteFramePtr frame;
  };

  struct Crown {
    int bone = -1;  // none: the figure has no head for one
    Point foot;     // from the bone's joint
    float size = 1;
  };

  // How a bone is moved from its place: shifted, turned clockwise in degrees, scaled, faded.
  struct Turn {
    float x = 0, y = 0, degrees = 0, scaleX = 1, scaleY = 1, opacity = 1;
  };
  using Pose = std::vector<Turn>;  // one for each bone

  struct Key {
    double time = 0;
    int pose = 0;
  };

  struct Event {
    double time = 0;
    std::string name, value;  // the name in lower case
  };

  struct Span {
    double from = 0, to = -1;
    bool holds(double time) const { return time >= from && time <= to; }
  };

  struct Box {
    Span when;
    Rect where;
  };

  // A picture that belongs to one animation and to no bone: a slash, a spark, a flame. It is seen from its
  // first key to its last.
  struct Layer {
    struct Key {
      double time = 0;
      Turn turn;  // from the feet
    };
    SpriteFramePtr frame;
    Point middle;
    bool behind = false;  // the body
    bool warns = false;   // of a blow to come
    std::vector<Key> keys;
  };

  struct Animation {
    double length = 0.5;
    bool loop = false;
    std::string next;  // the animation that follows by itself
    std::vector<Key> keys;
    std::vector<Event> events;
    std::vector<Layer> layers;  // back to front
    Box attack;                 // its blow
    Box hurt;                   // takes blows in the place of the whole body
    Span follow;                // when the next attack of a chain may start
  };

  bool has(const std::string& animation) const { return animations.contains(animation); }
  // One that the figure lacks is half a second of standing about, so that whoever waits for its end gets it.
  const Animation& get(const std::string& animation) const;

  Size size{100, 130};  // of the box that blows meet
  int faces = 1;        // as drawn: 1 to the right, -1 to the left
  std::vector<Bone> bones;
  std::vector<Part> parts;  // back to front
  Crown crown;
  std::vector<Pose> poses;
  std::unordered_map<std::string, Animation> animations;
  Animation lacking;
};
using SkeletonPtr = std::shared_ptr<const Skeleton>;

// The loaded skeletons by name. Figures keep theirs, whatever is removed here.
class Skeletons {
 public:
  // Loads NAME.json and its sheet NAME.plist from the folder. A folder may hold several skeletons, or a sheet
  // alone, whose frames dress up others.
  void LoadArmatureRes(const std::string& folder, const std::string& name);
  void RemoveArmatureRes(const std::string& folder, const std::string& name);

  SkeletonPtr find(const std::string& name);         // null when there is none
  SkeletonPtr characterOf(const std::string& name);  // never null: a stranger stands in

  // Gets the name of a skeleton that isn't loaded; true when it has seen to it.
  std::function<bool(const std::string& name)> onMissing;

 private:
  std::unordered_map<std::string, SkeletonPtr> skeletons_;
};

inline constexpr The<Skeletons> skeletons;
