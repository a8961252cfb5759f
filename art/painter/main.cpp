// Paints every picture, figure, font and sound of the game from the tables beside this program.
#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <functional>
#include <iostream>
#include <regex>
#include <set>
#include <sstream>
#include <thread>

#include "figure.h"
#include "names.h"
#include "sheet.h"
#include "sound.h"

namespace fs = std::filesystem;

Json readTable(const fs::path& file) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error("cannot read " + file.string());
  try {
    return Json::parse(in, nullptr, true, true);
  } catch (const std::exception& e) {
    throw std::runtime_error(file.string() + ": " + e.what());
  }
}

namespace {

std::vector<fs::path> filesBelow(const fs::path& folder) {
  std::vector<fs::path> files;
  for (auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.is_regular_file()) files.push_back(entry.path());
  }
  std::sort(files.begin(), files.end());
  return files;
}

std::string contents(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

uint64_t digest(const std::string& text, uint64_t seed = 14695981039346656037u) {
  for (const unsigned char letter : text) seed = (seed ^ letter) * 1099511628211u;
  return seed;
}

// One file, or a pair of files, to be made. What it depends on is its order and the tables that all share.
struct Job {
  std::string target, order;
  std::function<void()> run;
};

struct Options {
  fs::path tables, out, depfile;
  std::vector<fs::path> asked;  // folders whose files ask for pictures and sounds by name
  double scale = 1;
  unsigned threads = std::max(1u, std::thread::hardware_concurrency());
};

// All sheets, and in which of them each frame is.
struct Sheets {
  std::map<std::string, Frames> sheets;
  std::map<std::string, std::string> home;

  void add(const std::string& sheet, const std::string& frame, const std::string& look) {
    if (!home.emplace(frame, sheet).second) throw std::runtime_error(frame + " is in " + home[frame] + " and in " + sheet);
    sheets[sheet][frame] = look;
  }
};

// The words of the game's own data in looks: "@skill_base.101.name:技能" is the name in that row, or else 技能.
class GameWords {
 public:
  explicit GameWords(const std::vector<fs::path>& asked) : asked_(asked) {}

  std::string fill(std::string look) {
    for (size_t at; (at = look.find('@')) != std::string::npos;) {
      const size_t end = std::min(look.find(' ', at), look.size());
      std::istringstream in(look.substr(at + 1, end - at - 1));
      std::string table, id, column, word;
      std::getline(in, table, '.');
      std::getline(in, id, '.');
      std::getline(in, column, ':');
      std::getline(in, word);
      for (const Json& row : rows(table)) {
        if (row.is_object() && row.contains("id") && row["id"].dump() == id && row.contains(column)) word = row[column];
      }
      look.replace(at, end - at, word);
    }
    return look;
  }

 private:
  const Json& rows(const std::string& table) {
    if (auto known = tables_.find(table); known != tables_.end()) return known->second;
    for (const fs::path& folder : asked_) {
      const fs::path file = folder / "data" / (table + ".json");
      if (fs::exists(file)) return tables_[table] = readTable(file);
    }
    return tables_[table] = Json::array();
  }

  const std::vector<fs::path>& asked_;
  std::map<std::string, Json> tables_;
};

class Painter {
 public:
  explicit Painter(const Options& options) : o_(options), studio_(o_.tables), words_(options.asked) {}

  void run() {
    readSheets();
    const std::set<std::string> asked = namesAskedFor();
    addFigures();
    addSounds(asked);
    addUnknown(asked);
    addFonts();
    for (auto& [sheet, frames] : sheets_.sheets) {
      std::string order;
      for (auto& [name, look] : frames) order += name + " " + look + "\n";
      add(sheet + ".plist", order, [this, &sheet = sheet, &frames = frames] {
        paintSheet(studio_, frames, o_.out / sheet, o_.scale);
      });
    }
    work();
    writeReport();
  }

 private:
  void add(const std::string& target, const std::string& order, std::function<void()> run) {
    jobs_.push_back({target, order, std::move(run)});
  }

  void readSheets() {
    for (const fs::path& file : filesBelow(o_.tables / "sheets")) {
      const Json table = readTable(file);
      for (auto& [sheets, frames] : table.items()) {
        for (const Named& sheet : expand(sheets)) {
          for (auto& [pattern, look] : frames.items()) {
            const std::string own = sheet.values.empty() ? pattern : sheet.fill(pattern);
            for (const Named& one : expand(own)) sheets_.add(sheet.name, one.name, words_.fill(one.fill(look)));
          }
        }
      }
    }
    const Json pictures = readTable(o_.tables / "pictures.json");
    for (auto& [pattern, look] : pictures.items()) {
      for (const Named& one : expand(pattern)) {
        const std::string own = one.fill(look);
        add(one.name, own, [this, own, name = one.name] { paintPicture(studio_, own, o_.out / name, o_.scale); });
      }
    }
  }

  // Every "....png", "....jpg" and "....mp3" in the code and the data of the game.
  std::set<std::string> namesAskedFor() {
    static const std::regex name(R"(["#]([A-Za-z0-9_\-]+\.(png|jpg|mp3))\")");
    std::set<std::string> names;
    for (const fs::path& folder : o_.asked) {
      if (!fs::exists(folder)) continue;
      for (const fs::path& file : filesBelow(folder)) {
        const std::string kind = file.extension();
        if (kind != ".json" && kind != ".cpp" && kind != ".h") continue;
        read_.push_back(file);
        const std::string text = contents(file);
        for (std::sregex_iterator i(text.begin(), text.end(), name), end; i != end; ++i) names.insert((*i)[1]);
      }
    }
    return names;
  }

  // What no table knows gets a look by its kind of name, and a line in the report.
  void addUnknown(const std::set<std::string>& asked) {
    const Json rules = readTable(o_.tables / "rules.json").at("frames");
    for (const std::string& name : asked) {
      if (name.ends_with(".mp3") || sheets_.home.contains(name)) continue;
      for (const Json& rule : rules) {
        if (!fits(name, rule[0])) continue;
        sheets_.add(rule[1], name, rule[2]);
        unknown_.push_back(name + " (" + rule[0].get<std::string>() + ")");
        break;
      }
    }
  }

  void addFigures() {
    for (const Figure& figure : studio_.cast->figures()) {
      const FigureFiles files = describe(figure, studio_);
      const std::string base = "character/" + figure.name + "/" + figure.name;
      for (auto& [frame, look] : files.frames) sheets_.sheets[base][frame] = look;
      add(base + ".json", files.description.dump(),
          [this, base, d = files.description] { std::ofstream(o_.out / (base + ".json")) << d.dump() << '\n'; });
    }
  }

  void addFonts() {
    const Json fonts = readTable(o_.tables / "fonts.json");
    for (auto& [name, font] : fonts.items()) {
      const std::string file = "font/" + name;
      add(file + ".fnt", font.dump(), [this, file, font = font] { paintFont(studio_, font, o_.out / file, o_.scale); });
    }
  }

  void addSounds(const std::set<std::string>& asked) {
    std::map<std::string, std::string> noises;
    const Json table = readTable(o_.tables / "sounds.json");
    for (auto& [pattern, noise] : table.items()) {
      for (const Named& one : expand(pattern)) noises[one.name] = one.fill(noise);
    }
    const Json music = readTable(o_.tables / "music.json");
    for (auto& [name, piece] : music.items()) {
      noises.erase(name);
      add("music/" + name, piece.dump(), [this, name = name, piece = piece] { playMusic(piece, o_.out / "music" / name); });
      music_.insert(name);
    }
    const Json rules = readTable(o_.tables / "rules.json").at("sounds");
    for (const std::string& name : asked) {
      if (!name.ends_with(".mp3") || noises.contains(name) || music_.contains(name)) continue;
      for (const Json& rule : rules) {
        if (!fits(name, rule[0])) continue;
        noises[name] = noises.at(rule[1]);
        unknown_.push_back(name + " (" + rule[0].get<std::string>() + ")");
        break;
      }
    }
    for (auto& [name, noise] : noises) {
      add("music/" + name, noise, [this, name = name, noise = noise] { playNoise(noise, o_.out / "music" / name); });
    }
  }

  // Runs the jobs whose order changed since the last time, the largest first, on all threads.
  void work() {
    uint64_t shared = digest(contents("/proc/self/exe"), 14695981039346656037u + uint64_t(o_.scale * 1000));
    for (const char* table : {"palette.json", "looks.json", "words.json"}) shared = digest(contents(o_.tables / table), shared);
    for (const char* folder : {"drawings", "figures"}) {
      for (const fs::path& file : filesBelow(o_.tables / folder)) shared = digest(contents(file), shared);
    }
    const fs::path memory = o_.out / "painter-memory.json";
    Json before = fs::exists(memory) ? Json::parse(contents(memory), nullptr, false) : Json::object(), now;
    if (!before.is_object()) before = Json::object();
    std::vector<Job*> todo;
    for (Job& job : jobs_) {
      now[job.target] = digest(job.order, shared);
      const bool same = before.value(job.target, uint64_t(0)) == now[job.target].get<uint64_t>();
      if (!same || !fs::exists(o_.out / job.target)) todo.push_back(&job);
      fs::create_directories((o_.out / job.target).parent_path());
    }
    std::stable_sort(todo.begin(), todo.end(), [](Job* a, Job* b) { return a->order.size() > b->order.size(); });
    std::atomic<size_t> next = 0;
    std::atomic<bool> failed = false;
    auto worker = [&] {
      for (size_t i; (i = next++) < todo.size();) {
        try {
          todo[i]->run();
        } catch (const std::exception& e) {
          std::cerr << "painter: " << todo[i]->target << ": " << e.what() << '\n';
          failed = true;
        }
      }
    };
    std::vector<std::thread> threads;
    for (unsigned i = 0; i < o_.threads; ++i) threads.emplace_back(worker);
    for (std::thread& thread : threads) thread.join();
    if (failed) throw std::runtime_error("not everything could be painted");
    for (auto& [target, _] : before.items()) {
      if (!now.contains(target)) fs::remove(o_.out / target);
    }
    std::ofstream(memory) << now.dump(0) << '\n';
    std::cout << "painted " << todo.size() << " of " << jobs_.size() << " files\n";
  }

  void writeReport() {
    Json index;
    for (auto& [frame, sheet] : sheets_.home) index[frame] = sheet + ".plist";
    std::ofstream(o_.out / "frames.json") << index.dump(0) << '\n';

    std::ofstream report(o_.out / "painter-report.txt");
    report << "Painted by the rule for their kind of name, because no table of art/ knows them:\n";
    for (const std::string& name : unknown_) report << "  " << name << '\n';
    report << "\nSheets and their frames:\n";
    for (auto& [sheet, frames] : sheets_.sheets) {
      if (sheet.starts_with("character/")) continue;
      report << sheet << ".plist\n";
      for (auto& [name, look] : frames) report << "  " << look.substr(0, look.find(' ')) << "  " << name << '\n';
    }
    if (o_.depfile.empty()) return;
    std::ofstream needs(o_.depfile);
    needs << (o_.out / "painter-report.txt").string() << ":";
    std::set<fs::path> folders;
    for (const fs::path& folder : o_.asked) {
      if (!fs::exists(folder)) continue;
      folders.insert(folder);
      for (auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_directory()) folders.insert(entry.path());
      }
    }
    for (const fs::path& file : read_) needs << " \\\n " << file.string();
    for (const fs::path& folder : folders) needs << " \\\n " << folder.string();
    needs << '\n';
  }

  const Options& o_;
  Studio studio_;
  GameWords words_;
  Sheets sheets_;
  std::vector<Job> jobs_;
  std::vector<fs::path> read_;
  std::set<std::string> music_;
  std::vector<std::string> unknown_;
};

}  // namespace

