/*
 * Turns text into sound: a noise from its steps, a piece of music from its chords and tracks. Both
 * become Tones, which add mixes into one array of Samples; only when all are in is the sum brought
 * to its loudness and written. Times are in seconds until add counts them in samples. Chance gets
 * its seed from the start and length of a tone and, in a noise, from the name of the file.
 */
#include "sound.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

#include "chance.h"
#include "look.h"
#include "loudness.h"

namespace {

constexpr double kMoment = 0.05;  // seconds that make a noise loud

struct Tone {
  std::string wave;
  double from = 440, to = 440, at = 0, length = 0.2, gain = 0.5, soft = 0.004;
  double fall = 1.4;  // how soon a tone fades that isn't struck; 0 holds it to its end
};

// turns counts the periods since the start. The sines take all of it and not just part, because a
// partial such as 2.76 is in mid-period when a turn ends and would jump there.
double shape(const std::string& wave, double turns) {
  const double part = turns - std::floor(turns), round = 2 * M_PI * turns;
  if (wave == "square") return part < 0.5 ? 0.6 : -0.6;
  if (wave == "saw") return 1 - 2 * part;
  if (wave == "bell")
    return 0.6 * std::sin(round) + 0.3 * std::sin(round * 2.76) + 0.15 * std::sin(round * 5.4);
  if (wave == "steel")  // a blade: its partials lie close together and fit no chord
    return 0.3 * std::sin(round) + 0.3 * std::sin(round * 1.58) + 0.25 * std::sin(round * 2.24) +
           0.2 * std::sin(round * 2.92) + 0.15 * std::sin(round * 3.46);
  if (wave == "string")
    return 0.6 * std::sin(round) + 0.28 * std::sin(round * 2) + 0.14 * std::sin(round * 3) +
           0.07 * std::sin(round * 4);
  if (wave == "flute") return 0.8 * std::sin(round) + 0.12 * std::sin(round * 2) + 0.05 * std::sin(round * 3);
  if (wave == "sine") return std::sin(round);
  throw std::runtime_error("no wave named " + wave);
}

// Noise that follows a pitch: hiss is all below it, air only what is near it, like the rush of a blade.
class Rush {
 public:
  Rush(const std::string& wave, unsigned seed) : chance_(seed), isAir_(wave == "air") {}
  static bool makes(const std::string& wave) { return wave == "hiss" || wave == "air"; }

  double operator()(double pitch) {
    const double noise = chance_(-1, 1);
    if (isAir_) {
      // The cap at a fifth of the rate keeps the feedback between low_ and band_ from growing
      // without end at high pitches.
      const double speed = 2 * std::sin(M_PI * std::min(pitch, kSoundRate / 5.0) / kSoundRate);
      low_ += speed * band_;
      band_ += speed * (noise - low_ - 0.4 * band_);
      return band_ * 0.7;
    }
    const double last = low_;
    // A factor above 1 would overshoot the noise, so from about a sixth of the rate upwards it
    // stays at 1.
    low_ += (noise - low_) * std::min(1.0, 2 * M_PI * pitch / kSoundRate);
    return (low_ + last) * 0.8;  // without the highest frequencies, which sound harsh after the encoding
  }

