/*
 * Plays music and effects through SDL_mixer without holding up the caller. Audio looks up the
 * file, then queues a job that Player's thread carries out; jobs run in the order they were asked
 * for, so a stop always follows the play it is meant for. The loaded track, the effects and the
 * channel list belong to that thread, while the queue is shared under a mutex. Without a Player,
 * Audio merely notes the files.
 */
#include "engine/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/files.h"
#include "engine/log.h"

// A thread that opens the loudspeakers and then does one job after the other. An empty job ends it.
class Audio::Player {
 public:
  using Job = std::function<void(Player&)>;

  Player() : thread_([this] { run(); }) {}
  // The empty job goes to the back of the queue, so jobs asked for earlier are still taken before
  // join() returns.
  ~Player() {
    ask(nullptr);
    thread_.join();
  }

  void ask(Job job) {
    const std::lock_guard lock(mutex_);
    jobs_.push_back(std::move(job));
    ready_.notify_one();
  }

  // Waiting and running jobs count as playing; otherwise music just asked for would seem to have
  // ended before its job ran.
  bool isMusicPlaying() {
    const std::lock_guard lock(mutex_);
    return busy_ || !jobs_.empty() || Mix_PlayingMusic();
  }

  void setMuted(bool muted) { muted_ = muted; }

  // The rest is for jobs.

  void loadMusic(const std::filesystem::path& path) {
    // A piece that was preloaded, or is played again, isn't read a second time.
    if (path == track_.path) return;
    // The old music must go first, as it reads from the bytes replaced below.
    stopMusic();
    track_ = {path, readFile(path).value_or(""), nullptr};
    track_.music = Mix_LoadMUS_RW(memory(track_.bytes), 1);
  }

  void playMusic(const std::filesystem::path& path, bool loop) {
    loadMusic(path);
    // Here 1 means one play, whereas Mix_PlayChannel() counts repeats and takes 0 for one play.
    if (track_.music) Mix_PlayMusic(track_.music, loop ? -1 : 1);
  }

  void stopMusic() {
    Mix_FreeMusic(track_.music);
    track_ = {};
  }

  Mix_Chunk* loadEffect(const std::filesystem::path& path) {
    // A file that fails to load stays in the map as null and isn't tried again.
    const auto [effect, fresh] = effects_.try_emplace(path, nullptr);
    if (fresh) {
      const std::string bytes = readFile(path).value_or("");
      effect->second = Mix_LoadWAV_RW(memory(bytes), 1);
    }
    return effect->second;
  }

  void playEffect(Handle handle, const std::filesystem::path& path, bool loop) {
    Mix_Chunk* effect = loadEffect(path);
    // Gives -1 when all 32 channels are in use; the effect is then dropped.
    const int channel = effect ? Mix_PlayChannel(-1, effect, loop ? -1 : 0) : -1;
    if (channel >= 0) channels_[static_cast<std::size_t>(channel)] = handle;
  }

  void stopEffect(Handle handle) {
    // A channel keeps its handle after the effect has ended. Halting it then does nothing, and the
    // next effect there overwrites the handle.
    for (std::size_t i = 0; i < channels_.size(); ++i) {
      if (channels_[i] == handle) Mix_HaltChannel(static_cast<int>(i));
    }
  }

 private:
  struct Track {
    std::filesystem::path path;
    std::string bytes;  // read while it plays
    Mix_Music* music = nullptr;
  };

  static SDL_RWops* memory(const std::string& bytes) {
    return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  }

  void run() {
    const bool open = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                      Mix_OpenAudio(44'100, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 1024) == 0;
    if (!open) logLine(std::string("no sound: ") + SDL_GetError());
    if (open) {
      Mix_AllocateChannels(static_cast<int>(channels_.size()));
      // Muting blanks the finished mix, so music and effects keep their place. The mixer calls
      // this from its own thread, hence the atomic flag.
      Mix_SetPostMix(
          [](void* muted, Uint8* mixed, int length) {
            if (*static_cast<std::atomic<bool>*>(muted)) std::fill_n(mixed, length, Uint8{0});
          },
          &muted_);
    }
    while (const auto job = next()) {
      // Without a device jobs are still taken off the queue, but not done.
      if (open) job(*this);
    }
    if (open) {
      stopMusic();
      for (const auto& [path, effect] : effects_) Mix_FreeChunk(effect);
      Mix_CloseAudio();
    }
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_TLSCleanup();
  }

  // `busy_` changes under the same lock as the queue, so isMusicPlaying() can't look in between a
  // job's leaving the queue and its start.
  Job next() {
    std::unique_lock lock(mutex_);
    busy_ = false;
    ready_.wait(lock, [this] { return !jobs_.empty(); });
    busy_ = true;
    Job job = std::move(jobs_.front());
    jobs_.pop_front();
    return job;
  }

  std::mutex mutex_;  // guards jobs_ and busy_
  std::condition_variable ready_;
  std::deque<Job> jobs_;
  bool busy_ = false;
  std::atomic<bool> muted_ = false;

  Track track_;
  std::map<std::filesystem::path, Mix_Chunk*> effects_;
  std::array<Handle, 32> channels_{};  // what each plays, or has played
  std::thread thread_;                 // starts when the rest is there
};

Audio::Audio(Output output) {
  if (output == Output::speakers) player_ = std::make_unique<Player>();
}

Audio::~Audio() = default;

template <class Job>
void Audio::ask(const std::string& file, Job job) {
  const auto path = files->find(file);
  if (player_ && path) player_->ask([=](Player& player) { job(player, *path); });
}

void Audio::playMusic(const std::string& file, bool loop) {
  if (!files->find(file)) stopMusic();  // silence replaces the last piece too
  music_ = true;
  note(file);
  ask(file, [loop](Player& player, const auto& path) { player.playMusic(path, loop); });
}

void Audio::stopMusic() {
  music_ = false;
  if (player_) player_->ask([](Player& player) { player.stopMusic(); });
}

// Without loudspeakers music counts as playing until stopMusic(), even a piece that doesn't loop.
bool Audio::isMusicPlaying() const { return music_ && (!player_ || player_->isMusicPlaying()); }

void Audio::preloadMusic(const std::string& file) {
  ask(file, [](Player& player, const auto& path) {
    // Loading would free the piece that is playing.
    if (!Mix_PlayingMusic()) player.loadMusic(path);
  });
}

// The handle is given out before the job runs, and also for a missing file.
Audio::Handle Audio::playEffect(const std::string& file, bool loop) {
  note(file);
  const Handle handle = ++last_;
  ask(file, [=](Player& player, const auto& path) { player.playEffect(handle, path, loop); });
  return handle;
}

void Audio::stopEffect(Handle effect) {
  if (player_) player_->ask([=](Player& player) { player.stopEffect(effect); });
}

void Audio::stopAllEffects() {
  if (player_) player_->ask([](Player&) { Mix_HaltChannel(-1); });
}

void Audio::preloadEffect(const std::string& file) {
  ask(file, [](Player& player, const auto& path) { player.loadEffect(path); });
}

void Audio::setMuted(bool muted) {
  if (player_) player_->setMuted(muted);
}

void Audio::note(const std::string& file) {
  if (!player_) played_.push_back(file);
}
