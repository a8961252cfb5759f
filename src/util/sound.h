#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "engine/audio.h"

// Music and effects by their numbers (config/sounds.h), as far as the player wants to hear them. A number
// without a row in the table of sounds is silence.
class Sound {
 public:
  // The player's switches, which outlive the program.
  bool isMusicOn() { return isOn(music_); }
  bool isEffectOn() { return isOn(effects_); }
  void setMusicOn(bool on);   // starts what would have played
  void setEffectOn(bool on);  // effects that were cut off stay so
  void pauseAllEffects() { setEffectOn(false); }

  void playMusic(int id, bool loop = true);  // the one that is playing goes on
  void stopMusic();
  // 0 when nothing plays. What begins several times at once is heard once, or it would only be louder.
  Audio::Handle playEffect(int id, bool loop = false);
  void stopEffect(Audio::Handle effect) { audio->stopEffect(effect); }
  void preloadMusic(int id);
  void preloadEffect(int id);

 private:
  struct Switch {
    const char* key;
    std::optional<bool> on;  // as far as known
  };

  static bool isOn(Switch& which);
  static void set(Switch& which, bool on);

  Switch music_{"musicOn", {}}, effects_{"effectOn", {}};
  int current_ = 0;
  std::map<int, std::int64_t> begun_;  // when each effect began last, in milliseconds
};

inline constexpr The<Sound> sound;
