#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "../support/temporaryfolder.h"
#include "engine/audio.h"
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
    audio->playMusic("missing.mp3");
    EXPECT_TRUE(endsSoon());
    audio->playMusic("good.mp3");
    audio->stopMusic();
    EXPECT_FALSE(audio->isMusicPlaying());
  }
}
