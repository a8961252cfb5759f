/*
 * Cuts, converts and encodes texts as bytes and keeps nothing between calls. The three trims give
 * views into the caller's text, which must outlive them; the others return texts of their own.
 * Some build on others: loadcsv() on explode(), camelCase() on split(), tocurrency() on
 * commaSeperate().
 */
#include "zarn/text.h"

#include <openssl/evp.h>

#include <algorithm>
#include <charconv>
#include <fstream>

#include "zarn/format.h"

namespace zarn {

namespace {
constexpr std::string_view kWhite = " \t\n\v\f\r";

bool isLetterOrDigit(unsigned char c) {
  return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
}

// What the names in "&lt;" and the like stand for; a "&nbsp;" becomes a plain blank.
constexpr std::pair<std::string_view, std::string_view> kEntities[] = {
    {"acute", "´"},  {"amp", "&"},      {"apos", "'"},   {"brvbar", "¦"}, {"cedil", "¸"},  {"cent", "¢"},
    {"copy", "©"},   {"curren", "¤"},   {"deg", "°"},    {"divide", "÷"}, {"frac12", "½"}, {"frac14", "¼"},
    {"frac34", "¾"}, {"gt", ">"},       {"iexcl", "¡"},  {"iquest", "¿"}, {"laquo", "«"},  {"lt", "<"},
    {"macr", "¯"},   {"micro", "µ"},    {"middot", "·"}, {"nbsp", " "},   {"ordf", "ª"},   {"ordm", "º"},
    {"para", "¶"},   {"plusmn", "±"},   {"pound", "£"},  {"quot", "\""},  {"raquo", "»"},  {"reg", "®"},
    {"sect", "§"},   {"shy", "\u00ad"}, {"sup1", "¹"},   {"sup2", "²"},   {"sup3", "³"},   {"times", "×"},
    {"uml", "¨"},    {"yen", "¥"}};
}  // namespace

std::vector<std::string> split(std::string_view text, std::string_view separators) {
  std::vector<std::string> pieces;
  // Skips a whole run of separators, also at both ends, so no piece is ever empty. camelCase()
  // relies on that when it reads piece[0].
  for (std::size_t begin = 0; (begin = text.find_first_not_of(separators, begin)) != text.npos;) {
    const std::size_t end = std::min(text.find_first_of(separators, begin), text.size());
    pieces.emplace_back(text.substr(begin, end - begin));
    begin = end;
  }
  return pieces;
}

std::vector<std::string> explode(std::string_view text, std::string_view separator) {
  std::vector<std::string> pieces;
  std::size_t begin = 0;
  // An empty separator would be found at the same place forever, so the whole text is then the one
  // piece. An empty text gives one empty piece, not none.
  if (!separator.empty()) {
    for (std::size_t end; (end = text.find(separator, begin)) != text.npos; begin = end + separator.size())
      pieces.emplace_back(text.substr(begin, end - begin));
  }
  pieces.emplace_back(text.substr(begin));
  return pieces;
}

std::optional<std::vector<std::vector<std::string>>> loadcsv(const std::filesystem::path& path) {
  std::ifstream file(path);
  if (!file) return std::nullopt;
  std::vector<std::vector<std::string>> rows;
  // A blank line becomes a row with one empty field.
  for (std::string line; std::getline(file, line);) rows.push_back(explode(line, ","));
  return rows;
}

std::string replaceAll(std::string_view text, std::string_view from, std::string_view to) {
  std::string result;
  // Goes on behind each match, so what `to` puts in is not searched again: "aa" to "b" in "aaa"
  // gives "ba". An empty `from` leaves the text as it is.
  for (std::size_t found; !from.empty() && (found = text.find(from)) != text.npos;
       text.remove_prefix(found + from.size()))
    result.append(text.substr(0, found)).append(to);
  return result.append(text);
}

std::string_view ltrim(std::string_view text) {
  // A text of white space alone gives npos, which min() turns into the size, because substr()
  // throws beyond it.
  return text.substr(std::min(text.find_first_not_of(kWhite), text.size()));
}

// Without a match npos + 1 wraps round to 0, which gives an empty text.
std::string_view rtrim(std::string_view text) { return text.substr(0, text.find_last_not_of(kWhite) + 1); }

std::string_view trim(std::string_view text) { return ltrim(rtrim(text)); }

std::string camelCase(std::string_view text) {
  std::string result;
  for (auto piece : split(text, "_-")) {
    if (!result.empty() && piece[0] >= 'a' && piece[0] <= 'z') piece[0] -= 'a' - 'A';
    result += piece;
  }
  return result;
}

std::string escape(std::string_view text) {
  std::string result;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    if (c == ' ') {
      result += '+';
    } else if (byte >= 128 || isLetterOrDigit(byte)) {
      result += c;
    } else {
      // The rest of ASCII, even '_' and '-', becomes '%' and two digits: '_' gives "%5F".
      result += format("%%%02X", int{byte});
    }
  }
  return result;
}

