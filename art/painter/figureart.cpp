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
  const Json turns = figure.poses.value(pose, Json::object());
  for (const Bone& bone : figure.bones) {
    cairo_matrix_t m;
    cairo_matrix_init_identity(&m);
    const Json turn = turns.value(bone.name, Json::array({0, 0, 0}));
    if (turn.size() > 5 && turn[5] == 0) continue;
    if (!bone.parent.empty()) m = places.at(bone.parent);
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
  const bool borrows = studio.cast->knows(part.ink);
  Inks inks = borrows ? studio.cast->find(part.ink).inks : figure.inks;
  if (!borrows && !part.ink.empty()) inks["light"] = part.ink;
  studio.drawings.draw(c, part.drawing, nearSide(part.name) == part.name ? studio.palette : studio.shaded,
                       inks, outline / part.scale, part.variant);
  cairo_restore(c);
}

}  // namespace

void portray(cairo_t* c, const Studio& studio, const Figure& figure, const std::string& view,
             const std::string& pose, double w, double h) {
  const std::string first = figure.animations.at(
      figure.animations.contains("idle") ? "idle" : figure.animations.begin().key())["keys"][0][1];
  const auto places = stand(figure, pose.empty() ? first : pose);
  auto draw = [&](cairo_t* to, const std::string& only, double outline) {
    for (const Part& part : figure.parts) {
      if (!places.contains(part.bone) || (!only.empty() && part.bone != only)) continue;
      if (view == "head" && part.name == "weapon") continue;
      cairo_save(to);
      cairo_transform(to, &places.at(part.bone));
      sketch(to, figure, part, studio, outline);
      cairo_restore(to);
    }
  };
  auto room = [&](const std::string& only) { return inkOf([&](cairo_t* to) { draw(to, only, 0); }); };
  cairo_rectangle_t box = room("");
  const cairo_rectangle_t head = places.contains("head") ? room("head") : cairo_rectangle_t{};
  if (view != "whole" && head.width > 10) {
    const double size = view == "head" ? 76 : 96;
    if (places.contains(
            "chest")) {  // people have their face always in the same place, whatever they wear on their head
      const cairo_matrix_t& neck = places.at("head");
      box = {neck.x0 + 2 - size / 2, neck.y0 - (view == "head" ? 64 : 70), size, size};
    } else {
      const double all = std::max(size * 0.76, std::max(head.width, head.height) * 1.06);
      box = {head.x + (head.width - all) / 2, head.y + (head.height - all) / 2, all, all};
    }
  }
  const double grow = std::min(w / box.width, h / box.height) * (view == "whole" ? 0.96 : 1);
  const double x = box.x + box.width / 2, y = box.y + box.height / 2;
  cairo_save(c);
  cairo_translate(c, w / 2, h / 2);
  cairo_scale(c, grow, grow);
  cairo_translate(c, -x, -y);
  draw(c, "", std::clamp(1.2 / std::sqrt(grow), 0.5, 2.0));
  cairo_restore(c);
}

void drawPart(cairo_t* c, const Studio& studio, const Figure& figure, const Part& part) {
  cairo_scale(c, (figure.facesRight ? 1 : -1) * figure.size, figure.size);
  const double outline = 1.2 / std::pow(std::max(1.0, figure.size), 0.5);
  sketch(c, figure, part, studio, outline);
}

cairo_rectangle_t inkOf(const std::function<void(cairo_t*)>& draw) {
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
      cairo_set_matrix(c, &places.at(part.bone));
      sketch(c, figure, part, studio, 0);
    }
  });
  return ink.y + ink.height;
}
