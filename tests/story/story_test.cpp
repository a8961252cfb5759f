/*
 * Plays short stories that are meant to go wrong and checks what the report says of them. Each
 * test hands its lines to play(), which writes them to a.story in the test's own folder, runs them
 * with a new Story and gives back the report, empty when all went well. The reports are searched
 * for the file, the line number, the command and the reason. Pictures land in a folder beside the
 * story, where the tests look for them afterwards.
 */
#include "story.h"

#include <gmock/gmock.h>

#include <fstream>

#include "../support/temporaryfolder.h"
#include "engine/files.h"

namespace fs = std::filesystem;
using testing::HasSubstr;

class StoryTest : public testing::Test {
 protected:
  // What the story reports as wrong.
  std::string play(const std::string& lines, const std::string& pictures = "pictures") const {
    // The stream is a temporary, so the file is closed and complete before the next statement
    // reads it. A second call in the same test overwrites it.
    std::ofstream(folder / "a.story") << lines;
    return Story({.pictures = folder / pictures}).play(folder / "a.story").value_or("");
  }

  const TemporaryFolder folder;
};

TEST_F(StoryTest, ALineThatIsUntrueFails) {
  const std::pair<std::string, const char*> cases[] = {
      {R"(see "nowhere")", "not on the screen"},
      {R"(tap nowhere.nothing)", "not on the screen"},
      {R"(not "a menu")", "is on the screen"},
      {R"(wait "nowhere" 0.1)", "did not come"},
      {R"(read count = "4")", R"(it says "3")"},
      {R"(read count > 3)", R"(it says "3")"},
      {R"(not nosuch.count)", "nothing is called nosuch"},
      {R"(gone count 0.1)", "stayed"},
      {R"(enabled "disabled")", "is disabled"},
      {R"(covered count)", "is not covered"},
      {R"(ended)", "goes on"},
      {R"(server got 1 role.Login)", "has not got that"},
      {R"(type "unheard")", "no edit box"},
      {R"(server got role.Login)", "has not got that"},
      {R"(server dance)", "error"},
      {R"(see a menu)", "write: see"},
      {R"(pass 1s)", "no number"},
      {R"(dance)", "no such command"},
      {R"(key left)", "no number: left"},
      {R"(player ..)", "no plain name"},
      {R"(picture ../after)", "no plain name"},
      {R"(follow 2 picturs)", "no such manner"},
      {R"(server got 0 copy.start copy_idd=1002)", "copy_idd"},
      {R"(server drop role.Login allways)", "nothing reads allways"},
      {R"(server slow role.Login 3s)", "no number: 3s"},
  };
  for (const auto& [line, fault] : cases) {
    const std::string report = play("gallery controls  # a remark\n\n" + line + "\npicture after\n");
    EXPECT_THAT(report, HasSubstr("a.story:3: " + line + "\n"));
    EXPECT_THAT(report, HasSubstr(fault));
    EXPECT_THAT(report, HasSubstr(R"("a radio menu")"));  // among what was on the screen
    EXPECT_TRUE(fs::remove(folder / "pictures/failed-a.png")) << line;
    EXPECT_FALSE(fs::exists(folder / "pictures/after.png")) << line;
  }
}

TEST_F(StoryTest, WhatAWindowCoversIsNotThereForThePlayer) {
  for (const std::string line : {"see count", "wait count 0.1", R"(tap "+")"}) {
    EXPECT_THAT(play("gallery controls\ntap \"opens a dialog\"\npass 1\n" + line),
                HasSubstr("a.story:4: " + line));
  }
}

TEST_F(StoryTest, NothingGoesOnAfterTheProgramHasQuit) {
  EXPECT_THAT(play("start\ntap \"退出游戏\"\nended\npass 1\n"),
              HasSubstr("a.story:4: pass 1\n    the program has ended"));
}

TEST_F(StoryTest, AnErrorThatTheGameSurvivesFailsAllTheSame) {
  EXPECT_THAT(play("start develop view=fiexed_account dev_server=a:b\npass 3\n"), HasSubstr("has no port"));
  EXPECT_EQ(play("start develop view=fiexed_account dev_server=a:b\nerror \"no port\"\npass 3\n"), "");
  // An expected error that has not come is noticed by whichever of these commands follows it.
  for (const char* end : {"pass 1", "start", "stop"})
    EXPECT_THAT(play(std::string("start\nerror \"no view\"\n") + end), HasSubstr("did not come"));
}

TEST_F(StoryTest, AFailureNamesTheFileThatHasTheLine) {
  std::ofstream(folder / "part") << "gallery controls\nsee nowhere\n";
  EXPECT_THAT(play("include part\n"), HasSubstr("part:2: see nowhere"));
}

TEST_F(StoryTest, TwoRunsWriteTheSamePictures) {
  const std::string lines = R"(screens 640 854
                               start
                               pass 4
                               picture way-in
                               gallery duel
                               pass 2
                               picture duel)";
  for (const char* run : {"first", "second"}) ASSERT_EQ(play(lines, run), "");
  for (const char* name : {"way-in-640.png", "way-in-854.png", "duel-640.png", "duel-854.png"}) {
    const auto first = readFile(folder / "first" / name);
    // Two pictures that could not be read might compare equal, so the first must have been read as
    // well.
    EXPECT_TRUE(first && first == readFile(folder / "second" / name)) << name;
  }
}
