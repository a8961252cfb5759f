// The commands that look at the screen, and fail when it is not as they say.
#include <google/protobuf/text_format.h>

#include <algorithm>
#include <regex>
#include <set>

#include "engine/files.h"
#include "engine/filesbelow.h"
#include "engine/menu.h"
#include "engine/screen.h"
#include "enginewrap/userdefault.h"
#include "eyes.h"
#include "mirror.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "story.h"
#include "zarn/text.h"

namespace {

// "not nosuch.x" could never fail, so a path must be made of names that some layout or code has.
void checkNames(const std::string& path) {
  // Gathered once, on the first call, and kept for later ones. Each file's stem goes in behind a
  // quote, so that the name of a layout file counts like a name written inside one.
  static const std::string sources = [] {
    std::string all;
    for (const auto& folder : resourceFolders()) {
      for (const char* part : {"resource/layout", "src", "tests/gallery"}) {
        for (const auto& file : filesBelow(folder / part, {".json", ".cpp", ".h"}))
          all += '"' + file.stem().string() + readFile(file).value_or("");
      }
    }
    return all;
  }();
  for (std::string name : zarn::explode(path, ".")) {
    // The quote in the search ties the match to the beginning of a name but not to its end: slot3
    // is cut to slot, which "slot{1..5} satisfies.
    name.erase(name.find_last_not_of("0123456789") + 1);  // of a family such as slot{1..5}
    if (sources.find('"' + name) == std::string::npos) throw std::runtime_error("nothing is called " + name);
  }
}

// The first number in what an element says: 120 of "Lv.120/200".
double numberIn(const std::string& text) {
  std::smatch found;
  if (!std::regex_search(text, found, std::regex(R"(-?\d+(\.\d+)?)")))
    throw std::runtime_error("it says \"" + text + "\"");
  return std::stod(found.str());
}

// Asks the button that Eyes finds for the node. An element without one throws, so it passes
// neither as enabled nor as disabled.
bool isEnabled(const Node& node) {
  if (const MenuItem* button = Eyes::buttonOf(node)) return button->isTouchEnabled();
  throw std::runtime_error("that is no button");
}

// Copies a picture at half its size into another.
void pasteHalved(Image& sheet, const Image& picture, int left, int top) {
  for (int y = 0; y < picture.height / 2; ++y) {
    for (int x = 0; x < picture.width / 2 * 4; ++x) {
      // x counts bytes, not pixels: x / 4 * 8 goes to the left one of two source pixels, and x % 4
      // picks the channel. For x = 5 that is byte 9 of the row, averaged with byte 13 and the same
      // two bytes one row below.
      const std::uint8_t* above = &picture.pixels[2 * y * picture.width * 4 + x / 4 * 8 + x % 4];
      const std::uint8_t* below = above + static_cast<std::ptrdiff_t>(picture.width) * 4;
      sheet.pixels[((top + y) * sheet.width + left) * 4 + x] =
          (above[0] + above[4] + below[0] + below[4]) / 4;
    }
  }
}

}  // namespace

std::shared_ptr<Node> Story::find(const Word& word) {
  return word.quoted ? Eyes::findText(word.text) : Eyes::findElement(word.text);
}

// Gives null both for what is absent and for what is covered, so wait goes on in either case.
std::shared_ptr<Node> Story::findUncovered(const Word& word) {
  const auto node = find(word);
  return node && !Eyes::isCovered(*node) ? node : nullptr;
}

// Looks once, without waiting, and never returns null. The checks that use it may dereference the
// result at once.
std::shared_ptr<Node> Story::need(const Word& word) {
  if (auto found = find(word)) return found;
  throw Failure("not on the screen");
}

void Story::wait(const Words& words) {
  await([&] { return findUncovered(words[0]) != nullptr; },
        words.size() > 1 ? number(words[1].text) : kPatience, "did not come, or stayed covered");
}

void Story::gone(const Words& words) {
  // This comes before the waiting, since a misspelt name is absent from the start and would pass
  // immediately.
  if (!words[0].quoted) checkNames(words[0].text);
  await([&] { return !find(words[0]); }, words.size() > 1 ? number(words[1].text) : kPatience, "stayed");
}

void Story::see(const Words& words) {
  if (Eyes::isCovered(*need(words[0]))) throw Failure("is covered");
}

void Story::covered(const Words& words) {
  if (!Eyes::isCovered(*need(words[0]))) throw Failure("is not covered");
}

void Story::notSee(const Words& words) {
  if (find(words[0])) throw Failure("is on the screen");
  // What is not there passes only if its names exist somewhere. Quoted text is exempt, as it may
  // come from the server or be put together while playing.
  if (!words[0].quoted) checkNames(words[0].text);
}

