#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// What a player reads for the result code of a request.
struct ErrorRow {
  int id = 0;
  std::string chiness;
};

const Table<ErrorRow>& error_info();

// The center server counts the other way round: its 0 is a success and its 1 a failure. Null when nothing is
// known of the code.
const std::string* center_error(int retCode);

// The word after an amount of real money.
struct CurrencyRow {
  std::string id;  // "rmb", "tb", "gb"
  std::string word;
};

const Table<CurrencyRow>& currency();

// A topic of the game's help and its lines.
struct HelpRow {
  int id = 0;
  std::string name;
  std::vector<std::string> desc;
};

const Table<HelpRow>& games_help();

// Something to read while a scene loads; the ids run from 1 without a gap.
struct TipRow {
  int id = 0;
  std::string tips;
};

const Table<TipRow>& loading_res();

// What all players are told of one player's luck: `format` takes the nick and the name of what `id` stands
// for.
struct NoticeLine {
  std::string format;
  int id = 0;
  int level = 0;
  std::vector<std::string> argv;
};

struct NoticeRow {
  std::string id;  // "equip", "gem", "card", "vip", "mer": says what the ids of its lines are
  int event_id = 0;
  std::vector<NoticeLine> child;  // nth(notice->child, child_id)
};

const Table<NoticeRow>& notice();

// Words for a new hero's name: "surname", and a "male" or "female" one behind it.
struct WordsRow {
  std::string id;
  std::vector<std::string> words;
};

const Table<WordsRow>& cnword();

}  // namespace data
