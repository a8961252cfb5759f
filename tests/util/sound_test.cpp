/*
 * Checks that the music and effect switches govern what reaches the audio layer. The first test
 * reads the list of played files with no output, and the second counts the mixer channels in use
 * under SDL's dummy driver. Both build UserDefault, Audio and Sound in that order.
 */
#include "util/sound.h"

#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include <fstream>
#include <thread>

#include "../data/shipped.h"
#include "../engine/silence.h"
#include "../support/temporaryfolder.h"
#include "config/sounds.h"
#include "data/sound.h"
#include "engine/clock.h"
#include "enginewrap/userdefault.h"

class SoundTest : public Shipped {
 protected:
  SoundTest() { owner.make<Clock>(Clock::Mode::stepped); }
};

TEST_F(SoundTest, PlaysWhatThePlayerWantsToHear) {
  const TemporaryFolder folder;
  owner.make<UserDefault>(folder / "settings");
  owner.make<Audio>(Audio::Output::none);
  owner.make<Sound>();
  // Returns how many files were played since the previous call and stores the new total, so each
  // call also resets the count.
  auto heard = [before = std::size_t{0}]() mutable {
    const std::size_t now = audio->played().size();
    return now - std::exchange(before, now);
  };
  EXPECT_TRUE(sound->isMusicOn());
  EXPECT_EQ(userDefault->GetStringForKey("musicOn"), "1");
  sound->playMusic(BACKGROUND_MUSIC_MANOR);
  sound->playMusic(BACKGROUND_MUSIC_MANOR);
  EXPECT_EQ(heard(), 1U);
  sound->setMusicOn(false);
  sound->playMusic(BACKGROUND_MUSIC_FIGHTING);
  EXPECT_EQ(heard(), 0U);
  // The fighting track asked for while music was off is remembered, so switching on plays that one
  // and not the manor track.
  sound->setMusicOn(true);
  EXPECT_EQ(heard(), 1U);
  EXPECT_EQ(audio->played().back(), "resource/music/" + data::sound().find(BACKGROUND_MUSIC_FIGHTING)->name);

  EXPECT_NE(sound->playEffect(SOUND_WIN), 0);
  EXPECT_EQ(sound->playEffect(77), 0);  // has no row
  sound->pauseAllEffects();
  EXPECT_EQ(sound->playEffect(SOUND_WIN), 0);
  EXPECT_EQ(userDefault->GetStringForKey("effectOn"), "0");
  EXPECT_EQ(heard(), 1U);

  sound->setEffectOn(true);
  // Of these four requests two are heard: the first, and the last one 0.116 seconds after it.
  for (const double later : {1.0, 0.0, 0.016, 0.1}) {  // seconds; within a moment it is heard once
    gameClock->advance(later);
    sound->playEffect(SOUND_WIN);
  }
  EXPECT_EQ(heard(), 2U);
}

TEST_F(SoundTest, SwitchingEffectsOffFreesTheirChannels) {
  // Must come before Audio is made, since SDL reads the variable when it opens its driver.
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  const TemporaryFolder folder;
  std::filesystem::create_directories(folder / "resource/music");
  std::ofstream(folder / "resource/music" / data::sound().find(SOUND_WIN)->name, std::ios::binary)
      << silence();
  files->insertSearchPath(folder);
  owner.make<UserDefault>(folder / "settings");
  owner.make<Audio>(Audio::Output::speakers);
  owner.make<Sound>();
  const auto busyChannels = [] {
    audio->playMusic("missing.mp3");  // is over once all that was asked before it is done
    while (audio->isMusicPlaying()) std::this_thread::yield();
    return Mix_Playing(-1);
  };
  // 40 requests exceed the 32 channels, so the surplus finds none.
  for (int i = 0; i < 40; ++i) sound->playEffect(SOUND_WIN, true);
  EXPECT_EQ(busyChannels(), 32);  // all there are
  sound->setEffectOn(false);
  EXPECT_EQ(busyChannels(), 0);
  sound->setEffectOn(true);
  sound->playEffect(SOUND_WIN, true);
  EXPECT_EQ(busyChannels(), 1);
}
