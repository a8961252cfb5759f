/*
 * Looks up where copies lie on the map and which pictures they have, and keeps the last tapped
 * copy, the new-copy flag and the chosen view. Positions and path dots are stored in design
 * coordinates and scaled to the current screen on the way out. A copy without a record gives an
 * empty point or path instead of failing.
 */
#include "modules/shijieditu/shijieditu_m.h"

#include "data/world_map.h"
#include "enginewrap/display.h"
#include "modules/fuben/fuben_m.h"

namespace {

// Each axis has its own factor: with 1.5 across and 1.25 down, 100, 200 becomes 150, 250.
Point onThisScreen(Point design) {
  return {design.x * display::fix_x_scale(), design.y * display::fix_y_scale()};
}

// The pictures of a copy on the map and in its window.
data::BossIconRow iconsOf(int copy) {
  static constexpr const char* kElite[][2] = {
      {"ui_checkpoint_tittleicon21.png", "worldmap_icon_advanced.png"},
      {"ui_checkpoint_tittleicon19.png", "worldmap_icon_advanced_2.png"},
      {"ui_checkpoint_tittleicon20.png", "worldmap_icon_advanced_3.png"}};
  switch (CopyModel::GetCopyType(copy)) {
    case TYPE_MAP_ADVANCED: {
      // The pictures repeat every three copies: ids ending in 001, 002 and 003 take rows 0, 1 and
      // 2, and 004 takes row 0 again.
      const auto [emblem, icon] = kElite[(copy % 1000 - 1) % std::ssize(kElite)];
      return {.copyicon = emblem, .mapicon = icon};
    }
    case TYPE_MAP_DEVIL:
      return {.copyicon = "ui_checkpoint_tittleicon18.png", .mapicon = "worldmap_icon_devil.png"};
    case TYPE_MAP_REWARD:
      return {.copyicon = "ui_checkpoint_tittleicon22.png", .mapicon = "worldmap_icon_reward.png"};
    default:
      const auto* record = data::world_map().find(copy);
      // A missing map record and a boss type without icons both end at the normal pictures.
      if (const auto* boss = record ? data::bossicon().find(record->bossType) : nullptr) return *boss;
      return {.copyicon = "ui_checkpoint_tittleicon.png", .mapicon = "worldmap_icon_normal.png"};
  }
}

}  // namespace

Point WorldmapModel::GetPosition(int copy) {
  const auto* record = data::world_map().find(copy);
  return record ? onThisScreen(record->position) : Point();
}

std::vector<Point> WorldmapModel::GetPath(int copy) {
  std::vector<Point> dots;
  if (const auto* record = data::world_map().find(copy))
    for (const Point dot : record->pathSpot) dots.push_back(onThisScreen(dot));
  return dots;
}

int WorldmapModel::GetMapPages() { return static_cast<int>(data::chapter().size()); }

std::optional<int> WorldmapModel::GetScreenOfCopyId(int copy) {
  return data::world_map().find(copy) ? CopyModel::GetChapterByCopyId(copy) : std::nullopt;
}

std::string WorldmapModel::GetMapIcon(int copy) { return iconsOf(copy).mapicon; }
std::string WorldmapModel::GetCopyIcon(int copy) { return iconsOf(copy).copyicon; }

void WorldmapModel::SetPlayingCopy(int copy) {
  const auto chapter = CopyModel::GetChapterByCopyId(copy);
  // The stars are a snapshot that later wins do not change. A copy without a chapter is stored
  // with 0 stars.
  playing_ = {copy, chapter ? copyModel->GetChapterCopyStar(*chapter) : 0};
}

void WorldmapModel::clear() {
  playing_ = {};
  newCopyOpen_ = eliteView_ = false;
}
