/*
 * Builds the marquee text for a player's achievement from the notice tables. The event id finds
 * the category and the child id the line in it; achievement() then names the thing gained, and the
 * line's format joins that with the nick. A failed lookup on the way gives nullopt instead of a
 * partial text.
 */
#include "modules/liaotian/worldnotice.h"

#include <algorithm>

#include "data/beast.h"
#include "data/equip.h"
#include "data/gem.h"
#include "data/mercenary.h"
#include "data/texts.h"
#include "util/oneline.h"
#include "zarn/say.h"

namespace {

constexpr std::size_t kEquipIndent = 9, kIndent = 10;  // blanks

template <class Row>
std::optional<std::string> nameOf(const Row* row) {
  return row ? std::optional(say(row->name)) : std::nullopt;
}

std::optional<std::string> achievement(const std::string& category, int id,
                                       const pb::chat::WorldNotice& notice) {
  if (category == "vip") return std::to_string(notice.level());
  if (category == "gem") return nameOf(data::gem().find(id));
  if (category == "card") return nameOf(data::defense_beast_base_info().find(id));
  if (category == "mer") return nameOf(data::mercenary_all_base().find(id));
  // Any category not named above is looked up as equipment, where the quality picks the entry
  // within the piece.
  const data::EquipRow* piece = data::base_equip().find(id);
  return nameOf(piece ? data::nth(piece->info, notice.quality()) : nullptr);
}

}  // namespace

std::optional<std::string> worldNoticeText(const pb::chat::WorldNotice& notice) {
  const auto& categories = data::notice().rows();
  const auto category = std::ranges::find(categories, notice.event_id(), &data::NoticeRow::event_id);
  const auto* line = category == categories.end() ? nullptr : data::nth(category->child, notice.child_id());
  const auto name = line ? achievement(category->id, line->id, notice) : std::nullopt;
  if (!name) return std::nullopt;
  // Equipment lines are indented by 9 blanks, the others by 10.
  return std::string(category->id == "equip" ? kEquipIndent : kIndent, ' ') +
         say(line->format, oneLine(notice.nick(), kShownNick), *name);
}
