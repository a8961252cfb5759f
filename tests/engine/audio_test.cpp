/*
 * Plays sounds through SDL drivers that need no sound card: the dummy driver, to check that files
 * which can't be played end in silence, and the disk driver, to read back what would have been
 * heard. Both tests choose the driver before they make Audio, then let it play by itself while
 * they poll it. The Owner of Audio is declared after the folder and the World, so Audio goes
 * before either of them.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "../support/temporaryfolder.h"
#include "engine/audio.h"
#include "engine/files.h"
#include "silence.h"
#include "world.h"

TEST(Audio, PlaysWhatItCanAndIsSilentOtherwise) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  std::ofstream(folder / "good.mp3", std::ios::binary) << silence();
  std::ofstream(folder / "bad.mp3", std::ios::binary) << "RIFF no sound at all";
  {
    Owner owner;
    owner.make<Audio>(Audio::Output::speakers);
    const auto endsSoon = [] {
      // Waits at most 6000 times 10 milliseconds, a minute, so that music that doesn't end fails
      // the test instead of hanging it.
      for (int i = 0; i < 6000 && audio->isMusicPlaying(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
      return !audio->isMusicPlaying();
    };
    for (const char* file : {"bad.mp3", "missing.mp3", "good.mp3"}) {
      audio->stopEffect(audio->playEffect(file, true));
      audio->playEffect(file);
      audio->playMusic(file, false);
      EXPECT_TRUE(endsSoon()) << file;
    }
    audio->playMusic("good.mp3");
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_TRUE(audio->isMusicPlaying());  // again and again
    // Even a file that can't be played takes the place of the repeating music, which would
    // otherwise go on.
    audio->playMusic("missing.mp3");
    EXPECT_TRUE(endsSoon());
    audio->playMusic("good.mp3");
    audio->stopMusic();
    EXPECT_FALSE(audio->isMusicPlaying());
  }
}

TEST(Audio, WhatIsMutedPlaysOnUnheard) {
  const TemporaryFolder folder;
  const std::string recorded = folder / "recorded";
  setenv("SDL_AUDIODRIVER", "disk", 1);  // writes what would be heard
  setenv("SDL_DISKAUDIOFILE", recorded.c_str(), 1);
  World world;
  files->addSearchPath(folder);
  std::string loud = silence();
  // Bytes other than zero make the sound show up in the recording; the first 44 bytes stay as they
  // were.
  std::fill(loud.begin() + 44, loud.end(), '\xf0');
  std::ofstream(folder / "loud.mp3", std::ios::binary) << loud;
  Owner owner;
  owner.make<Audio>(Audio::Output::speakers);
  const auto isHeard = [&] {  // in the last part of some that are recorded from now on
    constexpr std::size_t part = 4096;
    // Waits for 32768 more bytes, so that the last 4096 come from well after the call and not from
    // sound that was already on its way.
    const std::size_t enough = std::filesystem::file_size(recorded) + 8 * part;
    while (std::filesystem::file_size(recorded) < enough) std::this_thread::yield();
    const std::string all = readFile(recorded).value();
    return all.find_first_not_of('\0', all.size() - part) != std::string::npos;
  };
  audio->playMusic("loud.mp3");
  while (!std::filesystem::exists(recorded)) std::this_thread::yield();
  // The size of a file that doesn't exist is an error, hence the wait for the recording before
  // this.
  EXPECT_TRUE(isHeard());
  audio->setMuted(true);
  EXPECT_FALSE(isHeard());
  EXPECT_TRUE(audio->isMusicPlaying());
  audio->setMuted(false);
  EXPECT_TRUE(isHeard());
}
