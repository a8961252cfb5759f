/*
 * Reads the steps of the tutorial, what they draw, the texts of the first battle and the gifts for
 * passing a step. Some columns fall back to another column of the same row, so the order of
 * reading matters: `id` comes before `stage` and `roll_back`, `struct` before `param`, and `event`
 * before `on_event`.
 */
#include "data/guide.h"

#include "data/point.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, GuideCondition& condition) {
  in("kind", condition.kind)("what", condition.what, "")("level", condition.level, 0);
}

static void read(Cells& in, GuideRow& row) {
  // Step 12 without `stage` and `roll_back` gets 12 for both. This works within one chain because
  // each call is finished before the arguments of the next are evaluated.
  in("id", row.id)("note", row.note)("stage", row.stage, row.id)("roll_back", row.roll_back, row.id);
  in("special_jump_node", row.special_jump_node, 0)("way", row.way)("target", row.target, "");
  in("struct", row.struct_, "")("param", row.param, row.struct_)("condition", row.condition, {});
  in("jump_condition", row.jump_condition, {})("jump_node", row.jump_node, {});
  in("op_event", row.op_event, {})("needs", row.needs, {})("animation", row.animation, {});
  // The two lists belong together by position, so a surplus entry in either would have no partner.
  if (row.jump_condition.size() != row.jump_node.size()) in.fail("jumps without knowing where to");
}

static void read(Cells& in, GuideResourceRow& row) {
  in("id", row.id)("way", row.way)("event", row.event, "");
  // Keeps what follows the first dot: "A.B" gives "B", and `on_event` falls back to "GEvent.ON_B".
  // Without a dot, npos + 1 wraps round to 0 and the whole text stays. An empty event leaves the
  // answer empty too.
  const std::string probe = row.event.substr(row.event.find('.') + 1);
  in("on_event", row.on_event, probe.empty() ? "" : "GEvent.ON_" + probe);
  in("word", row.word, "")("avatar", row.avatar, "")("style", row.style, "")("append", row.append, "");
  in("file", row.file, "")("size", row.size, 0)("wide", row.wide, 0)("high", row.high, 0);
  in("location", row.location, {});
}

static void read(Cells& in, GuideWordRow& row) { in("id", row.id)("text", row.text); }

static void read(Cells& in, GuideSupplyRow& row) {
  in("id", row.id)("at_least", row.at_least, {})("gifts", row.gifts, {});
  in("letter", row.letter, {})("raided", row.raided, false);
}

const Table<GuideRow>& guide() { return tables->get<GuideRow>("guide"); }
const Table<GuideResourceRow>& guide_resource() { return tables->get<GuideResourceRow>("guide_resource"); }
const Table<GuideWordRow>& guidewords() { return tables->get<GuideWordRow>("guidewords"); }
const Table<GuideSupplyRow>& guide_supply() { return tables->get<GuideSupplyRow>("server/guide_supply"); }

}  // namespace data
