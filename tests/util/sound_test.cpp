#include "util/sound.h"

#include <gmock/gmock.h>

#include "../data/shipped.h"
#include "config/sounds.h"
#include "data/sound.h"
#include "enginewrap/userdefault.h"

using SoundTest = Shipped;

TEST_F(SoundTest, PlaysWhatThePlayerWantsToHear) {
  const auto settings = std::filesystem::temp_directory_path() / "sound-test-settings";
  std::filesystem::remove(settings);
  owner.make<UserDefault>(settings);
  owner.make<Audio>(Audio::Output::none);
  owner.make<Sound>();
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
  sound->setMusicOn(true);
  EXPECT_EQ(heard(), 1U);
  EXPECT_EQ(audio->played().back(), "resource/music/" + data::sound().find(BACKGROUND_MUSIC_MANOR)->name);

  EXPECT_NE(sound->playEffect(SOUND_WIN), 0);
  EXPECT_EQ(sound->playEffect(77), 0);  // has no row
  sound->pauseAllEffects();
  EXPECT_EQ(sound->playEffect(SOUND_WIN), 0);
  EXPECT_EQ(userDefault->GetStringForKey("effectOn"), "0");
  EXPECT_EQ(heard(), 1U);
  std::filesystem::remove(settings);
}
