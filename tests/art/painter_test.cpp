/*
 * Checks the tools that make pictures, fonts and noises out of short texts, from the names of
 * frames to the bytes of the finished files. The painting tests share one Studio, which is loaded
 * once, but write into a folder of their own. Most of them make a thing twice or with one thing
 * changed, and compare the files. Wrong texts have to end in an exception whose message names the
 * wrong word, so that a misspelling can't pass unnoticed.
 */
#include <gmock/gmock.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include "../support/temporaryfolder.h"
#include "cast.h"
#include "loudness.h"
#include "names.h"
#include "sheet.h"
#include "sound.h"
#include "spelling.h"
#include "windup.h"
#include "wording.h"
#include "works.h"

using testing::ElementsAre;

namespace {

// Expands the pattern and fills the look for each name, as "name: look", so that one list shows
// both.
std::vector<std::string> rows(const std::string& pattern, const std::string& look) {
  std::vector<std::string> out;
  for (const Named& one : expand(pattern)) out.push_back(one.name + ": " + one.fill(look));
  return out;
}

TEST(NamesTest, OneLineTellsManyFrames) {
  EXPECT_THAT(rows("plain.png", "star"), ElementsAre("plain.png: star"));
  EXPECT_THAT(
      rows("gem_{9..11}.png", "gem number #1"),
      ElementsAre("gem_9.png: gem number 9", "gem_10.png: gem number 10", "gem_11.png: gem number 11"));
  // #0 is the whole name, and the leading zero of 08 keeps the numbers two digits wide.
  EXPECT_THAT(rows("icon_{08..10}", "#0"),
              ElementsAre("icon_08: icon_08", "icon_09: icon_09", "icon_10: icon_10"));
  // A list in brackets is walked through by the place of the brace's value, and begins again at its end.
  EXPECT_THAT(rows("{a,b,c}_{up,down}", "[red blue]#1 [big _]#2"),
              ElementsAre("a_up: red big", "a_down: red ", "b_up: blue big", "b_down: blue ", "c_up: red big",
                          "c_down: red "));
  // #t runs from 0 to 1 over the frames: the second of four has 1/3, or 0.333. ice*3 fills three
  // places of the list, so fire falls to the fourth.
  EXPECT_THAT(rows("{1..4}", "[ice*3 fire]#1 #t"),
              ElementsAre("1: ice 0.000", "2: ice 0.333", "3: ice 0.667", "4: fire 1.000"));
}

TEST(NamesTest, StarsFitAnything) {
  EXPECT_TRUE(fits("ui_icon_props_7.png", "ui_icon_*"));
  EXPECT_TRUE(fits("ui_new_close_up.png", "*close*_up.png"));
  // The star must be able to swallow the first "_up", or the rest of the name would be left over.
  // A pattern has to cover the name from its first letter to its last.
  EXPECT_TRUE(fits("a_up_up.png", "*_up.png"));
  EXPECT_FALSE(fits("ui_close_up.png", "*_down.png"));
  EXPECT_FALSE(fits("my_ui_icon_1.png", "ui_icon_*"));
}

TEST(WordingTest, TurnsWordsIntoTraditionalOnes) {
  Wording wording({{"级宝石", "級寶石"}, {"天", "天"}});
  EXPECT_EQ(wording.traditional("90x24 slot + word 第3级宝石： gold + word 天"),
            "90x24 slot + word 第3級寶石： gold + word 天");
  // 天 stands in the table as its own translation and so isn't missing. 第 has no entry: it is kept
  // as it was and reported.
  EXPECT_THAT(wording.missing(), ElementsAre("第"));
}

class PaintingTest : public testing::Test {
 protected:
  // One Studio serves the whole suite, so a test must not leave changes in it.
  static void SetUpTestSuite() { studio = new Studio("art/tables"); }
  static void TearDownTestSuite() { delete studio; }

  std::string path(const std::string& name) const { return folder_ / name; }

  static inline Studio* studio = nullptr;