void Story::enabled(const Words& words) {
  if (!isEnabled(*need(words[0]))) throw Failure("is disabled");
}

void Story::disabled(const Words& words) {
  if (isEnabled(*need(words[0]))) throw Failure("is enabled");
}

// Keeps the number under the first word, where read looks it up. Noting the same name again
// replaces the old number.
void Story::note(const Words& words) { notes_[words[0].text] = numberIn(Eyes::read(*need(words[1]))); }

void Story::read(const Words& words) {
  const std::string text = Eyes::read(*need(words[0]));
  const std::string &sign = words[1].text, &wanted = words[2].text;
  if (!std::set<std::string>{"=", "<", ">", "<=", ">="}.contains(sign)) throw Failure("no such comparison");
  // The sign serves as a set of characters. Comparing 5 with 7 gives '<', which is contained in
  // both "<" and "<=", so either holds.
  const auto holds = [&](const auto& is, const auto& other) {
    return sign.find(is < other ? '<' : is > other ? '>' : '=') != std::string::npos;
  };
  const auto wantedNumber = [&] {
    // A wanted gold+20 is cut into the note gold and +20, whose sign stays on for stod. Without a
    // sign the cut is at the end and nothing is added. A word whose first part was not noted is
    // read as a plain number, so -5 works as well.
    const std::size_t cut = std::min(wanted.find_first_of("+-"), wanted.size());
    const auto noted = notes_.find(wanted.substr(0, cut));
    if (noted == notes_.end()) return number(wanted);
    return noted->second + (cut < wanted.size() ? std::stod(wanted.substr(cut)) : 0);
  };
  // Quotes around the wanted value choose the comparison: with them the whole text is compared as
  // a string, without them only its first number.
  if (words[2].quoted ? !holds(text, wanted) : !holds(numberIn(text), wantedNumber()))
    throw Failure("it says \"" + text + "\"");
}

void Story::picture(const Words& words) {
  savePicture(words[0].text, ::screen->picture());
  hold(2 * kGlance);
}

void Story::strip(const Words& words) {
  constexpr int kColumns = 4;
  // Twelve pictures, each four frames after the last, unless the words say otherwise.
  const int count = words.size() > 1 ? static_cast<int>(number(words[1].text)) : 12;
  const int step = words.size() > 2 ? static_cast<int>(number(words[2].text)) : 4;
  Image sheet;
  for (int i = 0; i < count; ++i) {
    const Image picture = ::screen->picture();
    const int width = picture.width / 2, height = picture.height / 2;
    // The first picture gives the size of the cells, so the sheet cannot be made earlier. Rows are
    // rounded up: 12 pictures take 3 rows and 13 take 4, with the unused cells left black.
    if (i == 0)
      sheet = Image::blank(width * kColumns, height * ((count + kColumns - 1) / kColumns), {0, 0, 0});
    pasteHalved(sheet, picture, i % kColumns * width, i / kColumns * height);
    for (int left = step; left > 0; --left) frame();
  }
  savePicture(words[0].text, sheet);
}

std::filesystem::path Story::savePicture(const std::string& name, const Image& image) {
  std::filesystem::create_directories(options_.pictures);
  auto path = options_.pictures / (fileName(name) + round_ + ".png");
  if (!image.save(path)) throw Failure("can't write " + path.string());
  return path;
}

void Story::same(const Words&) {
  frame();                              // the server has then handled all that the client has sent
  server_.order("show player.Update");  // time passes there, of which the client hears in the next frame
  for (int left = frames(regular_.lag); left >= 0; --left) frame();  // or after the lag
  pb::player::Update server;
  // The state is ordered again after the frames, so that both sides are compared as they are now.
  google::protobuf::TextFormat::ParseFromString(server_.order("show player.Update"), &server);
  if (const std::string apart = differences(server, heldByModels()); !apart.empty())
    throw Failure("the client's models are not the server's state:" + apart);
}

// Neither this text nor the player's tokens may stand where others can read them.
void Story::secret(const Words& words) {
  std::string written = log_;
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder_)) {
    if (file.is_regular_file() && file.path().filename() != "secrets")
      written += readFile(file.path()).value_or("");
  }
  for (const auto& text : {words[0].text, accountModel->token, protectedStore->GetStringForKey("session")}) {
    // An empty text is passed over, because find would report it in any string and the check would
    // fail without a leak.
    if (!text.empty() && written.find(text) != std::string::npos) throw Failure("was written down");
  }
}
