/*
 * Reads the texts that players see, each kind in a table of its own that is loaded at first use.
 * Most are plain lookups by id; center_error also translates a code before it searches the error
 * texts.
 */
#include "data/texts.h"

#include "config/status.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, ErrorRow& row) { in("id", row.id)("chiness", row.chiness); }
static void read(Cells& in, CurrencyRow& row) { in("id", row.id)("word", row.word); }
static void read(Cells& in, HelpRow& row) { in("id", row.id)("name", row.name)("desc", row.desc); }
static void read(Cells& in, TipRow& row) { in("id", row.id)("tips", row.tips); }

static void read(Cells& in, NoticeLine& line) {
  in("format", line.format)("id", line.id)("level", line.level)("argv", line.argv);
}

static void read(Cells& in, NoticeRow& row) {
  in("id", row.id)("event_id", row.event_id)("child", row.child);
}

static void read(Cells& in, WordsRow& row) {
  in("id", row.id)("words", row.words);
  // Refusing the row at loading spares whoever draws a word from having to handle an empty list.
  if (row.words.empty()) in.fail("has no word to draw");
}

const Table<ErrorRow>& error_info() { return tables->get<ErrorRow>("error_info"); }
const Table<CurrencyRow>& currency() { return tables->get<CurrencyRow>("currency"); }
const Table<HelpRow>& games_help() { return tables->get<HelpRow>("games_help"); }
const Table<TipRow>& loading_res() { return tables->get<TipRow>("loading_res"); }
const Table<NoticeRow>& notice() { return tables->get<NoticeRow>("notice"); }
const Table<WordsRow>& cnword() { return tables->get<WordsRow>("cnword"); }

const std::string* center_error(int retCode) {
  // The texts are kept under the game's own codes, so the center server's failure is looked up as
  // FAIL. Other codes are searched unchanged, and one without a row gives null.
  const ErrorRow* row = error_info().find(retCode == status::WEB_FAIL ? status::FAIL : retCode);
  return row ? &row->chiness : nullptr;
}

}  // namespace data