Studio::Studio(const fs::path& tables)
    : palette(readTable(tables / "palette.json")),
      looks(readTable(tables / "looks.json")),
      words(readTable(tables / "words.json")) {
  for (const fs::path& file : filesBelow(tables / "drawings")) drawings.add(readTable(file));
  cast = std::make_unique<Cast>(readTable(tables / "figures/bodies.json"), readTable(tables / "figures/motions.json"),
                                readTable(tables / "figures/cast.json"));
}
Studio::~Studio() = default;

int main(int argc, char** argv) {
  Options o;
  for (int i = 1; i + 1 < argc; i += 2) {
    const std::string key = argv[i], value = argv[i + 1];
    if (key == "--tables") o.tables = value;
    if (key == "--out") o.out = value;
    if (key == "--asked") o.asked.push_back(value);
    if (key == "--depfile") o.depfile = value;
    if (key == "--scale") o.scale = std::stod(value);
    if (key == "--threads") o.threads = std::stoi(value);
  }
  if (o.tables.empty() || o.out.empty()) {
    std::cerr << "painter --tables art/tables --out build/resource [--asked FOLDER]... [--scale 1] [--threads N]\n";
    return 2;
  }
  try {
    Painter(o).run();
  } catch (const std::exception& e) {
    std::cerr << "painter: " << e.what() << '\n';
    return 1;
  }
}
