/*
 * Reads sheets, which are property lists with textures beside them, into frames that are looked up
 * by name. addSheet fills frames_ and notes the textures in pages_, from which removeSheet later
 * finds what to drop. Lookups go from find through check, which gives onMissing one chance to load
 * the frame, to get, which falls back on a clear picture. SpriteFrame::picture then works out
 * where a trimmed or turned part lies and how its points map to the texture.
 */
#include "engine/spriteframes.h"

#include <array>
#include <charconv>
#include <cmath>
#include <pugixml.hpp>
#include <string_view>
#include <utility>

#include "engine/files.h"
#include "engine/log.h"

namespace {

// A property list keeps its entries as <key>name</key><value>...</value>.
pugi::xml_node value(pugi::xml_node dict, const char* key) {
  for (const auto entry : dict.children("key")) {
    if (std::string_view(entry.child_value()) == key) return entry.next_sibling();
  }
  // An empty node answers further calls with empty results, so callers can chain lookups without
  // testing each one.
  return {};
}

// The numbers in a text such as "{{2,2},{30,40}}"; 0 for what is missing or absurd.
std::array<float, 4> numbers(pugi::xml_node node) {
  std::array<float, 4> found{};
  const std::string_view text = node.child_value();
  const char* at = text.data();
  const char* const end = at + text.size();
  for (std::size_t i = 0; i < found.size() && at != end;) {
    float number = 0;
    const auto [next, error] = std::from_chars(at, end, number);
    // No number starts here, so one character such as a brace or comma is skipped. A number out of
    // range is an error of another kind: it takes up its place in the array as 0.
    if (error == std::errc::invalid_argument) {
      ++at;
      continue;
    }
    at = next;
    found[i++] = std::fabs(number) < 100'000 ? number : 0;
  }
  return found;
}

// "a/hero.plist" gives "a/hero.png" for page 1 and "a/hero-2.png" for page 2.
std::string pageOf(const std::string& sheet, int number) {
  return sheet.substr(0, sheet.rfind('.')) + (number > 1 ? "-" + std::to_string(number) : "") + ".png";
}

using Entry = std::pair<std::string, pugi::xml_node>;

// The nodes returned point into the document, so the caller has to keep it for as long as it uses
// them.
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

SpriteFramePtr SpriteFrame::of(std::shared_ptr<Texture> texture) {
  // Taken before the texture is moved away in the next line.
  const Size size = texture->size();
  return of(std::move(texture), {0, 0, size.width, size.height});
}

SpriteFramePtr SpriteFrame::of(std::shared_ptr<Texture> texture, const Rect& part) {
  return std::make_shared<SpriteFrame>(SpriteFrame{std::move(texture), part, part.size()});
}

Picture SpriteFrame::picture() const {
  const Size lying = part.size(), sheet = texture->size();
  const Size shown = rotated ? Size{lying.height, lying.width} : lying;
  // The part is centred in the whole picture and then shifted. A part of 60 by 40 in a picture of
  // 100 by 80 with offset (5, -3) starts at (25, 17).
  const Rect box{(size.width - shown.width) / 2 + offset.x, (size.height - shown.height) / 2 + offset.y,
                 shown.width, shown.height};
  const float x = 1 / sheet.width, y = 1 / sheet.height;
  // Up in the picture is right in the sheet, and right in the picture is down in the sheet.
  if (rotated) return {texture.get(), box, {0, y, x, 0, (part.x - box.y) * x, (part.y - box.x) * y}};
  // Points count upwards and texture rows downwards, hence the minus: the box's top reads the
  // part's first row.
  return {texture.get(), box, {x, 0, 0, -y, (part.x - box.x) * x, (part.y + box.top()) * y}};
}

void SpriteFrames::addSheet(const std::string& file) {
  pugi::xml_document document;
  for (const auto& [name, entry] : entries(file, document)) {
    const std::string page = pageOf(file, value(entry, "page").text().as_int(1));
    pages_[file].insert(page);
    const auto part = numbers(value(entry, "frame")), size = numbers(value(entry, "sourceSize"));
    const auto offset = numbers(value(entry, "offset"));
    // A property list writes a truth value as an empty element, so its name tells it, not its
    // text.
    const bool rotated = std::string_view(value(entry, "rotated").name()) == "true";
    SpriteFrame frame{textures->get(page),
                      {part[0], part[1], part[2], part[3]},
                      {size[0], size[1]},
                      {offset[0], offset[1]},
                      rotated};
    // Has to come before the swap, as the picture's size is that of the upright part. The list
    // gives upright sizes, while part describes the area as it lies in the sheet.
    if (frame.size == Size{}) frame.size = frame.part.size();
    if (rotated) std::swap(frame.part.width, frame.part.height);
    frames_[name] = std::make_shared<SpriteFrame>(std::move(frame));
  }
}

void SpriteFrames::removeSheet(const std::string& file) {
  std::set<std::shared_ptr<Texture>> gone;
  for (const auto& page : pages_[file]) {
    // The texture has to be fetched before it is removed, for it is what the frames are compared
    // with.
    gone.insert(textures->get(page));
    textures->remove(page);
  }
  pages_.erase(file);
  // Goes by texture and not by name, so a frame of the same name that another sheet has since put
  // in its place stays.
  std::erase_if(frames_, [&](const auto& entry) { return gone.contains(entry.second->texture); });
}

SpriteFramePtr SpriteFrames::find(const std::string& name) const {
  const auto frame = frames_.find(name);
  return frame == frames_.end() ? nullptr : frame->second;
}

SpriteFramePtr SpriteFrames::check(const std::string& name) {
  if (auto frame = find(name)) return frame;
  // The answer of onMissing is not enough: the frame is looked up again and may still be null.
  return onMissing && onMissing(name) ? find(name) : nullptr;
}

SpriteFramePtr SpriteFrames::get(const std::string& name) {
  if (auto frame = check(name)) return frame;
  if (!clear_) clear_ = SpriteFrame::of(std::make_shared<Texture>(Image::blank(8, 8)));
  return clear_;
}

std::vector<std::string> SpriteFrames::names(const std::string& file) {
  pugi::xml_document document;
  std::vector<std::string> names;
  for (const auto& [name, entry] : entries(file, document)) names.push_back(name);
  return names;
}
