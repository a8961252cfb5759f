#include "engine/spriteframes.h"

#include <cstdio>
#include <pugixml.hpp>
#include <utility>

#include "engine/files.h"
#include "engine/log.h"

namespace {

// A property list keeps its entries as <key>name</key><value>...</value>.
pugi::xml_node value(pugi::xml_node dict, const char* key) {
  for (const auto entry : dict.children("key")) {
    if (std::string_view(entry.child_value()) == key) return entry.next_sibling();
  }
  return {};
}

Point pair(pugi::xml_node text) {
  Point p;
  std::sscanf(text.child_value(), " { %f , %f }", &p.x, &p.y);
  return p;
}

Rect rect(pugi::xml_node text) {
  Rect r;
  std::sscanf(text.child_value(), " { { %f , %f } , { %f , %f } }", &r.x, &r.y, &r.width, &r.height);
  return r;
}

using Entry = std::pair<std::string, pugi::xml_node>;

std::vector<Entry> entries(const std::string& file, pugi::xml_document& document) {
  const auto bytes = files->read(file);
  const bool good = bytes && document.load_buffer(bytes->data(), bytes->size());
  std::vector<Entry> found;
  for (const auto key : value(document.child("plist").child("dict"), "frames").children("key")) {
    found.emplace_back(key.child_value(), key.next_sibling());
  }
  if (!good || found.empty()) logLine("no good sheet: " + file);
  return found;
}

}  // namespace

Picture SpriteFrame::picture() const {
  const Size lying = part.size(), sheet = texture->size();
  const Size shown = rotated ? Size{lying.height, lying.width} : lying;
  const Rect box{(size.width - shown.width) / 2 + offset.x, (size.height - shown.height) / 2 + offset.y,
                 shown.width, shown.height};
  const float x = 1 / sheet.width, y = 1 / sheet.height;
  if (rotated) return {texture.get(), box, {0, y, x, 0, (part.x - box.y) * x, (part.y - box.x) * y}};
  return {texture.get(), box, {x, 0, 0, -y, (part.x - box.x) * x, (part.y + box.top()) * y}};
}

void SpriteFrames::addSheet(const std::string& file) {
  pugi::xml_document document;
  const auto texture = textures->get(file.substr(0, file.rfind('.')) + ".png");
  for (const auto& [name, entry] : entries(file, document)) {
    SpriteFrame frame{texture, rect(value(entry, "frame")), {}, pair(value(entry, "offset"))};
    const Point size = pair(value(entry, "sourceSize"));
    frame.size = {size.x, size.y};
    frame.rotated = std::string_view(value(entry, "rotated").name()) == "true";
    if (frame.rotated) std::swap(frame.part.width, frame.part.height);
    frames_[name] = std::make_shared<SpriteFrame>(std::move(frame));
  }
}

void SpriteFrames::removeSheet(const std::string& file) {
  for (const auto& name : names(file)) frames_.erase(name);
}

SpriteFramePtr SpriteFrames::find(const std::string& name) const {
  const auto frame = frames_.find(name);
  return frame == frames_.end() ? nullptr : frame->second;
}

SpriteFramePtr SpriteFrames::check(const std::string& name) {
  if (auto frame = find(name)) return frame;
  return onMissing && onMissing(name) ? find(name) : nullptr;
}

SpriteFramePtr SpriteFrames::get(const std::string& name) {
  if (auto frame = check(name)) return frame;
  if (!clear_) {
    clear_ = std::make_shared<SpriteFrame>(
        SpriteFrame{std::make_shared<Texture>(Image::blank(8, 8)), {0, 0, 8, 8}, {8, 8}});
  }
  return clear_;
}

std::vector<std::string> SpriteFrames::names(const std::string& file) {
  pugi::xml_document document;
  std::vector<std::string> names;
  for (const auto& [name, entry] : entries(file, document)) names.push_back(name);
  return names;
}
