/*
 * Draws figures made of bones and parts, and measures what such a drawing fills. A pose is first
 * turned into one matrix per visible bone, and then the parts are drawn back to front, each under
 * the matrix of its bone. The views of a whole figure or a face measure first by drawing on a
 * recording surface, then scale that box into the frame and draw again. The single parts of a
 * sheet skip the pose and are drawn around their own joint.
 */
#include "figureart.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "cast.h"

namespace {

// Parts that never bear a body lying on the ground.
constexpr std::string_view kCarried[] = {"cape", "hair", "head_b", "load", "shield", "weapon", "wing"};

// Where every bone is in a pose, in units of the drawings with y down; without those that the pose hides.
std::map<std::string, cairo_matrix_t> stand(const Figure& figure, const std::string& pose) {
  std::map<std::string, cairo_matrix_t> places;
  // A pose that the figure does not have gives an empty object, so that all bones keep their
  // resting places.
  const Json turns = figure.poses.value(pose, Json::object());
  for (const Bone& bone : figure.bones) {
    cairo_matrix_t m;
    cairo_matrix_init_identity(&m);
    const Json turn = turns.value(bone.name, Json::array({0, 0, 0}));
    // The sixth number 0 hides the bone, which then gets no place. The bones that hang from it
    // must be hidden too, since places.at throws without the parent.
    if (turn.size() > 5 && turn[5] == 0) continue;
    if (!bone.parent.empty()) m = places.at(bone.parent);
    // Bones count y upwards and cairo downwards, hence the minus signs: y 10 with a shift of 5
    // moves by -15. The shift comes before the turn and so follows the parent's axes, while the
    // scale follows the bone's own and passes on to its children.
    cairo_matrix_translate(&m, bone.x + turn[0].get<double>(), -bone.y - turn[1].get<double>());
    cairo_matrix_rotate(&m, turn[2].get<double>() * M_PI / 180);
    if (turn.size() > 3) cairo_matrix_scale(&m, turn[3], turn[4]);
    places[bone.name] = m;
  }
  return places;
}

// In units of the drawings, looking right.
void sketch(cairo_t* c, const Figure& figure, const Part& part, const Studio& studio, double outline) {
  cairo_save(c);
  cairo_scale(c, part.scale, part.scale);
  // An ink that names a figure of the cast brings all of that figure's inks; another text only
  // replaces "light".
  const bool borrows = studio.cast->knows(part.ink);
  Inks inks = borrows ? studio.cast->find(part.ink).inks : figure.inks;
  if (!borrows && !part.ink.empty()) inks["light"] = part.ink;
  // A name that nearSide changes belongs to the far side and takes the shaded palette. The outline
  // is divided by the scale set above, so that a part of scale 2 does not get a line twice as
  // thick.
  studio.drawings.draw(c, part.drawing, nearSide(part.name) == part.name ? studio.palette : studio.shaded,
                       inks, outline / part.scale, part.variant);
  cairo_restore(c);
}

// What a view shows of a figure.
struct Crop {
  double side;       // of the square around a face; 0 shows the whole figure
  double above;      // of it, over the neck
  bool armed;        // with what is held in the hand
  double share = 1;  // of the frame that it fills
};

Crop cropOf(const std::string& view) {
  if (view == "whole") return {.side = 0, .above = 0, .armed = true, .share = 0.96};
  if (view == "bust") return {.side = 96, .above = 70, .armed = true};
  if (view == "head") return {.side = 76, .above = 64, .armed = false};
  throw std::runtime_error("no view named " + view);
}

// The figure in a pose.
class Portrait {
 public:
  Portrait(const Studio& studio, const Figure& figure, const std::string& pose, const Crop& crop)
      : studio_(studio), figure_(figure), places_(stand(figure, pose)), crop_(crop) {}

  // An empty onlyBone draws all bones. Parts on a bone without a place are left out.
  void draw(cairo_t* c, double outline, const std::string& onlyBone = "") const {
    for (const Part& part : figure_.parts) {
      if (!places_.contains(part.bone) || (!onlyBone.empty() && part.bone != onlyBone)) continue;
      if (!crop_.armed && part.name == "weapon") continue;
      cairo_save(c);
      cairo_transform(c, &places_.at(part.bone));
      sketch(c, figure_, part, studio_, outline);
      cairo_restore(c);
    }
  }

