// Paints every picture, figure, font and sound of the game from the tables beside this program.
#include <algorithm>
#include <iostream>
#include <sstream>
#include <thread>

#include "cast.h"
#include "figurefiles.h"
#include "game.h"
#include "look.h"
#include "names.h"
#include "sheet.h"
#include "sound.h"
#include "spelling.h"
#include "wording.h"
#include "works.h"

namespace fs = std::filesystem;

namespace {

// From the output folder: what a Traditional build has instead of the files there.
constexpr const char* kTraditional = "../tw/resource/";

struct Options {
  fs::path tables, out, depfile;
  std::vector<fs::path> asked;  // folders whose files ask for pictures and sounds by name
  std::string look;             // only this look is painted, into the file OUT, to try it out
  unsigned threads = std::max(1u, std::thread::hardware_concurrency());
};

// The add methods turn the tables into orders: for each output file its path, a text that its
// contents follow from, and a function that makes it. works_.run() is called when all have been
// added. The functions keep `this`, so the Painter has to stay where it is until they are done,
// and o_ is a reference, so the Options must outlive it.
class Painter {
 public:
  explicit Painter(const Options& options)
      : o_(options),
        studio_(o_.tables),
        game_(options.asked),
        works_(o_.out),
        wording_(table("traditional.json")),
        rules_(table("rules.json")),
        densities_(table("density.json")),
        pages_(table("pages.json")) {}

  // The order matters: addSheets() skips the names that addPictures() has put into pictures_, and
  // hands over the sheets that addFigures() has begun to fill. Missing words raise their error
  // only after the report is written, so that it can list them all.
  void run() {
    checkNames(studio_);
    addPictures();
    addFigures();
    addSheets();
    addFonts();
    addSounds();
    fs::remove(report_);  // there is none while the pictures are not whole
    works_.run(whatAllShare(), studio_.sources, o_.threads);
    writeIndex();
    writeReport();
    if (!wording_.missing().empty())
      throw std::runtime_error("no Traditional form of " + *wording_.missing().begin() +
                               "; run tools/traditional");
    // A table that was saved since the start is newer, and so is a folder that loses a picture later.
    fs::last_write_time(report_, start_);
    std::error_code notOurs;  // the next build only looks once more at what another account has made
    for (const fs::path& folder : works_.folders()) fs::last_write_time(folder, start_, notOurs);
    if (!o_.depfile.empty()) game_.writeNeeds(o_.depfile, report_, works_.folders());
  }

 private:
  Json table(const std::string& file) const { return readTable(o_.tables / file); }

  // Adds a file that holds pictures; PAINT gets their density.
  void addPainted(const std::string& folder, const std::string& file, const std::string& order,
                  std::function<void(int)> paint) {
    // The first row that fits the file decides, and the density is 1 when none does. It is part of
    // the order, so a change to density.json changes the orders of the files it concerns.
    const auto row = std::ranges::find_if(densities_, [&](const Json& one) { return fits(file, one[0]); });
    const int density = row == densities_.end() ? 1 : row->at(1).get<int>();
    works_.add(folder + file, order + std::to_string(density),
               [this, paint = std::move(paint), density] { withOrigin([&] { paint(density); }); });
  }

  // Does the work. An error in a frame tells first where its look stands.
  template <class Work>
  void withOrigin(const Work& work) const {
    try {
      work();
    } catch (const FrameError& e) {
      // Frames of figures and those made by a rule are not entered in origins_; their error goes
      // on unchanged.
      const auto origin = origins_.find(e.frame);
      if (origin == origins_.end()) throw;
      throw std::runtime_error(placeOf(origin->second.file, origin->second.keys) + ": " + e.what());
    }
  }

  void addPictures() {
    const Json pictures = table("pictures.json");
    for (auto& [pattern, look] : pictures.items()) {
      for (const Named& one : expand(pattern)) {
        const std::string own = game_.fillIn(one.fill(look));
        addPicture("", one.name, own);
        if (const std::string other = wording_.traditional(own); other != own)
          addPicture(kTraditional, one.name, other);
        // a/b.png is entered as b.png in pictures_, the form in which addSheets() compares it with
        // the names the game asks for, and as b in origins_.
        pictures_.insert(fs::path(one.name).filename());
        origins_[fs::path(one.name).stem()] = {o_.tables / "pictures.json", {pattern}};
      }
    }
  }

  void addPicture(const std::string& folder, const std::string& name, const std::string& look) {
    addPainted(folder, name, look, [this, look, file = o_.out / (folder + name)](int density) {
      paintPicture(studio_, look, file, density);
    });
  }

