#pragma once

#include <functional>
#include <map>

#include "data/reward.h"
#include "data/table.h"
#include "rows.h"
#include "zarn/format.h"

// The tests that rules put columns to. Each says what is wrong with a value, or nothing.
class Judge {
 protected:
  Judge();

  // Rules speak of a table by its object, findings by the name that it gets here.
  void name(const std::string& name, const void* table) { names_[table] = name; }

  template <class Row>
  Rows<Row> rows(const data::Table<Row>& table) {
    return Rows<Row>(findings_, names_.at(&table), table);
  }

  // An id that has a row in the table.
  template <class Row>
  auto in(const data::Table<Row>& table) const {
    return [&table, name = names_.at(&table)](const typename data::Table<Row>::Key& id) {
      return table.find(id) ? "" : zarn::format("no row %s in %s", id, name);
    };
  }

  // What passes the test, or nothing: 0, or an empty text.
  template <class Test>
  static auto maybe(Test test) {
    return [test]<class Value>(const Value& value) requires std::invocable<Test, const Value&> {
      return value == Value() ? "" : test(value);
    };
  }

  using NumberTest = std::function<std::string(double)>;
  static NumberTest some();  // more than nothing
  static NumberTest upTo(double most);

  // The name of a picture or a file, or a number or text that a format makes such a name of.
  using NameTest = std::function<std::string(const zarn::Arg&)>;
  NameTest picture(const std::string& format = "%s") const;
  static NameTest file(const std::string& format);
  static NameTest figure() { return file("resource/character/%s/%s.json"); }

  using TextTest = std::function<std::string(const std::string&)>;
  static TextTest codeWord();         // one that the game's code has, perhaps with a number behind it
  static TextTest attribute();        // the name of one that counts and can be shown
  static TextTest takes(int values);  // a text with this number of placeholders
  static TextTest body();             // a figure that has a row in height_width, or the size of a man

  // Something that exists, of a quality and prefix that exist, and at least one of it. What is put to this
  // test counts as given.
  using RewardTest = std::function<std::string(const data::Reward&)>;
  RewardTest reward();

  // The id of a thing of that type that some reward gives. For the end, when all rewards have been tested.
  std::function<std::string(int)> given(const std::string& type) const;

  // Tests what data files say outright, whatever their table: names of pictures, sheets, sounds and fonts,
  // and Chinese texts. Finds files that no table reads, too.
  void testFiles();

  // Follows the ids of AI scripts, and of the events in them.
  void testAiScripts();

  // Makes every battle map, and tests that it can be drawn and won.
  void testMaps();

  // Follows the ids in the files that only the game server reads.
  void testServerFiles();

  // Proves that the handlers, animations, frame events and props of skills and boss openings exist.
  void testSkills();

  // A finding, unless an earlier one ends with the same words.
  void addOnce(const std::string& finding);

  Findings findings_;

 private:
  std::map<const void*, std::string> names_;
  std::set<std::string> pictures_;
  std::set<std::pair<std::string, int>> given_;
};
