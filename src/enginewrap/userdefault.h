#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

#include "engine/files.h"
#include "engine/the.h"

class FileLock;

// The player's settings: texts by key that outlive the program. The file has a line for each,
//
//   1c9ffe9b ["musicOn","1"]
//
// with a check sum in front. A line whose sum doesn't fit is logged and left out, and costs no other key.
// Every change puts a whole new file in the place of the old one, so a power cut leaves one of the two. A
// file that could not be read is never replaced; until the program ends, what is set then is only remembered.
// Nobody else on the machine can read it: a guest's name opens his account.
class UserDefault {
 public:
  // With a lock it is written only while that is held.
  explicit UserDefault(std::filesystem::path file, const FileLock* lock = nullptr);

  bool wasRead() const { return wasRead_; }  // also when there was none yet

  std::string GetStringForKey(const std::string& key) const;  // "" when it is missing
  bool SetStringForKey(const std::string& key,
                       const std::string& value);  // false when it won't outlive the program

  // 0 when the key is missing, nothing when its text is no number.
  std::optional<double> GetNumberForKey(const std::string& key) const;
  bool SetNumberForKey(const std::string& key, double value);

  void Remove(const std::string& key);

 private:
  void read();
  bool write() const;

  std::filesystem::path file_;
  const FileLock* lock_;
  bool wasRead_ = true;
  std::map<std::string, std::string> values_;
};

inline constexpr The<UserDefault> userDefault;

// The same for secrets, such as the session of the signed-in player.
class ProtectedStore : public UserDefault {
  using UserDefault::UserDefault;
};

inline constexpr The<ProtectedStore> protectedStore;
