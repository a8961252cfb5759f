/*
 * Keeps account of the sheets and skeletons in memory, with one Shelf for each kind. Between
 * LoadStart() and LoadEnd() names are only announced, so that ClearAllResource() can spare what
 * the next scene needs; LoadEnd() then loads the announced names one by one. AtOnce suspends this
 * for code that needs its pictures immediately. A Shelf fetches a name only if it isn't loaded
 * yet, and drops it only if it is.
 */
#include "proxy/resourceproxy.h"

#include <algorithm>
#include <utility>

#include "data/sheets.h"
#include "engine/spriteframes.h"
#include "enginewrap/device.h"
#include "native/skeleton.h"
#include "util/paths.h"
#include "zarn/log.h"

namespace {

// Pictures made while it lives have the colours that the resource of that name is worth. Only a phone is
// short of memory for all of them, and a large screen would show the difference.
struct Depth {
  // The depth is a setting shared by all textures, so it is set just around one load and goes back
  // to 32 bits afterwards.
  explicit Depth(const std::string& name) {
    const bool phone = device->platform == "android" || device->platform == "ios";
    textures->depth = phone && !data::rgba8888(name) ? Texture::Depth::bits16 : Texture::Depth::bits32;
  }
  ~Depth() { textures->depth = Texture::Depth::bits32; }
};

void loadSheet(const std::string& sheet) {
  vellog("loading resource: " + GetFullPlistPath(sheet));
  const Depth depth(sheet);
  spriteFrames->addSheet(GetFullPlistPath(sheet));
}

void freeSheet(const std::string& sheet) {
  vellog("un loading resource: " + GetFullPlistPath(sheet));
  spriteFrames->removeSheet(GetFullPlistPath(sheet));
}

void loadSkeleton(const std::string& name) {
  vellog("loading character: " + name);
  const Depth depth(name);
  skeletons->LoadArmatureRes(GetCharaterJsonPath(name), name);
}

// An unknown module has no sheets, which makes loading or unloading it do nothing.
std::vector<std::string> sheetsOf(const std::string& module) {
  const auto* row = data::cfg_res().find(module);
  return row ? row->sheets : std::vector<std::string>();
}

// Two digits at least: map "forest" and number 3 give "map/forest_03.plist".
std::string mapSheet(const std::string& map, int number) {
  return zarn::format("map/%s_%02d.plist", map, number);
}

}  // namespace

ResourceProxy::ResourceProxy()
    : sheets_{loadSheet, freeSheet}, skeletons_{loadSkeleton, [this](const auto& name) {
                                                  freeSkeleton(name);
                                                }} {
  // A skeleton that nobody asked for in advance is loaded the moment it is missed, even while
  // others are only being announced.
  skeletons->onMissing = [this](const std::string& name) {
    const AtOnce now;
    LoadCharacterResource(name);
    return true;
  };
}

// Remembers the former state instead of assuming it, so these can be nested: the inner one leaves
// direct loading on, and the outer one restores what was before.
ResourceProxy::AtOnce::AtOnce() : before_(std::exchange(resourceProxy->direct_, true)) {}
ResourceProxy::AtOnce::~AtOnce() { resourceProxy->direct_ = before_; }

// Forgets names left over from a load that was not carried to its end.
void ResourceProxy::LoadStart() {
  direct_ = false;
  sheets_.announced.clear();
  skeletons_.announced.clear();
}

// Loads one resource at most in each call, skeletons before sheets, and is true once nothing is
// left. Call it until then.
bool ResourceProxy::LoadEnd() {
  direct_ = true;
  return !skeletons_.loadAnnounced() && !sheets_.loadAnnounced();
}

void ResourceProxy::LoadResourceByModule(const std::string& module) {
  for (const auto& sheet : sheetsOf(module)) LoadPlist(sheet);
}

void ResourceProxy::UnloadResourceByModule(const std::string& module) {
  for (const auto& sheet : sheetsOf(module)) sheets_.free(sheet);
}

// The sheets are numbered from 1: a count of 3 loads _01, _02 and _03.
void ResourceProxy::LoadMapResource(const std::string& map, int count) {
  for (int i = 1; i <= count; ++i) LoadPlist(mapSheet(map, i));
}

void ResourceProxy::UnloadMapResource(const std::string& map, int count) {
  for (int i = 1; i <= count; ++i) sheets_.free(mapSheet(map, i));
}

void ResourceProxy::LoadChildCharacterResource(const std::string& name, const std::string& child) {
  // A skeleton has one child name at a time; asking again, even with another child, does nothing
  // until the first is unloaded.
  if (children_.emplace(name, child).second) skeletons->LoadArmatureRes(GetCharaterJsonPath(name), child);
}

void ResourceProxy::UnLoadChildCharacterResource(const std::string& name) {
  // The child stays as long as the skeleton itself is loaded. freeSkeleton() gets past this
  // because Shelf::free() takes the name out of `loaded` before it calls drop().
  if (skeletons_.loaded.contains(name)) return;
  if (const auto child = children_.extract(name))
    skeletons->RemoveArmatureRes(GetCharaterJsonPath(name), child.mapped());
}

void ResourceProxy::freeSkeleton(const std::string& name) {
  vellog("unloading character: " + name);
  skeletons->RemoveArmatureRes(GetCharaterJsonPath(name), name);
  UnLoadChildCharacterResource(name);
}

// Has to come before LoadEnd(), which removes names from the announced lists as it goes: what is
// announced and already in memory is kept and needn't be loaded again.
void ResourceProxy::ClearAllResource() {
  if (subCopy_) return;
  sheets_.freeAllBut(sheets_.announced);
  skeletons_.freeAllBut(skeletons_.announced);
  textures->dropUnused();  // pictures without a sheet
}

// Announcing keeps the order and skips duplicates. `loads` counts real fetches, so a name that is
// already loaded doesn't raise it.
void ResourceProxy::Shelf::load(const std::string& name, bool now) {
  if (!now) {
    if (std::ranges::find(announced, name) == announced.end()) announced.push_back(name);
  } else if (loaded.insert(name).second) {
    ++loads[name];
    fetch(name);
  }
}

void ResourceProxy::Shelf::free(const std::string& name) {
  if (loaded.erase(name)) drop(name);
}

bool ResourceProxy::Shelf::loadAnnounced() {
  if (announced.empty()) return false;
  // Copied, because erasing the first element destroys the string it came from.
  const std::string name = announced.front();
  announced.erase(announced.begin());
  textures->prepares = true;  // so that the new scene's first frame needn't wait for all of them
  load(name, true);
  textures->prepares = false;
  return true;
}

void ResourceProxy::Shelf::freeAllBut(const std::vector<std::string>& kept) {
  // Walks over a copy, since free() erases from `loaded` during the loop.
  for (const auto& name : std::set(loaded)) {
    if (std::ranges::find(kept, name) == kept.end()) free(name);
  }
}
