/*
 * Writes frame headers and cuts a stream of bytes back into frames. feed() appends to the buffer,
 * and next() moves begin_ past each frame that it returns; the bytes taken are erased only by the
 * following feed(), because a frame is a view into the buffer.
 */
#include "message/frames.h"

#include <algorithm>

#include "zarn/log.h"

namespace {
constexpr std::string_view kMark = "\xFF\xFE";

void write(char* out, std::size_t number, int size) {
  while (size-- > 0) *out++ = static_cast<char>(number >> (8 * size));
}

std::size_t read(std::string_view bytes) {
  std::size_t number = 0;
  // Without the cast, a byte from 80 up could be negative and set all the higher bits of the
  // number.
  for (const char byte : bytes) number = number << 8 | static_cast<unsigned char>(byte);
  return number;
}
}  // namespace

void writeFrameHeader(char* out, std::uint16_t id, std::size_t size) {
  kMark.copy(out, kMark.size());
  write(out + 2, id, 2);
  write(out + 4, size, 4);
}

void FrameSplitter::feed(std::string_view bytes) {
  buffer_.erase(0, begin_);
  begin_ = 0;
  buffer_ += bytes;
}

std::optional<Frame> FrameSplitter::next() {
  while (buffer_.size() - begin_ >= Frame::kHeader) {
    const std::string_view rest = std::string_view(buffer_).substr(begin_);
    const std::size_t size = read(rest.substr(4, 4));
    // The length is checked before waiting for the rest, or an absurd one would hold up every
    // later frame.
    if (!rest.starts_with(kMark) || size > Frame::kMost) {
      skipToMark();
      continue;
    }
    if (rest.size() < Frame::kHeader + size) break;
    begin_ += Frame::kHeader + size;
    return Frame{static_cast<std::uint16_t>(read(rest.substr(2, 2))), rest.substr(Frame::kHeader, size)};
  }
  return std::nullopt;
}

void FrameSplitter::skipToMark() {
  // Without one, the last byte may still be the first half of a mark.
  const std::size_t mark = std::min(buffer_.find(kMark, begin_ + 1), buffer_.size() - 1);
  vellog("bytes that are no frame:", mark - begin_);
  begin_ = mark;
}
