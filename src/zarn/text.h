#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Small operations on texts and numbers that the standard library lacks.
namespace zarn {

// The runs of characters that are no separator: "a,,b" gives "a" and "b".
std::vector<std::string> split(std::string_view text, std::string_view separators = " ");

// The pieces between whole occurrences of the separator: "a,,b" gives "a", "" and "b".
std::vector<std::string> explode(std::string_view text, std::string_view separator);

// The rows of a comma-separated file without quotes, the names of the columns first. Nothing without a file.
std::optional<std::vector<std::vector<std::string>>> loadcsv(const std::filesystem::path& path);

std::string replaceAll(std::string_view text, std::string_view from, std::string_view to);

// Without white space at both ends, at the beginning, at the end.
std::string_view trim(std::string_view text);
std::string_view ltrim(std::string_view text);
std::string_view rtrim(std::string_view text);

std::string camelCase(std::string_view text);  // "foo_bar-baz" gives "fooBarBaz"

// A value of an HTTP form. Bytes from 128 up stay as they are: the servers expect UTF-8.
std::string escape(std::string_view text);
std::string unescape(std::string_view text);

std::string decodeEntities(std::string_view text);  // "&lt;" gives "<"; an unknown entity stays

std::string commaSeperate(double number);  // "-1,234,567.5"
std::string tocurrency(double number);     // "$1,234"
std::string tomonth(int month);            // "一月" to "十二月", else ""

// As texts come from settings, data and servers: "" and "0" both mean none.
inline bool isempty(std::string_view text) { return text.empty() || text == "0"; }

// Standard base64 without line breaks; nothing for what is none.
std::string encodeBase64(std::string_view bytes);
std::optional<std::string> decodeBase64(std::string_view text);

}  // namespace zarn
