/*
 * Checks that settings written through one UserDefault come back through another opened on the
 * same file, even after damage, disk errors or a change of the folder's holder. The tests work in
 * a TemporaryFolder and mostly follow one path: set a value, open the file afresh, and see what it
 * still gives. The language codes of Device are pinned at the end.
 */
#include "enginewrap/userdefault.h"

#include <gtest/gtest.h>

#include <cerrno>
#include <fstream>

#include "../support/disk.h"
#include "../support/temporaryfolder.h"
#include "engine/filelock.h"
#include "engine/log.h"
#include "enginewrap/device.h"

namespace fs = std::filesystem;

TEST(UserDefault, KeepsEveryTextAndNumber) {
  const TemporaryFolder folder;
  const fs::path file = folder / "settings";
  {
    UserDefault settings(file);
    settings.SetStringForKey("name=\n\"x\"", "勇士\r\n\\ = #");
    settings.SetNumberForKey("count", -1);
    settings.SetNumberForKey("large", 1400000000);
    settings.SetStringForKey("gone", "1");
    settings.Remove("gone");
  }
  // The writer's block has ended, so these answers come from the file. A number can be read back
  // as text too. A missing key gives an empty text and 0, while a text that is no number gives
  // nullopt.
  const UserDefault settings(file);
  EXPECT_EQ(settings.GetStringForKey("name=\n\"x\""), "勇士\r\n\\ = #");
  EXPECT_EQ(settings.GetNumberForKey("count"), -1);
  EXPECT_EQ(settings.GetStringForKey("large"), "1400000000");
  EXPECT_EQ(settings.GetStringForKey("gone"), "");
  EXPECT_EQ(settings.GetNumberForKey("gone"), 0);
  EXPECT_EQ(settings.GetNumberForKey("name=\n\"x\""), std::nullopt);
}

// Whatever single byte of the file breaks, and wherever it is cut, every other line still counts.
TEST(UserDefault, DamageCostsNoOtherKey) {
  const TemporaryFolder folder;
  const fs::path file = folder / "settings";
  {
    UserDefault settings(file);
    for (const char* key : {"accountname", "effectOn", "musicOn"}) settings.SetStringForKey(key, "1");
  }
  const std::string whole = *readFile(file);
  const auto left = [&](const std::string& bytes) {
    std::ofstream(file, std::ios::binary) << bytes;
    const UserDefault settings(file);
    int good = 0;
    for (const char* key : {"accountname", "effectOn", "musicOn"})
      good += settings.GetStringForKey(key) == "1";
    return good;
  };
  const auto before = setLogSink([](std::string_view) {});
  for (std::size_t i = 0; i < whole.size(); ++i) {
    // The last candidate flips the lowest bit, so '1' (0x31) becomes '0' (0x30). A candidate may
    // equal the byte it replaces; then all three keys remain, which still passes.
    for (const char broken : {'\0', '\n', '"', '\xFF', static_cast<char>(whole[i] ^ 1)}) {
      std::string bytes = whole;
      bytes[i] = broken;
      EXPECT_GE(left(bytes), 2) << "byte " << i;
    }
    const std::string cut = whole.substr(0, i);
    // A line counts once its ']' is there: cut right after the second one, the file must still
    // give two keys.
    EXPECT_EQ(left(cut), std::count(cut.begin(), cut.end(), ']'));
  }
  setLogSink(before);
}

// Whichever call to the disk fails, no earlier setting is lost, and who sets one hears that it won't last.
TEST(UserDefault, SurvivesEveryFailureOfTheDisk) {
  const TemporaryFolder folder;
  const fs::path file = folder / "settings";
  ASSERT_TRUE(UserDefault(file).SetStringForKey("old", "1"));
  const auto before = setLogSink([](std::string_view) {});
  bool hasFailed = true;
  int calls = 0;
  // Each pass fails one call later than the pass before, until a pass finishes with no call left
  // to fail.
  for (; hasFailed; ++calls) {
    SCOPED_TRACE(calls);
    hasFailed = false;
    bool isKept = false;
    {
      const Disk disk(folder, [&, left = calls](const std::string& call) mutable {
        // With calls at 2, two calls pass, the third gets EIO and later ones pass again, since
        // left has gone below zero. A remove is let through without being counted.
        if (call == "remove" || left-- != 0) return 0;
        hasFailed = true;
        return EIO;
      });
      UserDefault settings(file);
      isKept = settings.SetNumberForKey("new", calls);
      EXPECT_EQ(settings.GetNumberForKey("new"), calls);
    }
    EXPECT_NE(isKept, hasFailed);
    const UserDefault later(file);
    EXPECT_EQ(later.GetStringForKey("old"), "1");
    if (isKept) EXPECT_EQ(later.GetNumberForKey("new"), calls);
  }
  // Had the hook met no call, the loop would have ended after one pass, with calls at 1 and
  // nothing proved.
  EXPECT_GT(calls, 7);
  setLogSink(before);
}

// The player deletes the folder to begin again, while an old game is open.
TEST(UserDefault, LeavesTheFolderToWhoeverHoldsItsLock) {
  const TemporaryFolder folder;
  const FileLock old(folder / "lock");
  UserDefault settings(folder / "settings", &old);
  ASSERT_TRUE(settings.SetStringForKey("guest", "old"));
  for (const char* file : {"lock", "settings"}) fs::remove(folder / file);
  // The old lock belongs to the deleted file, so a new file of the same name can be locked beside
  // it. From then on settings, tied to the old lock, must write nothing.
  const FileLock next(folder / "lock");
  EXPECT_TRUE(next.isHeld());
  EXPECT_FALSE(settings.SetStringForKey("guest", "older"));
  EXPECT_FALSE(fs::exists(folder / "settings"));
}

TEST(UserDefault, IsForTheOwnerAlone) {
  const TemporaryFolder folder;
  const fs::path file = folder / "settings";
  replaceFile(file, "");
  replaceFile(fs::path(file) += ".new", "left by a power cut");
  UserDefault(file).SetStringForKey("guest", "abc");
  EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
  EXPECT_EQ(UserDefault(file).GetStringForKey("guest"), "abc");
}

// For zh the country decides between two codes; ja has none of its own and gets en.
TEST(Device, HasCodesOfItsOwnForLanguages) {
  EXPECT_EQ(Device::languageCode("de", "DE"), "gr");
  EXPECT_EQ(Device::languageCode("es", ""), "sp");
  EXPECT_EQ(Device::languageCode("zh", "TW"), "zh_Hant");
  EXPECT_EQ(Device::languageCode("zh", "CN"), "cn");
  EXPECT_EQ(Device::languageCode("ja", "JP"), "en");
}
