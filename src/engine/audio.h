#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/the.h"

// Music and effects, by the names of their files. A missing file is silence, and so is a machine without
// loudspeakers. Files are read and unpacked on a thread of their own, so a sound never holds up a frame.
class Audio {
 public:
  enum class Output { speakers, none };

  // Made after the screen, since the two must not start at the same time.
  explicit Audio(Output output);
  ~Audio();

  // One piece of music at a time; the next one replaces it.
  void playMusic(const std::string& file, bool loop = true);
  void stopMusic();
  bool isMusicPlaying() const;
  void preloadMusic(const std::string& file);

  using Handle = int;  // above 0
  Handle playEffect(const std::string& file, bool loop = false);
  void stopEffect(Handle effect);
  void stopAllEffects();
  void preloadEffect(const std::string& file);

  // Everything plays on, but is not heard.
  void setMuted(bool muted);

  // Without loudspeakers: every file that was to be heard, in order.
  const std::vector<std::string>& played() const { return played_; }

 private:
  class Player;

  void note(const std::string& file);
  template <class Job>
  void ask(const std::string& file, Job job);

  std::unique_ptr<Player> player_;  // null without loudspeakers
  bool music_ = false;              // has been started and not stopped
  Handle last_ = 0;
  std::vector<std::string> played_;
};

inline constexpr The<Audio> audio;
