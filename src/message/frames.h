#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// How a message travels between the game server and the client, numbers with their highest byte first:
//
//   2 bytes   the mark FF FE, which no text contains
//   2 bytes   the message's id
//   4 bytes   how many bytes follow
//   ...       the encoded message
struct Frame {
  static constexpr std::size_t kHeader = 8;
  static constexpr std::size_t kMost = 1 << 20;  // bytes of a message; no real one comes near

  std::uint16_t id = 0;
  std::string_view bytes;
};

void writeFrameHeader(char* out, std::uint16_t id, std::size_t size);

// Finds the frames in what a connection delivers, however it cuts them. What is no frame, such as one of an
// absurd length, is skipped up to the next mark.
//
//   splitter.feed(bytes);
//   while (const auto frame = splitter.next()) route(*frame);
class FrameSplitter {
 public:
  void feed(std::string_view bytes);
  std::optional<Frame> next();  // good until the next feed()
  void reset() { *this = {}; }  // for a new connection

 private:
  void skipToMark();

  std::string buffer_;
  std::size_t begin_ = 0;  // of what has not been taken yet
};