  cairo_rectangle_t box() const {
    const cairo_rectangle_t head = places_.contains("head") ? roomOf("head") : cairo_rectangle_t{};
    // A figure without a head, or with one at most 10 units wide, is shown whole even when a face
    // was asked for.
    if (crop_.side == 0 || head.width <= 10) return roomOf("");
    if (places_.contains("chest")) {  // people have their face in the same place, whatever they wear on it
      const cairo_matrix_t& neck = places_.at("head");
      // For a bust the square runs from 70 above the neck to 26 below it, and is 96 wide.
      return {neck.x0 + 2 - crop_.side / 2, neck.y0 - crop_.above, crop_.side, crop_.side};
    }
    // Other heads are framed by their ink. In the view "head" the side is at least 76 * 0.76 =
    // 57.76, and a head 60 wide gets 63.6.
    const double side = std::max(crop_.side * 0.76, std::max(head.width, head.height) * 1.06);
    return {head.x + (head.width - side) / 2, head.y + (head.height - side) / 2, side, side};
  }

 private:
  cairo_rectangle_t roomOf(const std::string& bone) const {
    return inkOf([&](cairo_t* c) { draw(c, 0, bone); });
  }

  // Only references: the studio and the figure must outlive the portrait.
  const Studio& studio_;
  const Figure& figure_;
  const std::map<std::string, cairo_matrix_t> places_;
  const Crop crop_;
};

// The pose of the first key of "idle", or else of the first animation. The figure needs at least
// one animation with a key.
std::string firstPose(const Figure& figure) {
  const std::string animation = figure.animations.contains("idle") ? "idle" : figure.animations.begin().key();
  return figure.animations.at(animation)["keys"][0][1];
}

}  // namespace

void portray(cairo_t* c, const Studio& studio, const Figure& figure, const std::string& view,
             const std::string& pose, double w, double h) {
  const Crop crop = cropOf(view);
  const Portrait portrait(studio, figure, pose.empty() ? firstPose(figure) : pose, crop);
  const cairo_rectangle_t box = portrait.box();
  const double grow = std::min(w / box.width, h / box.height) * crop.share;
  cairo_save(c);
  cairo_translate(c, w / 2, h / 2);
  cairo_scale(c, grow, grow);
  // Cairo applies these steps to the drawing from the last to the first: the middle of the box
  // goes to the origin, is scaled there, and then moves to the middle of the frame.
  cairo_translate(c, -box.x - box.width / 2, -box.y - box.height / 2);
  // The line grows more slowly than the figure: at grow 4 it is 0.6 units, which makes 2.4 points
  // instead of 4.8.
  portrait.draw(c, std::clamp(1.2 / std::sqrt(grow), 0.5, 2.0));
  cairo_restore(c);
}

// The scale stays on c afterwards, so a caller that goes on drawing has to save and restore it.
void drawPart(cairo_t* c, const Studio& studio, const Figure& figure, const Part& part) {
  cairo_scale(c, (figure.facesRight ? 1 : -1) * figure.size, figure.size);
  const double outline = 1.2 / std::pow(std::max(1.0, figure.size), 0.5);
  sketch(c, figure, part, studio, outline);
}

cairo_rectangle_t inkOf(const std::function<void(cairo_t*)>& draw) {
  // Without extents the recording surface has no bounds, so that ink left of or above the origin
  // counts too.
  cairo_surface_t* nowhere = cairo_recording_surface_create(CAIRO_CONTENT_COLOR_ALPHA, nullptr);
  cairo_t* trial = cairo_create(nowhere);
  draw(trial);
  cairo_rectangle_t box;
  cairo_recording_surface_ink_extents(nowhere, &box.x, &box.y, &box.width, &box.height);
  cairo_destroy(trial);
  cairo_surface_destroy(nowhere);
  return box;
}

double depthOf(const Figure& figure, const std::string& pose, const Studio& studio) {
  const auto places = stand(figure, pose);
  const cairo_rectangle_t ink = inkOf([&](cairo_t* c) {
    for (const Part& part : figure.parts) {
      if (std::ranges::count(kCarried, part.name) > 0 || !places.contains(part.bone)) continue;
      // This replaces the matrix instead of adding to it, as the places already contain those of
      // the parents.
      cairo_set_matrix(c, &places.at(part.bone));
      sketch(c, figure, part, studio, 0);
    }
  });
  // With y down and the ground at 0, the lower edge of the ink is the depth: a top at -30 and a
  // height of 42 give 12.
  return ink.y + ink.height;
}