  void addFigures() {
    for (const Figure& figure : studio_.cast->figures()) {
      if (figure.isLook) continue;
      FigureFiles files = naming("figure " + figure.name, [&] { return describe(figure, studio_); });
      addFigure(figure.name, files.description);
      sheets_[figure.sheet.empty() ? folder(figure.name) : figure.sheet].merge(files.frames);
    }
    // Looks: what covers the parts of a figure to dress it up as another one.
    for (const Json& row : game_.rows("dressup_base")) {
      const std::string avatar = row.at("avatar"), sheet = row.at("sheet"),
                        number = std::to_string(row.at("look").get<int>());
      const Cast& cast = *studio_.cast;
      const std::string other =
          cast.knows(avatar + "_" + number) ? avatar + "_" + number : row.at("name").get<std::string>();
      for (const std::string part : row.at("parts")) {
        // The sheet's name loses its last "_h" and what follows: sheet knight_h2, avatar knight,
        // part head and look 2 give knight/knight_head_2.png. Without "_h" the whole name stays,
        // because rfind() gives npos.
        const std::string frame =
            sheet.substr(0, sheet.rfind("_h")) + "/" + avatar + "_" + part + "_" + number + ".png";
        sheets_[folder(sheet)][frame] = coverLook(cast.find(avatar), cast.find(other), part, studio_);
      }
      dresses_.insert(sheet);
    }
    for (const std::string& sheet : dresses_) addFigure(sheet, describe(Figure{}, studio_).description);
  }

  static std::string folder(const std::string& figure) { return "character/" + figure + "/" + figure; }

  void addFigure(const std::string& name, const Json& description) {
    const std::string file = folder(name) + ".json";
    works_.add(file, description.dump(),
               [this, file, text = description.dump()] { save(o_.out / file, text + '\n'); });
  }

  void addSheets() {
    for (const fs::path& file : filesBelow(o_.tables / "sheets")) {
      const Json table = readTable(file);
      for (auto& [sheets, frames] : table.items()) {
        for (const Named& sheet : expand(sheets)) {
          for (auto& [pattern, look] : frames.items()) {
            // The values that the sheet's name was expanded with go into the frame patterns first.
            // What comes out is expanded once more, so one entry can describe a row of sheets,
            // each with a row of frames.
            const std::string own = sheet.values.empty() ? pattern : sheet.fill(pattern);
            for (const Named& one : expand(own)) {
              addFrame(sheet.name, one.name, game_.fillIn(one.fill(look)));
              origins_[one.name] = {file, {sheets, pattern}};
            }
          }
        }
      }
    }
    // Has to follow the tables: the pictures and frames they name are in pictures_ or home_ by
    // now, and only the rest falls to a rule. A rule holds the pattern, the sheet and the look, in
    // that order. Sounds are checked in addSounds().
    for (const std::string& name : game_.names()) {
      if (name.ends_with(".mp3") || home_.contains(name) || pictures_.contains(name)) continue;
      if (const Json* rule = ruleFor(name)) addFrame((*rule)[1], name, (*rule)[2]);
    }
    for (auto& [sheet, frames] : sheets_) {
      addSheet("", sheet, frames);
      Frames other = frames;
      for (auto& [name, look] : other) look = wording_.traditional(look);
      if (other != frames) addSheet(kTraditional, sheet, other);
    }
  }

  void addSheet(const std::string& folder, const std::string& sheet, const Frames& frames) {
    const bool inPages = std::ranges::any_of(pages_, [&](const Json& one) { return fits(sheet, one); });
    // A sheet that pages.json begins or ceases to name gets another order, even though its frames
    // stay the same.
    std::string order = inPages ? "pages\n" : "";
    for (auto& [name, look] : frames) order += name + " " + look + "\n";
    addPainted(folder, sheet + ".plist", order,
               [this, frames, inPages, file = o_.out / (folder + sheet)](int density) {
                 paintSheet(studio_, frames, file, density, inPages);
               });
  }

  // Lets a frame be on one sheet only: emplace() refuses a name that home_ already has, and home_
  // still tells the first sheet for the message. Frames of figures go straight into sheets_, so
  // they are neither checked here nor listed in frames.json.
  void addFrame(const std::string& sheet, const std::string& frame, const std::string& look) {
    if (!home_.emplace(frame, sheet).second)
      throw std::runtime_error(frame + " is in " + home_[frame] + " and in " + sheet);
    sheets_[sheet][frame] = look;
  }

  void addFonts() {
    const Json fonts = table("fonts.json");
    // One work paints all the fonts; numbers.png stands for them, and its density counts for the
    // whole folder.
    addPainted("", "font/numbers.png", fonts.dump(),
               [this, fonts](int density) { paintFonts(studio_, fonts, o_.out / "font", density); });
  }

