#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

// Unpacks an archive of data files into an empty folder. It is bad, whatever is in it, when a name leads out
// of the folder, when something is neither file nor folder (a link, a device), when it grows beyond
// `mostBytes`, or when it is damaged. After a success the files are on the disk, where no power cut takes
// them.
enum class Unpacked { whole, bad, noRoom };
Unpacked unpack(const std::filesystem::path& archive, const std::filesystem::path& folder,
                std::int64_t mostBytes = 512 << 20);

// The file's MD5 digest in lower-case hexadecimal; empty when it can't be read.
std::string md5Of(const std::filesystem::path& file);

// "0aff" for the bytes 10 and 255.
std::string toHex(std::string_view bytes);
