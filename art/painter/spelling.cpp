/*
 * Throws at the first word in the tables that is not among those allowed, and names its place. The
 * constructor of Figures reads all that is below figures and gathers the names of bones, parts,
 * inks and layer groups; check then compares their uses with them. The gathering must be complete
 * before that, since one file may use a name that another gives. Drawings are checked against the
 * inks of Figures, and words, fonts and music against fixed lists.
 */
#include "spelling.h"

#include <set>

#include "figure.h"
#include "studio.h"

namespace fs = std::filesystem;

namespace {

using Words = std::set<std::string, std::less<>>;
using Keys = std::vector<std::string>;

// The words allowed in each kind of row. A new word must be added here too, or checkSpelling
// throws on the first table that has it.
const Words kBody = {"like", "size", "scale", "moves", "faces", "sheet",
                     "inks", "wear", "bones", "parts", "poses"};
const Words kFigure = {"body",   "moves", "size",   "scale", "faces",      "look", "inks",
                       "joints", "wear",  "throws", "poses", "animations", "crown"};
const Words kMotion = {"length", "next", "loop",   "keys", "events", "hit",  "box",  "reach",
                       "around", "blow", "follow", "hurt", "layers", "like", "hold", "warn"};
const Words kStyle = {"font", "top", "bottom", "edge", "border"};
const Words kFont = {"size", "style", "wide", "border", "letters"};
const Words kPiece = {"tempo", "level", "beats", "chords", "tracks"};
const Words kTrack = {"wave", "notes", "step", "bars", "gain", "ring", "soft", "octave"};

// Takes the keys as a copy, so that place + name leaves the caller's place as it was for the next
// round.
Keys operator+(Keys keys, const std::string& key) {
  keys.push_back(key);
  return keys;
}

// One table. Keys name a place in it, from the outside inwards.
class Table {
 public:
  explicit Table(const fs::path& file) : rows(readTable(file)), file_(file) {}

  // Finds only words that are too many; one that is left out of a row goes unnoticed.
  void allow(const Words& words, const Json& row, const Keys& place) const {
    for (const auto& [word, value] : row.items()) {
      if (!words.contains(word))
        throw std::runtime_error(placeOf(file_, place + word) + ": nothing reads " + word);
    }
  }

  void allow(const Words& words) const {
    for (const auto& [name, row] : rows.items()) allow(words, row, {name});
  }

  void checkLayers(const Json& lines, const Json& groups, const Keys& place) const {
    // What readLayers gives is dropped: it is called only to see whether it can read the lines.
    locating(file_, place, [&] { readLayers(lines, groups); });
  }

  const Json rows;

 private:
  fs::path file_;
};

// The tables of the figures, which share names of bones, parts and layers.
class Figures {
 public:
  explicit Figures(const fs::path& tables) {
    // Folders may have files of the same name, so each name holds a list. For a name that no
    // folder has, the lookups below make an empty list and their loops do nothing.
    for (const fs::path& file : filesBelow(tables / "figures")) tables_[file.filename()].emplace_back(file);
    learnInks(readTable(tables / "palette.json"));
    // If two files have a group of the same name, the later one replaces the earlier.
    for (const Table& table : tables_["layers.json"]) groups_.update(table.rows);
    for (const Table& table : tables_["bodies.json"]) {
      for (const Json& body : table.rows) learn(body);
    }
  }

  // The colours that drawings may have: those of the palette, and parts that figures give a colour.
  const Words& inks() const { return inks_; }

  void check() {
    for (const Table& table : tables_["layers.json"]) {
      for (const auto& [name, lines] : table.rows.items()) table.checkLayers(lines, groups_, {name});
    }
    for (const Table& table : tables_["bodies.json"]) {
      table.allow(kBody);
      for (const auto& [name, body] : table.rows.items()) checkLook(table, body, {name});
    }
    for (const Table& table : tables_["motions.json"]) {
      for (const auto& [name, motions] : table.rows.items()) checkMotions(table, motions, {name});
    }
    for (const Table& table : tables_["cast.json"]) {
      table.allow(kFigure);
      for (const auto& [name, figure] : table.rows.items()) {
        checkLook(table, figure, {name});
        table.allow(bones_, figure.value("joints", Json::object()), {name, "joints"});
        // A figure's inks are checked but not learned: it can only colour what the palette or a
        // body has named.
        table.allow(inks_, figure.value("inks", Json::object()), {name, "inks"});
        checkMotions(table, figure.value("animations", Json::object()), {name, "animations"});
      }
    }
  }

 private:
  void learn(const Json& body) {
    for (const Json& bone : body.value("bones", Json::array())) bones_.insert(bone.at(0));
    for (const Json& part : body.value("parts", Json::array()))
      parts_.insert({part.at(0), nearSide(part.at(0))});
    learnInks(body.value("inks", Json::object()));
  }

  void learnInks(const Json& inks) {
    for (const auto& [ink, colour] : inks.items()) inks_.insert(ink);
  }

  // What bodies and those who have them say alike.
  void checkLook(const Table& table, const Json& row, const Keys& place) const {
    table.allow(parts_, row.value("wear", Json::object()), place + "wear");
    checkPoses(table, row.value("poses", Json::object()), place + "poses");
  }

  void checkPoses(const Table& table, const Json& poses, const Keys& place) const {
    for (const auto& [name, pose] : poses.items()) {
      // A pose that is no object has no bones to compare and is passed over.
      if (pose.is_object()) table.allow(bones_, pose, place + name);
    }
  }

  void checkMotions(const Table& table, const Json& motions, const Keys& place) const {
    for (const auto& [name, motion] : motions.items()) {
      // This entry stands among the motions but holds poses by their names, which kMotion would
      // turn down.
      if (name == "poses") checkPoses(table, motion, place + name);
      if (name == "poses" || !motion.is_object()) continue;
      table.allow(kMotion, motion, place + name);
      table.checkLayers(motion.value("layers", Json::array()), groups_, place + name + "layers");
    }
  }

  std::map<std::string, std::vector<Table>> tables_;  // by the name of their files
  Json groups_ = Json::object();
  // kPain may stand wherever a bone may, without a body having to list it.
  Words bones_{kPain}, parts_, inks_;
};

}  // namespace

static void checkColours(const fs::path& file, const Words& inks) {
  const Json drawings = readTable(file);
  for (const auto& [name, lines] : drawings.items()) {
    for (const Json& line : lines) {
      const Shape shape = parseShape(line);
      // Only the name in front is looked up: red+2 counts as red, and a colour without such a sign
      // stays whole. Nested shapes pass whatever their colour is.
      const std::string ink = shape.colour.substr(0, shape.colour.find_first_of("+-/"));
      if (shape.kind != Shape::Nested && !inks.contains(ink))
        throw std::runtime_error(placeOf(file, {name}) + ": no colour named " + ink);
    }
  }
}

void checkSpelling(const fs::path& tables) {
  Figures figures(tables);
  figures.check();
  for (const fs::path& file : filesBelow(tables / "drawings")) checkColours(file, figures.inks());
  Table(tables / "words.json").allow(kStyle);
  Table(tables / "fonts.json").allow(kFont);
  const Table music(tables / "music.json");
  music.allow(kPiece);
  for (const auto& [name, piece] : music.rows.items()) {
    for (const Json& track : piece.at("tracks")) music.allow(kTrack, track, {name, "tracks"});
  }
}