 private:
  Chance chance_;
  bool isAir_;
  double low_ = 0, band_ = 0;
};

// Adds a tone. In a loop, what sounds longer than the samples goes on at their start.
void add(Samples& out, const Tone& tone, unsigned seed, bool loop) {
  const int start = tone.at * kSoundRate, count = tone.length * kSoundRate;
  const bool struck = tone.wave == "bell" || tone.wave == "string" || tone.wave == "steel";
  // With start and count in the seed, copies of a noise at different times get different seeds.
  Rush rush(tone.wave, seed + start * 7919U + count);
  double turns = 0;
  for (int i = 0; i < count; ++i) {
    const double t = double(i) / count, pitch = tone.from * std::pow(tone.to / tone.from, t);
    // Summed sample by sample because the pitch may glide. It does so by equal ratios: from 400 to
    // 100 it passes 200 halfway.
    turns += pitch / kSoundRate;
    // The + 1 avoids a division by zero when soft is 0. Struck tones die away on a curve of their
    // own and ignore tone.fall.
    const double value = Rush::makes(tone.wave) ? rush(pitch) : shape(tone.wave, turns),
                 rise = std::min(1.0, i / (tone.soft * kSoundRate + 1)),
                 fall = struck ? std::exp(-5 * t) * (1 - t) : std::pow(1 - t, tone.fall);
    const size_t place = start + i;
    if (place >= out.size() && !loop) return;
    out[place % out.size()] += value * rise * fall * tone.gain;
  }
}

// "a4" or "f#3" in hertz.
double pitch(const std::string& note) {
  static const std::string names = "c d ef g a b";
  // The index in names is the number of half tones above c. For f#3 it is 5 + 1 = 6, which gives
  // 440 * 2^(-3/12 - 1), about 185.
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
  // Half tones above the root. Am starts at a3 = 220 and goes on with about 261.6 and 329.6.
  for (const int step : {0, minor ? 3 : 4, 7, 12, minor ? 15 : 16, 19})
    notes.push_back(base * std::pow(2, step / 12.0));
  return notes;
}

std::vector<std::string> tokens(const std::string& text) {
  std::istringstream in(text);
  return {std::istream_iterator<std::string>(in), {}};
}

// A step of a noise that lasts for LENGTH seconds.
Tone toneOf(const Step& step, double length) {
  const std::string glide = step.at(0, "440");
  const size_t to = glide.find('>');
  // stod stops at the sign, so 800>200 glides from 800 to 200, while a single number is both start
  // and end.
  Tone tone{step.verb, std::stod(glide), std::stod(to == std::string::npos ? glide : glide.substr(to + 1))};
  tone.at = step.option("at", 0.0);
  tone.length = step.option("for", length - tone.at);
  tone.gain = step.option("gain", 0.5);
  tone.soft = step.option("soft", 0.003);
  return tone;
}

struct Score {
  double beat, bar;  // in seconds
  std::vector<std::string> chords;
};

// In hertz. A digit is a note of the chord, counted from its root; drums have letters of their own.
double pitchOf(const std::string& note, const Json& track, const std::string& chordName) {
  if (std::isdigit(static_cast<unsigned char>(note[0]))) {
    const auto scale = chord(chordName);
    // 1 is the root. The chord has six notes, so 7 is the root again and no octave higher.
    return scale[(note[0] - '1') % scale.size()] * std::pow(2, track.value("octave", 0));
  }
  if (track.at("wave") == "hiss") return note == "x" ? 6000 : note == "o" ? 180 : 1400;
  return pitch(note);
}

void addTrack(Samples& samples, const Json& track, const Score& score) {
  const std::string wave = track.at("wave");
  const auto notes = tokens(track.at("notes"));
  const auto [first, last] = track.value("bars", std::pair<size_t, size_t>(1, score.chords.size()));
  const Json &gain = track.at("gain"), &quiet = gain.is_array() ? gain[0] : gain,
             &loud = gain.is_array() ? gain[1] : gain;
  // Bars count from 1, and the last is included. Half a step is taken off the end, so that
  // rounding in the summed at cannot let in one step too many.
  const double step = score.beat * track.value("step", 0.5), begin = (first - 1) * score.bar,
               end = last * score.bar - step / 2;
  size_t i = 0;
  for (double at = begin; at < end; at += step, ++i) {
    const std::string& note = notes[i % notes.size()];
    if (note == "." || note == "-") continue;
    // A note with two dashes after it lasts three steps. The count runs on into the repeat of the
    // notes, and it ends because the note itself is no dash.
    size_t held = 1;
    while (notes[(i + held) % notes.size()] == "-") ++held;
    Tone tone{wave};
    // at is a sum and may lie a hair below a bar line; without the 1e-6 such a note would get the
    // chord of the bar before.
    tone.from = tone.to =
        pitchOf(note, track, score.chords[size_t((at + 1e-6) / score.bar) % score.chords.size()]);
    tone.at = at;
    tone.length = step * held * track.value("ring", 1.0);
    tone.gain = std::lerp(quiet.get<double>(), loud.get<double>(), (at - begin) / (end - begin));
    tone.soft = track.value("soft", 0.006);
    if (wave != "hiss") tone.fall = 0.5;
    add(samples, tone, 0, true);
  }
}

}  // namespace

void playNoise(const std::string& noise, const std::filesystem::path& file) {
  const size_t plus = noise.find(" + ");
  // The word in front stands where a step has its wave, so that the length becomes argument 0.
  const Step head("noise " + noise.substr(0, plus));
  if (!head.has("level")) throw std::runtime_error("no level= in the noise " + noise);
  const double length = head.number(0, 0);
  head.finish();
  Samples samples(length * kSoundRate);
  const unsigned seed = seedOf(file.stem().string());
  for (size_t at = plus; at != std::string::npos;) {
    const size_t next = noise.find(" + ", at + 3);
    const Step step(noise.substr(at + 3, next - at - 3));
    Tone tone = toneOf(step, length);
    for (int copies = step.option("n", 1.0); copies > 0; --copies) {
      // Each copy starts later and multiplies the pitch of the one before: from 400 with climb=1.5
      // come 400, 600 and 900.
      add(samples, tone, seed, false);
      tone.at += step.option("every", 0.1);
      tone.from *= step.option("climb", 1.0);
      tone.to *= step.option("climb", 1.0);
    }
    step.finish();
    at = next;
  }
  writeOgg(atLoudness(samples, head.option("level", 0.0), kMoment), file);
}

void playMusic(const Json& piece, const std::filesystem::path& file) {
  const double beat = 60.0 / piece.at("tempo").get<double>();
  const Score score{beat, piece.value("beats", 4) * beat, tokens(piece.at("chords"))};
  // The chords alone set the length, one bar each: tempo 120 with 4 beats makes bars of 2 seconds,
  // so 8 chords last 16.
  const double length = score.chords.size() * score.bar;
  Samples samples(length * kSoundRate);
  for (const Json& track : piece.at("tracks")) addTrack(samples, track, score);
  writeOgg(atLoudness(samples, piece.at("level"), length), file);
}
