#pragma once
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "drawing.h"

class Cast;

using Sources = std::map<std::string, std::string>;  // "drawing sword", and all that the tables say of it

// Everything that the tables tell, shared by all threads and never changed once loaded.
struct Studio {
  explicit Studio(const std::filesystem::path& tables);
  ~Studio();

  std::filesystem::path tables;
  Palette palette, shaded;  // the second for what lies on the far side of a figure
  Drawings drawings;
  Json looks;                  // named steps, see look.h
  Json words;                  // styles of painted words
  std::unique_ptr<Cast> cast;  // the figures
  Sources sources;
};

// Does the work. An error in it tells the place first: "figure monster_1020: no colour named gren".
template <class Work>
auto naming(const std::string& place, const Work& work) {
  try {
    return work();
  } catch (const std::exception& e) {
    throw std::runtime_error(place + ": " + e.what());
  }
}

// "art/tables/looks.json:12": where the last of the keys stands, each looked for after the one before it.
std::string placeOf(const std::filesystem::path& file, const std::vector<std::string>& keys);

// The same as `naming`, for an entry of a table.
template <class Work>
auto locating(const std::filesystem::path& file, const std::vector<std::string>& keys, const Work& work) {
  try {
    return work();
  } catch (const std::exception& e) {
    throw std::runtime_error(placeOf(file, keys) + ": " + e.what());
  }
}

// Reads a table; // comments are allowed.
Json readTable(const std::filesystem::path& file);

// The tables and sources in a folder and below it, in the order of their names. What editors leave beside
// them, such as ".sounds.json.swp", is none.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder);
std::string contents(const std::filesystem::path& file);
void save(const std::filesystem::path& file, const std::string& bytes);  // throws when it can't