  void addSounds() {
    const Json music = table("music.json"), table = this->table("sounds.json");
    for (auto& [name, piece] : music.items()) {
      works_.add("music/" + name, piece.dump(),
                 [this, name = name, piece = piece] { playMusic(piece, o_.out / "music" / name); });
    }
    std::set<std::string> noises;
    for (auto& [pattern, noise] : table.items()) {
      for (const Named& one : expand(pattern)) {
        noises.insert(one.name);
        works_.add("music/" + one.name, one.fill(noise),
                   [this, pattern = pattern, name = one.name, noise = one.fill(noise)] {
                     locating(o_.tables / "sounds.json", {pattern},
                              [&] { playNoise(noise, o_.out / "music" / name); });
                   });
      }
    }
    // Unlike pictures, sounds have no rule to fall back on, so a name without an entry stops the
    // program before works_.run().
    for (const std::string& name : game_.names()) {
      if (name.ends_with(".mp3") && !noises.contains(name) && !music.contains(name))
        throw std::runtime_error(game_.placeOfName(name) + ": no table has the sound " + name);
    }
  }

  // Pictures that the game asks for and no table has. The first rule that fits the name makes them, and the
  // report lists them.
  const Json* ruleFor(const std::string& name) {
    for (const Json& rule : rules_) {
      if (!fits(name, rule[0])) continue;
      unknown_.emplace(name, rule[0]);
      return &rule;
    }
    return nullptr;
  }

  // Holds the bytes of the running program, which Linux offers as /proc/self/exe, so a rebuilt
  // painter changes this text just as an edited palette or words table does. works_.run() gets it
  // once for all the files.
  std::string whatAllShare() const {
    std::string all = contents("/proc/self/exe");
    for (const char* file : {"palette.json", "words.json"}) all += contents(o_.tables / file);
    return all;
  }

  // Without the pictures that no table knows, so that whoever checks a name finds a misspelt one missing.
  void writeIndex() const {
    Json index;
    for (auto& [frame, sheet] : home_)
      if (!unknown_.contains(frame)) index[frame] = sheet + ".plist";
    save(o_.out / "frames.json", index.dump(0) + '\n');
  }

  void writeReport() const {
    std::ostringstream report;
    if (!wording_.missing().empty()) report << "Words without a Traditional form:\n";
    for (const std::string& word : wording_.missing()) report << "  " << word << '\n';
    report << "\nMade by the rule for their kind of name, because no table of art/ knows them:\n";
    for (auto& [name, rule] : unknown_) report << "  " << name << " (" << rule << ")\n";
    report << "\nSheets and their frames:\n";
    for (auto& [sheet, frames] : sheets_) {
      // Sheets of figures are left out. The others show the first word of each look, so "slot +
      // sword" is listed as slot.
      if (sheet.starts_with("character/")) continue;
      report << sheet << ".plist\n";
      for (auto& [name, look] : frames)
        report << "  " << look.substr(0, look.find(' ')) << "  " << name << '\n';
    }
    save(report_, report.str());
  }

  // Members are built in the order they stand in. start_ comes first, so that its time lies before
  // the reading of any table, and o_ comes before report_, studio_ and the tables, which need it.
  const fs::file_time_type start_ = fs::file_time_type::clock::now();
  const Options& o_;
  const fs::path report_ = o_.out / "painter-report.txt";
  Studio studio_;
  Game game_;
  Works works_;
  Wording wording_;
  Json rules_, densities_, pages_;
  std::map<std::string, Frames> sheets_;
  std::map<std::string, std::string> home_;  // frame to sheet
  // The table and the keys that lead to the look in it: the pattern for a picture, the sheets'
  // pattern and then the frame's for a sheet.
  struct Origin {
    fs::path file;
    std::vector<std::string> keys;
  };
  std::map<std::string, Origin> origins_;       // by frame: where its look stands
  std::set<std::string> dresses_, pictures_;    // sheets of looks; files that hold one picture
  std::map<std::string, std::string> unknown_;  // name to the rule that made it
};

}  // namespace

int main(int argc, char** argv) {
  Options o;
  // Arguments come in pairs after the program's name, so argc has to be odd; a key without a value
  // brings up the usage text.
  bool known = argc % 2 == 1;
  for (int i = 1; i + 1 < argc; i += 2) {
    const std::string key = argv[i], value = argv[i + 1];
    if (key == "--tables") {
      o.tables = value;
    } else if (key == "--out") {
      o.out = value;
    } else if (key == "--asked") {
      o.asked.push_back(value);
    } else if (key == "--depfile") {
      o.depfile = value;
    } else if (key == "--look") {
      o.look = value;
    } else if (key == "--threads") {
      o.threads = std::stoi(value);
    } else {
      known = false;
    }
  }
  if (!known || o.tables.empty() || o.out.empty()) {
    std::cerr << "painter --tables art/tables --out build/resource [--asked FOLDER]... [--threads N]\n"
                 "painter --tables art/tables --out try.png --look \"90x90 slot + sword\"\n";
    return 2;
  }
  try {
    if (o.look.empty()) {
      checkSpelling(o.tables);
      Painter(o).run();
    } else {
      // A look to try out goes straight into the file OUT at density 2, whatever density.json
      // says, and without the spelling check, the orders or the report.
      paintPicture(Studio(o.tables), o.look, o.out, 2);
    }
  } catch (const std::exception& e) {
    std::cerr << "painter: " << e.what() << '\n';
    return 1;
  }
}
