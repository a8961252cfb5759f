#include "zarn/format.h"

// Texts come from data files, arguments from servers: whatever both are, a text comes out.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
  const std::string_view input(reinterpret_cast<const char*>(data), size);
  const std::string_view text = input.substr(0, size / 2), word = input.substr(size / 2);
  zarn::format(text, word, static_cast<int>(size), word, -1e300, word);
  zarn::sputs(text, {word, size, true});
  return 0;
}