 private:
  const TemporaryFolder folder_;
};

// A build is the same on every machine only if chance, the order of threads and time leave no trace.
TEST_F(PaintingTest, SameTablesGiveTheSameBytes) {
  const Frames frames = {{"rock.png", "80x60 rocks stone cap=moss"},
                         {"hero.png", "90x90 figure hero_1001 bust"},
                         {"button.png", "103x42 button teal"}};
  // The two sheets differ only in their file names, which must not find their way into the
  // picture.
  paintSheet(*studio, frames, path("one"), 1);
  paintSheet(*studio, frames, path("two"), 1);
  EXPECT_EQ(contents(path("one.png")), contents(path("two.png")));
  EXPECT_NE(contents(path("one.plist")).find("<key>button.png</key>"), std::string::npos);

  // The rush of two noises differs with their names, though.
  const auto played = [&](const std::string& name) {
    playNoise("0.2 level=-9 + hiss 900>200 for=0.1", path(name));
    return contents(path(name));
  };
  EXPECT_EQ(played("one.mp3"), played("one.mp3"));
  EXPECT_NE(played("one.mp3"), played("two.mp3"));
}

TEST_F(PaintingTest, WhatAStoppedPainterHasBegunIsMadeAgain) {
  std::string memory;  // as the painter would leave it if it were killed now
  const auto paint = [&](const std::string& colour) {
    Works works(path(""));
    works.add("coin", colour, [&] {
      save(path("coin"), colour);
      // Read while the work is still running, after its file has been written but before the
      // painter can note it as done.
      memory = contents(path("painter-memory.json"));
    });
    works.run("", {}, 1);
  };
  paint("gold");
  paint("red");
  // The coin is red now, and the memory is the one from the middle of painting it. If that still
  // told of a finished gold coin, the next call would skip the work and leave the red one.
  save(path("painter-memory.json"), memory);
  paint("gold");
  EXPECT_EQ(contents(path("coin")), "gold");
}

TEST_F(PaintingTest, APictureThatIsGoneIsPaintedAgain) {
  const auto paint = [&] {
    Works works(path(""));
    // The work is named after the plist, which is still there after the png has been removed, and
    // its look is unchanged. Only a check for the picture itself can bring it back.
    works.add("sheet.plist", "", [&] { paintSheet(*studio, {{"a.png", "9x9 fill red"}}, path("sheet"), 1); });
    works.run("", {}, 1);
  };
  paint();
  std::filesystem::remove(path("sheet.png"));
  paint();
  EXPECT_TRUE(std::filesystem::exists(path("sheet.png")));
}

TEST_F(PaintingTest, AFontThatWasRemovedLeavesNoFile) {
  const Json look = {{"size", 20}, {"style", "white"}};
  paintFonts(*studio, {{"old", look}, {"new", look}}, path(""), 1);
  paintFonts(*studio, {{"new", look}}, path(""), 1);
  EXPECT_TRUE(std::filesystem::exists(path("new.fnt")));
  EXPECT_FALSE(std::filesystem::exists(path("old.fnt")));
}

// Gives the message of what the work throws, or "none" if it returns. What isn't a std::exception
// passes through.
std::string faultOf(const std::function<void()>& work) {
  try {
    work();
  } catch (const std::exception& e) {
    return e.what();
  }
  return "none";
}

TEST_F(PaintingTest, AWrongLookIsAnErrorThatNamesTheFrame) {
  const std::pair<const char*, const char*> faults[] = {
      {"20x20 sowrd", "odd.png: no look or drawing named sowrd"},
      {"20x20 sword siez=0.3", "odd.png: sword has no use for siez=0.3"},
      {"20x20 sword steel=glod", "odd.png: sword has no use for steel=glod"},
      {"20x20 disc 0 gold 1 raised", "odd.png: disc has no use for raised"}};
  // A sheet puts the frame's name before the fault, while a noise below tells the fault alone.
  for (const auto& [look, fault] : faults)
    EXPECT_EQ(faultOf([&, look = look] { paintSheet(*studio, {{"odd.png", look}}, path("odd"), 1); }), fault);
  EXPECT_EQ(faultOf([&] { playNoise("0.2 level=-9 + sine 60 gian=1", path("odd.mp3")); }),
            "sine has no use for gian=1");
}

TEST(SpellingTest, AWordThatNothingReadsIsToldWithItsLine) {
  const TemporaryFolder tables;
  for (const char* folder : {"figures", "drawings"}) std::filesystem::create_directory(tables / folder);
  for (const char* file : {"palette.json", "words.json", "fonts.json", "music.json"})
    save(tables / file, "{}");
  save(tables / "figures/bodies.json",
       R"({"man": {"bones": [["hand"]], "parts": [["weapon"], ["armback"]]}})");
  const auto faultIn = [&](const std::string& figure) {
    save(tables / "figures/cast.json", "{\n\"fool\": {},\n\"knight\": {" + figure + "}}");
    return faultOf([&] { checkSpelling(tables); });
  };
  const std::string line = (tables / "figures/cast.json").string() + ":3: ";
  // The correct figure comes first, to show that the small tables above raise no fault themselves.
  // "arm" is a valid word although the body has only an "armback".
  EXPECT_EQ(faultIn(R"("wear": {"weapon": "sword", "arm": ""}, "joints": {"hand": [0, 0]})"), "none");
  EXPECT_EQ(faultIn(R"("wear": {"waepon": "sword"})"), line + "nothing reads waepon");
  EXPECT_EQ(faultIn(R"("waer": {"weapon": "sword"})"), line + "nothing reads waer");
  EXPECT_EQ(faultIn(R"("animations": {"idle": {"layers": ["spark mirored | 0"]}})"),
            line + "a layer has no use for mirored");
}

TEST_F(PaintingTest, NoBeamGoesBackwards) {
  for (const Figure& figure : studio->cast->figures()) {
    for (const auto& [animation, layers] : figure.layers) {
      for (const Layer& layer : layers) {
        if (layer.drawing != "fx-beam") continue;
        // The product is the upward share of the beam: a turn of 90 with a scaleY of 1 gives 1,
        // and a turn of -90 gives -1 unless scaleY is negative too. The small tolerance is for
        // turns such as 180, whose sine isn't exactly 0 in floating point.
        for (const Layer::Key& key : layer.keys)  // drawn upright
          EXPECT_GE(std::sin(key.turn * M_PI / 180) * key.scaleY, -1e-6) << figure.name << ' ' << animation;
      }
    }
  }
}

// The game lays its screens out in points, and learns from the picture how many pixels these are.
TEST_F(PaintingTest, ADenseSheetHasMorePixelsAndTheSamePoints) {
  const Frames frames = {
      {"a.png", "30x20 fill red"}, {"b.png", "30x20 fill red"}, {"c.png", "20x30 fill red"}};
  paintSheet(*studio, frames, path("dense"), 3);
  // The png is read now because paintPicture writes over the same file further down.
  const std::string list = contents(path("dense.plist")), png = contents(path("dense.png"));
  // Cuts out the first "{{x,y},{width,height}}" after the frame's name. The sizes are in points,
  // so they stay 30 by 20 at density 3. Frames that look alike share one place.
  const auto placeOf = [&](const std::string& name) {
    const size_t from = list.find("{{", list.find(name));
    return list.substr(from, list.find('<', from) - from);
  };
  EXPECT_THAT(placeOf("a.png"), testing::EndsWith("{30,20}}"));
  EXPECT_THAT(placeOf("c.png"), testing::EndsWith("{20,30}}"));
  EXPECT_EQ(placeOf("b.png"), placeOf("a.png"));

  paintPicture(*studio, "30x20 fill red", path("dense.png"), 3);
  const std::string one = contents(path("dense.png"));
  // A PNG has its width and height at bytes 16 to 23, highest byte first: 30 and 20 points times 3
  // are 0x5a and 0x3c. The length is given because the text holds zero bytes.
  EXPECT_EQ(one.substr(16, 8), std::string("\0\0\0\x5a\0\0\0\x3c", 8));  // 90 x 60
  for (const std::string& file : {png, one})
    EXPECT_EQ(file.substr(37, 13), std::string("tEXtDensity") + '\0' + '3');
}

TEST_F(PaintingTest, ALargeSheetComesInPagesThatGoWhenItShrinks) {
  const Frames frames = {
      {"a.png", "1500x1000 fill red"}, {"b.png", "1500x1000 fill blue"}, {"c.png", "9x9 fill red"}};
  const auto pageOfB = [&] {
    const std::string list = contents(path("paged.plist"));
    return list.find("<key>page</key><integer>2</integer>", list.find("b.png")) != std::string::npos;
  };
  // The last argument alone decides whether the same frames may spread over pages. Painting
  // without it must also remove the second page of the time before.
  paintSheet(*studio, frames, path("paged"), 1, true);
  EXPECT_TRUE(pageOfB());
  EXPECT_TRUE(std::filesystem::exists(path("paged-2.png")));
  paintSheet(*studio, frames, path("paged"), 1, false);
  EXPECT_FALSE(pageOfB());
  EXPECT_FALSE(std::filesystem::exists(path("paged-2.png")));
}

TEST_F(PaintingTest, ASheetThatNoPhoneCouldLoadIsAnError) {
  // 2100 points at density 2 make 4200 pixels; the size in points alone doesn't tell whether a
  // sheet is too long.
  EXPECT_THROW(paintSheet(*studio, {{"long.png", "2100x2 fill red"}}, path("long"), 2), std::runtime_error);
}

TEST_F(PaintingTest, OnlyAHurtFaceIsInPainAndAVisorHidesIt) {
  const Json hero = studio->cast->find("hero_1001").poses, titan = studio->cast->find("monster_2008").poses;
  // The sixth number of a turn hides the part if it is 0; a shorter turn counts as shown.
  const auto isHidden = [](const Json& turn) { return turn.size() > 5 && turn[5] == 0; };
  EXPECT_TRUE(isHidden(hero.at("stand").at(kPain)));
  EXPECT_FALSE(isHidden(hero.at("hurt+pained").at(kPain)));
  // The titan's pose has no entry for pain at all, instead of a hidden one.
  EXPECT_FALSE(titan.at("launched+pained").contains(kPain));
}

TEST(WindupTest, MarksTheGroundOnWhichFeetAreHit) {
  const Json blow = {{"attack", {0.4, 0.5, 20, 0, 130, 100}}, {"events", {{0.6, "skill"}}}};
  // The zone lies around the middle of the blow: it begins at 20 and is 130 wide, so 20 + 65 = 85.
  // Given as a range, -65 and 130 have their middle at 0, with the same size.
  EXPECT_THAT(warningOf(blow, true), testing::StartsWith("zone behind at=85,0 size=2.3 "));
  EXPECT_THAT(warningOf(blow, {-65, 130}), testing::StartsWith("zone behind at=0,0 size=2.3 "));
}

// However a noise is made, it comes out as loud as its table says. The encoder adds to the peaks, but even
// what asks for more than there is must not clip.
TEST_F(PaintingTest, NoisesAreAsLoudAsAskedAndNeverClip) {
  const auto played = [&](const std::string& noise) {
    playNoise(noise, path("noise.mp3"));
    Samples samples;
    OggVorbis_File file;
    EXPECT_EQ(ov_fopen(path("noise.mp3").c_str(), &file), 0);
    float** channels = nullptr;
    // The file is Ogg Vorbis in spite of its name. Reading ends at 0, the end of the file, or at a
    // negative number, an error. The first channel is enough to measure.
    for (long count; (count = ov_read_float(&file, &channels, 1024, nullptr)) > 0;)
      samples.insert(samples.end(), channels[0], channels[0] + count);
    ov_clear(&file);
    return samples;
  };
  for (const std::string steps :
       {" + sine 60", " + hiss 9000>300 for=0.1 gain=3", " + bell 1200 n=3 gain=0.1"}) {
    // The steps have gains from 0.1 to 3, but the level of the table has to win, to within 0.5.
    EXPECT_NEAR(loudness(played("0.4 level=-16" + steps), 0.05), -16, 0.5) << steps;
    const Samples loud = played("0.4 level=-5" + steps);
    EXPECT_LT(std::abs(*std::ranges::max_element(loud, {}, [](float s) { return std::abs(s); })), 0.95)
        << steps;
  }
  EXPECT_THROW(playNoise("0.4 + sine 60", path("noise.mp3")), std::runtime_error);  // names no level
}

}  // namespace
