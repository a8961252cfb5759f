/*
 * Encodes one channel of samples as Vorbis and gathers the Ogg pages in memory until they are
 * saved. The encoder's constructor writes the headers, add() takes the samples in portions, and
 * finish() ends the stream and returns the bytes, so nothing may be added after it. Both go
 * through encode(), which takes out all blocks, packets and full pages that are ready.
 */
#include "ogg_file.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <span>
#include <sstream>
#include <stdexcept>

#include "look.h"

namespace {

class Encoder {
 public:
  Encoder() {
    vorbis_info_init(&info_);
    if (vorbis_encode_init_vbr(&info_, 1, kSoundRate, 0.35F))
      throw std::runtime_error("no Vorbis encoder for this rate");
    vorbis_comment_init(&comment_);
    vorbis_analysis_init(&state_, &info_);
    vorbis_block_init(&state_, &block_);
    ogg_stream_init(&stream_, 1);  // always the same serial number: the same sound gives the same file
    ogg_packet head, remarks, code;
    vorbis_analysis_headerout(&state_, &comment_, &head, &remarks, &code);
    for (ogg_packet* packet : {&head, &remarks, &code}) ogg_stream_packetin(&stream_, packet);
    // Ogg Vorbis wants the sound to begin on a fresh page, so the headers are forced out even
    // though their page isn't full.
    flush();
  }
  // Clears in the reverse order of the setup, since the block refers to the state and the state to
  // the info.
  ~Encoder() {
    ogg_stream_clear(&stream_);
    vorbis_block_clear(&block_);
    vorbis_dsp_clear(&state_);
    vorbis_comment_clear(&comment_);
    vorbis_info_clear(&info_);
  }
  Encoder(const Encoder&) = delete;
  Encoder& operator=(const Encoder&) = delete;

  // `samples` must not be empty, because a count of 0 ends the stream.
  void add(std::span<const float> samples) {
    std::ranges::copy(samples, vorbis_analysis_buffer(&state_, static_cast<int>(samples.size()))[0]);
    encode(static_cast<int>(samples.size()));
  }

  std::string finish() {
    encode(0);  // which tells the encoder that no more comes
    flush();
    return out_.str();
  }

 private:
  void encode(int count) {
    vorbis_analysis_wrote(&state_, count);
    while (vorbis_analysis_blockout(&state_, &block_) == 1) {
      vorbis_analysis(&block_, nullptr);
      vorbis_bitrate_addblock(&block_);
      ogg_packet packet;
      while (vorbis_bitrate_flushpacket(&state_, &packet)) {
        ogg_stream_packetin(&stream_, &packet);
        for (ogg_page page; ogg_stream_pageout(&stream_, &page);) write(page);
      }
    }
  }
  void flush() {
    for (ogg_page page; ogg_stream_flush(&stream_, &page);) write(page);
  }
  void write(const ogg_page& page) {
    out_.write(reinterpret_cast<const char*>(page.header), page.header_len);
    out_.write(reinterpret_cast<const char*>(page.body), page.body_len);
  }

  vorbis_info info_;
  vorbis_comment comment_;
  vorbis_dsp_state state_;
  vorbis_block block_;
  ogg_stream_state stream_;
  std::ostringstream out_;
};

}  // namespace

void writeOgg(const Samples& samples, const std::filesystem::path& file) {
  constexpr size_t kPortion = 1024;
  Encoder encoder;
  // 2500 samples go in as 1024, 1024 and 452. Without samples the loop is skipped, and the file
  // gets the headers and the end of the stream.
  for (size_t at = 0; at < samples.size(); at += kPortion)
    encoder.add(std::span(samples).subspan(at, std::min(kPortion, samples.size() - at)));
  save(file, encoder.finish());
}