std::string unescape(std::string_view text) {
  std::string result;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned char byte = 0;
    const char* hex = text.data() + i + 1;
    // A '%' counts only with two hexadecimal digits behind it. In "%4x" from_chars() stops after
    // the 4, so the '%' stays as it is; the check of the size keeps it inside the text.
    if (text[i] == '%' && i + 2 < text.size() && std::from_chars(hex, hex + 2, byte, 16).ptr == hex + 2) {
      result += static_cast<char>(byte);
      i += 2;
    } else {
      result += text[i] == '+' ? ' ' : text[i];
    }
  }
  return result;
}

std::string decodeEntities(std::string_view text) {
  std::string result;
  while (!text.empty()) {
    const std::size_t end = text.find(';');
    // The name between '&' and the next ';' must match a known one exactly, or only the '&' is
    // copied and the search goes on behind it.
    const auto entity = std::find_if(std::begin(kEntities), std::end(kEntities), [&](const auto& known) {
      return text[0] == '&' && end != text.npos && text.substr(1, end - 1) == known.first;
    });
    if (entity == std::end(kEntities)) {
      result += text[0];
      text.remove_prefix(1);
    } else {
      // What an entity gives is not read again: "&amp;lt;" ends as "&lt;".
      result += entity->second;
      text.remove_prefix(end + 1);
    }
  }
  return result;
}

std::string commaSeperate(double number) {
  std::string text = Arg(number).text();
  const std::size_t first = text.find_first_of("0123456789");
  const std::size_t end = std::min(text.find('.'), text.size());
  // Steps back from the end of the whole part by three digits: "1234567" gets a comma at 4, then
  // at 1. The strict comparison keeps one from standing before the first digit, so "123" stays.
  for (std::size_t i = end; i > first + 3;) text.insert(i -= 3, ",");
  return text;
}

std::string tocurrency(double number) { return "$" + commaSeperate(number); }

std::string tomonth(int month) {
  constexpr std::string_view names[] = {"一月", "二月", "三月", "四月", "五月",   "六月",
                                        "七月", "八月", "九月", "十月", "十一月", "十二月"};
  return month >= 1 && month <= 12 ? std::string(names[month - 1]) : "";
}

std::string encodeBase64(std::string_view bytes) {
  // Three bytes, or the rest of them at the end, make four characters: 4 bytes need (4 + 2) / 3 *
  // 4 = 8.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // with the zero that the library adds
  text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                              reinterpret_cast<const unsigned char*>(bytes.data()),
                              static_cast<int>(bytes.size())));
  return text;
}

std::optional<std::string> decodeBase64(std::string_view text) {
  std::string bytes(text.size() / 4 * 3 + 3, '\0');
  const int size =
      EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                      reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
  if (size < 0) return std::nullopt;
  // The library counts padding as decoded zero bytes. For "QQ==" it reports 3, and the two '=' are
  // taken off again, which leaves "A".
  const std::size_t padding = text.size() - std::min(text.find_last_not_of('=') + 1, text.size());
  if (padding > 2) return std::nullopt;
  bytes.resize(static_cast<std::size_t>(size) - padding);
  return bytes;
}

}  // namespace zarn
