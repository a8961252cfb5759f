#include "sound.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <span>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "chance.h"
#include "look.h"

namespace {

constexpr int kRate = 22050;
constexpr double kPeak = 0.66;
constexpr double kNoiseLevel = 0.12, kMusicLevel = 0.07;  // music is quieter than the effects
using Samples = std::vector<float>;

struct Tone {
  std::string wave;
  double from = 440, to = 440, at = 0, length = 0.2, gain = 0.5, soft = 0.004;
};

double shape(const std::string& wave, double turns) {
  const double part = turns - std::floor(turns), round = 2 * M_PI * turns;
  if (wave == "square") return part < 0.5 ? 0.6 : -0.6;
  if (wave == "saw") return 1 - 2 * part;
  if (wave == "bell")
    return 0.6 * std::sin(round) + 0.3 * std::sin(round * 2.76) + 0.15 * std::sin(round * 5.4);
  if (wave == "string")
    return 0.6 * std::sin(round) + 0.28 * std::sin(round * 2) + 0.14 * std::sin(round * 3) +
           0.07 * std::sin(round * 4);
  if (wave == "flute") return 0.8 * std::sin(round) + 0.12 * std::sin(round * 2) + 0.05 * std::sin(round * 3);
  if (wave == "sine") return std::sin(round);
  throw std::runtime_error("no wave named " + wave);
}

// Adds a tone. In a loop, what sounds longer than the samples goes on at their start.
void add(Samples& out, const Tone& tone, bool loop) {
  const int start = tone.at * kRate, count = tone.length * kRate;
  const bool struck = tone.wave == "bell" || tone.wave == "string", hiss = tone.wave == "hiss";
  Chance chance(start * 7919u + count);
  double turns = 0, kept = 0, last = 0;
  for (int i = 0; i < count; ++i) {
    const double t = double(i) / count, pitch = tone.from * std::pow(tone.to / tone.from, t);
    turns += pitch / kRate;
    double value;
    if (hiss) {  // noise below the pitch
      kept += (chance(-1, 1) - kept) * std::min(1.0, 2 * M_PI * pitch / kRate);
      value = (kept + last) * 0.8;  // without the highest frequencies, which sound harsh after the encoding
      last = kept;
    } else {
      value = shape(tone.wave, turns);
    }
    const double rise = std::min(1.0, i / (tone.soft * kRate + 1)),
                 fall = struck ? std::exp(-5 * t) * (1 - t) : std::pow(1 - t, 1.4);
    const size_t place = start + i;
    if (place >= out.size() && !loop) return;
    out[place % out.size()] += value * rise * fall * tone.gain;
  }
}

// The factor that brings the samples' average level to LEVEL, or less if their peak would become too loud for
// the encoder.
float gainFor(const Samples& samples, double level) {
  double peak = 0.001, energy = 0;
  for (const double s : samples) {
    peak = std::max(peak, std::abs(s));
    energy += s * s;
  }
  return std::min(kPeak / peak, level / std::sqrt(energy / samples.size()));
}

// Puts samples into an Ogg file as Vorbis.
class Encoder {
 public:
  Encoder() {
    vorbis_info_init(&info_);
    if (vorbis_encode_init_vbr(&info_, 1, kRate, 0.35F))
      throw std::runtime_error("no Vorbis encoder for this rate");
    vorbis_comment_init(&comment_);
    vorbis_analysis_init(&state_, &info_);
    vorbis_block_init(&state_, &block_);
    ogg_stream_init(&stream_, 1);  // always the same serial number: the same sound gives the same file
    ogg_packet head, remarks, code;
    vorbis_analysis_headerout(&state_, &comment_, &head, &remarks, &code);
    for (ogg_packet* packet : {&head, &remarks, &code}) ogg_stream_packetin(&stream_, packet);
    flush();
  }
  ~Encoder() {
    ogg_stream_clear(&stream_);
    vorbis_block_clear(&block_);
    vorbis_dsp_clear(&state_);
    vorbis_comment_clear(&comment_);
    vorbis_info_clear(&info_);
  }
  Encoder(const Encoder&) = delete;
  Encoder& operator=(const Encoder&) = delete;

