/*
 * Plays sounds by number, subject to two stored switches that are read on first use and then kept
 * in memory. The music asked for last is remembered even while music is off, so that turning it on
 * can start it.
 */
#include "util/sound.h"

#include "data/sound.h"
#include "engine/clock.h"
#include "enginewrap/userdefault.h"
#include "util/paths.h"

static constexpr std::int64_t kAtOnce = 80;  // milliseconds

static std::string fileOf(int id) {
  const auto* row = data::sound().find(id);
  return row ? GetMusicPath(row->name) : "";
}

bool Sound::isOn(Switch& which) {
  if (!which.on) {
    const std::string stored = userDefault->GetStringForKey(which.key);
    // Only "0" means off. Anything else, such as a missing entry, counts as on and is stored as
    // "1".
    if (stored == "0") {
      which.on = false;
    } else {
      which.on = true;
      if (stored != "1") userDefault->SetStringForKey(which.key, "1");
    }
  }
  return *which.on;
}

void Sound::set(Switch& which, bool on) {
  // A switch not read yet equals neither value, so it is written.
  if (which.on == on) return;
  which.on = on;
  userDefault->SetStringForKey(which.key, on ? "1" : "0");
}

void Sound::setMusicOn(bool on) {
  set(music_, on);
  // Goes to `audio` directly, because the class's own stopMusic would forget `current_`.
  if (!on) audio->stopMusic();
  if (on && current_) playMusic(current_);
}

void Sound::setEffectOn(bool on) {
  set(effects_, on);
  if (!on) audio->stopAllEffects();
}

void Sound::playMusic(int id, bool loop) {
  const std::string file = fileOf(id);
  if (file.empty() || (id == current_ && audio->isMusicPlaying())) return;
  current_ = id;
  if (isMusicOn()) audio->playMusic(file, loop);
}

void Sound::stopMusic() {
  audio->stopMusic();
  current_ = 0;
}

Audio::Handle Sound::playEffect(int id, bool loop) {
  if (!isEffectOn()) return 0;
  const std::string file = fileOf(id);
  if (file.empty()) return 0;
  const std::int64_t now = gameClock->milliseconds();
  // An effect begun at 1000 is refused at 1050 and plays again at 1080. Refused calls do not move
  // the time, and loops are exempt.
  if (!loop && now - begun_[id] < kAtOnce) return 0;
  begun_[id] = now;
  return audio->playEffect(file, loop);
}

void Sound::preloadMusic(int id) {
  if (const auto file = fileOf(id); isMusicOn() && !file.empty()) audio->preloadMusic(file);
}

void Sound::preloadEffect(int id) {
  if (const auto file = fileOf(id); isEffectOn() && !file.empty()) audio->preloadEffect(file);
}
