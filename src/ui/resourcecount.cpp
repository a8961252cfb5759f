/*
 * Sets a number and an icon side by side and takes their joint size as its own. Text, gap and side
 * take effect through place(), which works out the size and both positions afresh from the content
 * sizes of the two parts.
 */
#include "ui/resourcecount.h"

#include <algorithm>

#include "config/color.h"
#include "config/font.h"
#include "util/pictures.h"

ResourceCount::ResourceCount(const zarn::Arg& value, const ResourceCountOptions& options)
    : iconIsRight_(options.iconIsRight) {
  setAnchorCounts(true);
  const data::Skin skin = options.skin.over("resourceCount");
  number_ = labelBMFont(value.text(), skin.font);
  icon_ = Sprite::create(skin.icon);
  icon_->setScale(options.iconScale);
  for (const std::shared_ptr<Node>& part : {std::shared_ptr<Node>(number_), std::shared_ptr<Node>(icon_)}) {
    part->setAnchor({0, 0.5});
    addChild(part);
  }
  place();
}

// The icon counts with the size of its frame, however it is scaled.
void ResourceCount::place() {
  const Size number = number_->getContentSize(), icon = icon_->getContentSize();
  const float height = std::max(number.height, icon.height);
  // With a number 60 wide, an icon 40 wide and a gap of 5, the whole is 105 wide. An icon on the
  // right stands at 65; on the left it stands at 0 and the number at 45.
  setContentSize({number.width + icon.width + gap_, height});
  number_->setPosition(iconIsRight_ ? 0 : icon.width + gap_, height / 2);
  icon_->setPosition(iconIsRight_ ? number.width + gap_ : 0, height / 2);
}

void ResourceCount::SetText(const zarn::Arg& value) {
  number_->setString(value.text());
  place();
}

void ResourceCount::SetSkin(const WidgetSkin& skin) {
  const data::Skin* wanted = skin.get();
  if (wanted && !wanted->font.empty()) SetFont(wanted->font);
  if (wanted && !wanted->icon.empty()) ChangeIcon(wanted->icon);
  // ChangeIcon does not lay out by itself, so this call takes in the size of a new icon.
  place();
}

void ResourceCount::SetFont(const std::string& file) {
  TextStyle style = number_->getStyle();
  // The same font again costs neither a new style nor a new layout.
  if (style.font == file) return;
  style.font = file;
  number_->setStyle(style);
  place();
}

void ResourceCount::ChangeIcon(const std::string& frame) { setDisplayFrame(*icon_, frame); }

void ResourceCount::SetIconDistance(float gap) {
  gap_ = gap;
  place();
}

void ResourceCount::SetIconIsRight(bool right) {
  iconIsRight_ = right;
  place();
}

void ResourceCount::AddWord(const std::string& text) {
  const auto word = Label::create(
      text, {.size = config_font_size_14, .color = config_color_orange1, .edge = Edge::outline});
  word->setAnchor({0, 0.5});
  // Measured once, from the number as it is now: place() does not move the word, nor does it count
  // in the content size.
  word->setPosition(number_->getBoundingBox().right() + 2, getContentSize().height / 2);
  addChild(word);
}
