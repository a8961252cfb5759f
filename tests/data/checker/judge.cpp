/*
 * Makes the closures that rules later put values to. Those for pictures look in the set of frames
 * that the constructor gathers, those for files ask the search paths on each call, and those for
 * ids go through the tables. reward notes what it is shown in given_, and given reads that set, so
 * the two are tied by order. The closures of picture, reward and given hold `this` and must not
 * outlive the Judge.
 */
#include "judge.h"

#include <algorithm>
#include <regex>

#include "data/cells.h"
#include "data/equip.h"
#include "engine/files.h"
#include "engine/filesbelow.h"
#include "every_table.h"
#include "formula/attributes.h"

// "step12" becomes "step". In a word of digits alone nothing is found, and npos + 1 wraps to 0,
// which leaves an empty text.
static std::string withoutNumber(const std::string& word) {
  return word.substr(0, word.find_last_not_of("0123456789") + 1);
}

Judge::Judge() {
  const auto frames = data::Json::parse(files->read("resource/frames.json").value_or("{}"));
  for (const auto& [frame, sheet] : frames.items()) pictures_.insert(frame);
}

void Judge::addOnce(const std::string& finding) {
  if (std::ranges::none_of(findings_, [&](const std::string& other) { return other.ends_with(finding); }))
    findings_.push_back(finding);
}

Judge::NumberTest Judge::some() {
  return [](double value) { return value > 0 ? "" : "is worth nothing"; };
}

Judge::NumberTest Judge::upTo(double most) {
  return [=](double value) { return value <= most ? "" : zarn::format("%s is more than %s", value, most); };
}

Judge::NameTest Judge::picture(const std::string& format) const {
  return [this, format](const zarn::Arg& value) {
    const std::string name = zarn::format(format, value);
    return pictures_.contains(name) ? "" : "no picture " + name;
  };
}

Judge::NameTest Judge::file(const std::string& format) {
  return [format](const zarn::Arg& value) {
    // The value goes in twice because the format of figure() needs it twice: "fox" becomes
    // resource/character/fox/fox.json.
    const std::string name = zarn::format(format, value, value);
    return files->find(name) ? "" : "no file " + name;
  };
}

// All that follows a quote, or is the name in a macro or call.
static std::set<std::string> wordsInCode() {
  static const std::regex word(R"([("]([A-Za-z]\w*))");
  std::set<std::string> words;
  for (const auto& folder : resourceFolders()) {
    for (const auto& file : filesBelow(folder / "src", {".cpp", ".h"})) {
      const std::string code = readFile(file).value_or("");
      for (std::sregex_iterator found(code.begin(), code.end(), word), end; found != end; ++found)
        words.insert(withoutNumber((*found)[1]));
    }
  }
  return words;
}

Judge::TextTest Judge::codeWord() {
  return [](const std::string& text) {
    // Reading the sources is slow, so it happens once, at the first text tested, and the set
    // serves all later tests.
    static const std::set<std::string> known = wordsInCode();
    const std::string word = withoutNumber(text);
    // Both sides have lost their trailing number, so "step3" passes if the code has "step1". A
    // text that is empty or a bare number passes, too.
    return word.empty() || known.contains(word) ? "" : "no code knows " + text;
  };
}

Judge::TextTest Judge::attribute() {
  return [](const std::string& name) {
    return ::attribute(name) && data::attribute().find(name) ? "" : "no attribute " + name;
  };
}

Judge::TextTest Judge::body() {
  return [](const std::string& figure) -> std::string {
    if (data::height_width().find(figure)) return "";
    // Without a row the figure's own file decides. A missing file or a missing size counts as that
    // of a man, 100 by 130, and passes; a size of [200, 260] is a fault.
    const auto file = files->read("resource/character/" + figure + "/" + figure + ".json");
    const data::Json man{100, 130};
    return data::Json::parse(file.value_or("{}")).value("size", man) == man
               ? ""
               : figure + " has no row in height_width, and would be as heavy as a man";
  };
}

Judge::TextTest Judge::takes(int values) {
  return [values](const std::string& text) {
    // Lets the formatter itself decide what a placeholder is: each one that is filled leaves a \1
    // behind, and these are counted. "%s got %s" leaves two.
    const std::string filled = zarn::format(text, "\1", "\1", "\1");
    const auto placeholders = std::ranges::count(filled, '\1');
    return placeholders == values ? "" : zarn::format("takes %d values, not %d", placeholders, values);
  };
}

// Each class of hero gets a piece that it can wear.
static std::string judgePieces(const std::vector<data::HeroPiece>& pieces) {
  for (const data::HeroRow& hero : data::hero_base()) {
    // Only the first piece for a hero is looked at, and it must also be among the hero's own
    // equips.
    const auto piece = std::ranges::find(pieces, hero.id, &data::HeroPiece::hero_id);
    if (piece == pieces.end() || std::ranges::count(hero.equips, piece->id) == 0)
      return zarn::format("nothing to wear for hero %d", hero.id);
  }
  return "";
}

Judge::RewardTest Judge::reward() {
  using Find = std::function<std::string(int)>;
  // in() looks up the tables' names with at(), which throws for a table without one, so reward()
  // can be called only after the tables are named.
  const std::map<std::string, Find> things = {{"token", in(data::token_base())},
                                              {"prop", in(data::prop())},
                                              {"gem", in(data::gem())},
                                              {"rune", in(data::rune())},
                                              {"equip", in(data::base_equip())},
                                              {"enchanting", in(data::enchanting_base())},
                                              {"mercenary", in(data::mercenary_all_base())},
                                              {"beast", in(data::defense_beast_base_info())},
                                              {"giant_shred", in(data::giant_shred())}};
  return [this, things](const data::Reward& reward) -> std::string {
    constexpr int kBestPrefix = 5;
    // Noted before the checks, so a reward with a fault still counts as given.
    given_.emplace(reward.type, reward.id);
    if (reward.cnt < 1) return "gives nothing";
    if (!reward.per_hero.empty()) return judgePieces(reward.per_hero);
    // For this type the amount is the level to look up, not the id.
    if (reward.type == "vip") return in(data::vip_base())(reward.cnt);
    const auto thing = things.find(reward.type);
    // A type without a table of things may still be a currency. Its id is then not looked at.
    if (thing == things.end())
      return data::token_of_type(reward.type) ? "" : "no reward is called " + reward.type;
    if (reward.type == "equip" && !data::nth(data::base_equip().rows().front().info, reward.quality))
      return "no such quality";
    if (reward.prefix < 0 || reward.prefix > kBestPrefix) return "no such prefix";
    return thing->second(reward.id);
  };
}

std::function<std::string(int)> Judge::given(const std::string& type) const {
  // The set is read when the test runs, not when it is made.
  return [this, type](int id) { return given_.contains({type, id}) ? "" : "can be had nowhere"; };
}
