/*
 * Builds one button for each row of the magic table and keeps only those the hero can still use in
 * a map by id. Counts and the cooldown shade reach the icons through that map, so an item outside
 * it stays shaded and disabled.
 */
#include "modules/zhandou/shared/magicrow.h"

#include "data/magic.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"

namespace {

// Wide enough for four buttons: 3 * 65 + 59 = 254.
constexpr Size kSize{254, 69};
constexpr float kPitch = 65, kSide = 59, kBottom = 10;
constexpr Point kCount{29, 8};  // on the icon
constexpr float kShaded = -3.14F;

}  // namespace

MagicRow::MagicRow(const std::function<void(int id)>& onTap) : Layer(kSize) {
  setAnchorCounts(true);
  const auto& magics = roleModel->GetCurrentRole().magics;
  float x = 0;
  for (const auto& row : data::magic_upgrade()) {
    const auto button = Button::create({kSide, kSide, "btntouming"});
    button->setName("magic" + std::to_string(row.id));
    button->setStandalone();
    button->setAnchor({0, 0});
    // Buttons stand at 0, 65, 130 and so on, whether the item is owned or not.
    button->setPosition(std::exchange(x, x + kPitch), kBottom);
    if (onTap) button->AddListener([onTap, id = row.id] { onTap(id); });
    addChild(button);

    const auto dial = ui_skill_no_line(IconManager::GetMagicIcon(row.id));
    dial->setScale(kSide / dial->getContentSize().width);
    dial->setPosition(kSide / 2, kSide / 2);
    button->addChild(dial, 1);

    const auto magic = magics.find(row.id);
    if (magic == magics.end()) {
      button->setEnabled(false);
      dial->setPI(kShaded);
      continue;
    }
    const auto count = ui_label_main_res1("", Align::center);
    count->setName("count");
    count->setAnchor({0.5F, 0.5F});
    count->setPosition(kCount);
    button->addChild(count, 1);
    owned_[row.id] = {button, dial, count};
    // Needs the entry made just above. A stored count of 0 disables the button here already.
    setCount(row.id, magic->second.count);
  }
}

void MagicRow::setCount(int id, int count) {
  const auto found = owned_.find(id);
  if (found == owned_.end()) return;
  // Refers into the map, so the erase has to come last.
  const Item& item = found->second;
  item.count->setString(std::to_string(count));
  if (count > 0) return;
  item.button->setEnabled(false);
  item.dial->setPI(kShaded);
  owned_.erase(found);  // the cooldown must not brighten it again
}

void MagicRow::SetCD(float angle) {
  for (const auto& [id, item] : owned_) item.dial->setPI(angle);
}
