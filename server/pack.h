#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct PackedFile {
  std::string name, content;
  std::string linkTo;  // of a link, which has no content
};

// A package of these files, a gzipped tar, as bytes.
std::string pack(const std::vector<PackedFile>& items);

// A package of one file of zeros. It is made quickly and stays small, however many they are.
std::string packZeros(const std::string& name, std::int64_t count);

// The digest by which the configuration document vouches for a package.
std::string md5(const std::string& bytes);