  void add(std::span<const float> samples, float gain) {
    float* buffer = vorbis_analysis_buffer(&state_, static_cast<int>(samples.size()))[0];
    std::ranges::transform(samples, buffer, [gain](float sample) { return sample * gain; });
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

void write(const Samples& samples, double level, const std::filesystem::path& file) {
  constexpr size_t kPortion = 1024;
  const float gain = gainFor(samples, level);
  Encoder encoder;
  for (size_t at = 0; at < samples.size(); at += kPortion)
    encoder.add(std::span(samples).subspan(at, std::min(kPortion, samples.size() - at)), gain);
  save(file, encoder.finish());
}

// "a4" or "f#3" in hertz.
double pitch(const std::string& note) {
  static const std::string names = "c d ef g a b";
  const int half = names.find(note[0]) + (note.find('#') != std::string::npos), octave = note.back() - '0';
  return 440 * std::pow(2, (half - 9) / 12.0 + octave - 4);
}

// The notes of a chord such as "Am", "F" or "G7" from its root near middle C upwards.
std::vector<double> chord(const std::string& name) {
  std::string root(1, std::tolower(name[0]));
  if (name.find('#') != std::string::npos) root += '#';
  const double base = pitch(root + "3");
  const bool minor = name.find('m') != std::string::npos;
  std::vector<double> notes;
  for (const int step : {0, minor ? 3 : 4, 7, 12, minor ? 15 : 16, 19})
    notes.push_back(base * std::pow(2, step / 12.0));
  return notes;
}

std::vector<std::string> tokens(const std::string& text) {
  std::istringstream in(text);
  return {std::istream_iterator<std::string>(in), {}};
}

}  // namespace

void playNoise(const std::string& noise, const std::filesystem::path& file) {
  std::istringstream in(noise);
  double length;
  in >> length;
  Samples samples(length * kRate);
  std::string rest;
  std::getline(in, rest);
  for (size_t at = rest.find(" + "); at != std::string::npos;) {
    const size_t next = rest.find(" + ", at + 3);
    const Step step(rest.substr(at + 3, next - at - 3));
    const std::string glide = step.at(0, "440");
    Tone tone{step.verb, std::stod(glide), std::stod(glide)};
    if (const size_t to = glide.find('>'); to != std::string::npos) tone.to = std::stod(glide.substr(to + 1));
    tone.at = step.option("at", 0.0);
    tone.length = step.option("for", length - tone.at);
    tone.gain = step.option("gain", 0.5);
    tone.soft = step.option("soft", 0.003);
    add(samples, tone, false);
    at = next;
  }
  write(samples, kNoiseLevel, file);
}

void playMusic(const Json& piece, const std::filesystem::path& file) {
  const double beat = 60.0 / piece.at("tempo").get<double>();
  const auto chords = tokens(piece.at("chords"));
  const int beats = piece.value("beats", 4);
  Samples samples(chords.size() * beats * beat * kRate);
  for (const Json& track : piece.at("tracks")) {
    const std::string wave = track.at("wave");
    const auto notes = tokens(track.at("notes"));
    const double step = beat * track.value("step", 0.5), gain = track.value("gain", 0.3),
                 ring = track.value("ring", 1.0);
    const double end = samples.size() / double(kRate) - step / 2;
    size_t i = 0;
    for (double at = 0; at < end; at += step, ++i) {
      const std::string& note = notes[i % notes.size()];
      if (note == "." || note == "-") continue;
      size_t held = 1;
      while (notes[(i + held) % notes.size()] == "-") ++held;
      Tone tone{wave, 0, 0, at, step * held * ring, gain, track.value("soft", 0.006)};
      if (std::isdigit(static_cast<unsigned char>(note[0]))) {  // a note of the chord, counted from its root
        const auto scale = chord(chords[size_t((at + 1e-6) / (beats * beat)) % chords.size()]);
        tone.from = scale[(note[0] - '1') % scale.size()] * std::pow(2, track.value("octave", 0));
      } else if (wave == "hiss") {
        tone.from = note == "x" ? 6000 : note == "o" ? 180 : 1400;
      } else {
        tone.from = pitch(note);
      }
      tone.to = tone.from;
      add(samples, tone, true);
    }
  }
  write(samples, kMusicLevel, file);
}
