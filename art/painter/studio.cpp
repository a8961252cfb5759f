/*
 * Loads the tables into a Studio and holds the helpers that read and write files. The constructor
 * reads palettes, looks and words first, then the drawings, then the cast that is built from them.
 * Along the way it fills `sources` with the full text of each drawing, look and figure, so that a
 * change in one can be noticed.
 */
#include "studio.h"

#include <algorithm>
#include <fstream>
#include <stdexcept>

#include "cast.h"
#include "works.h"

namespace fs = std::filesystem;

// The rows of all files of one name in a folder and below it.
static Json readTables(const fs::path& folder, const std::string& name) {
  Json all = Json::object();
  for (const fs::path& file : filesBelow(folder)) {
    if (file.filename() != name) continue;
    const Json table = readTable(file);
    for (auto& [id, row] : table.items()) {
      // An id may stand in one file only; emplace leaves the first row as it is and reports the
      // second.
      if (!all.emplace(id, row).second) throw std::runtime_error(file.string() + ": a second row " + id);
    }
  }
  return all;
}

// All of a figure that its pictures depend on.
static std::string appearance(const Figure& figure) {
  // Whatever is missing from this list can change without the text changing, so a new field that
  // alters a figure's pictures belongs here.
  Json all = {figure.width, figure.height, figure.size,      figure.facesRight,
              figure.inks,  figure.poses,  figure.animations};
  for (const Bone& bone : figure.bones) all.push_back({bone.name, bone.parent, bone.x, bone.y});
  for (const auto* parts : {&figure.parts, &figure.pictures}) {
    for (const Part& part : *parts)
      all.push_back({part.name, part.bone, part.drawing, part.scale, part.ink, part.variant});
  }
  return all.dump();
}

// Members are made in the order in which studio.h declares them, so `tables` and `palette` are
// ready for those that read them.
Studio::Studio(const fs::path& folder)
    : tables(folder),
      palette(readTable(tables / "palette.json")),
      shaded(palette.darker(0.14)),
      looks(readTable(tables / "looks.json")),
      words(readTable(tables / "words.json")) {
  // ["box 2", "edge 2"] becomes "box 2 + edge 2", so that each look is one text from here on.
  for (Json& look : looks) {  // a long one is a list of its steps
    if (!look.is_array()) continue;
    std::string steps;
    for (const std::string step : look) steps += (steps.empty() ? "" : " + ") + step;
    look = steps;
  }
  for (const fs::path& file : filesBelow(tables / "drawings")) {
    const Json table = readTable(file);
    drawings.add(table);
    for (auto& [name, lines] : table.items()) sources["drawing " + name] = lines.dump();
  }
  const auto figures = [&](const char* kind) { return readTables(tables / "figures", kind); };
  cast = std::make_unique<Cast>(drawings, figures("bodies.json"), figures("motions.json"),
                                figures("layers.json"));
  // Goes file by file instead of through readTables, so that an error can name the file and line
  // of its pattern.
  for (const fs::path& file : filesBelow(tables / "figures")) {
    if (file.filename() != "cast.json") continue;
    const Json rows = readTable(file);
    for (auto& [pattern, row] : rows.items()) locating(file, {pattern}, [&] { cast->add(pattern, row); });
  }
  for (auto& [name, look] : looks.items()) sources["look " + name] = look.dump();
  for (const Figure& figure : cast->figures()) sources["figure " + figure.name] = appearance(figure);
}

// Stands here because the unique_ptr can only delete a Cast whose full type is known.
Studio::~Studio() = default;

std::string placeOf(const fs::path& file, const std::vector<std::string>& keys) {
  const std::string text = contents(file);
  size_t at = 0;
  for (const std::string& key : keys) {
    if (const size_t next = text.find('"' + key + '"', at); next != std::string::npos) at = next;
  }
  return file.string() + ":" + std::to_string(1 + std::count(text.begin(), text.begin() + at, '\n'));
}

Json readTable(const fs::path& file) {
  std::ifstream in(file);
  if (!in) throw std::runtime_error("cannot read " + file.string());
  return naming(file.string(), [&in] { return Json::parse(in, nullptr, true, true); });
}

std::vector<fs::path> filesBelow(const fs::path& folder) {
  std::vector<fs::path> files;
  for (auto& entry : fs::recursive_directory_iterator(folder)) {
    const std::string name = entry.path().filename(), kind = entry.path().extension();
    if (!name.starts_with('.') && (kind == ".json" || kind == ".cpp" || kind == ".h"))
      files.push_back(entry.path());
  }
  // The iterator gives files in no certain order; sorting makes each run read them alike.
  std::sort(files.begin(), files.end());
  return files;
}

// Gives an empty text when the file can't be opened.
std::string contents(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

void save(const fs::path& file, const std::string& bytes) {
  std::ofstream out(file, std::ios::binary);
  // The flush brings out write errors before the stream is tested, and only a file that was
  // written is noted.
  if (!(out << bytes << std::flush)) throw std::runtime_error("cannot write " + file.string());
  noteFile(file);
}
