#pragma once

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

// Unpacks an archive of data files into an empty folder. It is bad, whatever is in it, when a name leads out
// of the folder, when something is neither file nor folder (a link, a device), when it grows beyond
// `mostBytes`, or when it is damaged. After a success the files are on the disk, where no power cut takes
// them. It ends early once somebody sets `stop`.
enum class Unpacked { whole, bad, noRoom, stopped };
Unpacked unpack(const std::filesystem::path& archive, const std::filesystem::path& folder,
                std::int64_t mostBytes = 512 << 20, const std::atomic<bool>& stop = false);

// Brings all folders below it, with the names of their files, to the disk.
bool syncFolders(const std::filesystem::path& folder);

// The file's MD5 digest in lower-case hexadecimal; empty when it can't be read.
std::string md5Of(const std::filesystem::path& file, const std::atomic<bool>& stop = false);

// "0aff" for the bytes 10 and 255.
std::string toHex(std::string_view bytes);
