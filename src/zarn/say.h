#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "engine/the.h"
#include "zarn/format.h"

namespace zarn {

// What the game says, in each language. The key of a text is, as a rule, its Simplified Chinese wording, so a
// text that no table holds shows as its key.
class I18n {
 public:
  // Selects the language and reads its texts from resource/lang/<language>.json. They stand there by their
  // keys, and those of a translation by the wording that they translate.
  void load(const std::string& language);

  void setnamespace(const std::string& language) { current_ = language; }
  void setfallback(const std::string& language) { fallback_ = language; }
  void set(const std::string& key, std::string text) { texts_[current_][key] = std::move(text); }
  const std::string* get(std::string_view key) const { return find(current_, key); }  // or null

  std::string translate(std::string_view key, std::initializer_list<Arg> args);

  // In development: each key without a text in the present language is added to this file once, as "key,key".
  void collectMissing(std::filesystem::path csv) { missing_ = std::move(csv); }

 private:
  using Texts = std::map<std::string, std::string, std::less<>>;

  const std::string* find(const std::string& language, std::string_view key) const;
  void collect(std::string_view key);

  std::map<std::string, Texts> texts_;
  std::string current_ = "zh", fallback_ = "zh";
  std::filesystem::path missing_;
  std::set<std::string, std::less<>> collected_;
};

}  // namespace zarn

inline constexpr The<zarn::I18n> i18n;

// The one way to a text that a player reads. The arguments fill in its placeholders, see format().
//
//   say("确定")
//   say("体力+%d", energy)
//   say("等级上限", castle)  // the text of this key is " (等级上限%d)"
template <class... Args>
std::string say(std::string_view key, const Args&... args) {
  return i18n->translate(key, {zarn::Arg(args)...});
}
