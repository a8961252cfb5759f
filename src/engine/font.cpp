/*
 * Finds a font for a name and size and keeps it, so that the same request gets the same object
 * again. Text fonts share one typeface, which is opened when the first of them is made.
 */
#include "engine/font.h"

#include <algorithm>

#include "engine/bitmapfont.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/textfont.h"

namespace {

constexpr const char* kShippedFont = "resource/font/text.ttc";
constexpr const char* kSystemFont = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";

// The first that can be used. An update may have brought a damaged one, and the player must read of that.
std::shared_ptr<Typeface> openTextFont(const std::string& chosen) {
  if (!chosen.empty()) return std::make_shared<Typeface>(chosen);
  for (const auto& shipped : files->findAll(kShippedFont))
    if (auto typeface = std::make_shared<Typeface>(shipped.string()); typeface->isGood()) return typeface;
  return std::make_shared<Typeface>(kSystemFont);
}

}  // namespace

Fonts::Fonts(std::string file) : file_(std::move(file)) {}

Fonts::~Fonts() = default;

std::shared_ptr<Font> Fonts::get(const std::string& name, float size) {
  const bool bitmap = name.ends_with(".fnt");
  // Every size of a bitmap font shares one entry, under size 0.
  auto& font = fonts_[{name, bitmap ? 0 : size}];
  if (!font && bitmap) font = BitmapFont::load(name);
  // A bitmap font that came back null goes on to the text font, which then fills its entry.
  if (font) return font;
  if (!typeface_) typeface_ = openTextFont(file_);
  return font = std::make_shared<TextFont>(typeface_, std::clamp(size, 1.0F, 400.0F),
                                           name.find("Bold") != std::string::npos);
}

bool isShippedFontGood() {
  const auto shipped = files->find(kShippedFont);
  // Having no shipped font counts as good.
  return !shipped || Typeface(shipped->string()).isGood();
}
