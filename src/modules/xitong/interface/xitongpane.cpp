/*
 * Shows whether music and effects are on and lets the player change both. A click writes through a
 * Sound setter and then redraws all four buttons from the getters, so the window holds no copy of
 * the state.
 */
#include "modules/xitong/interface/xitongpane.h"

#include "ui/textbutton.h"
#include "util/sound.h"

// One button for each position of a switch.
static constexpr struct {
  const char* button;
  bool (Sound::*isOn)();
  void (Sound::*setOn)(bool on);
  // Both the value the button sets and the one at which it counts as chosen.
  bool on;
} kPositions[] = {{"qiyong01", &Sound::isMusicOn, &Sound::setMusicOn, true},
                  {"guanbi01", &Sound::isMusicOn, &Sound::setMusicOn, false},
                  {"qiyong02", &Sound::isEffectOn, &Sound::setEffectOn, true},
                  {"guanbi02", &Sound::isEffectOn, &Sound::setEffectOn, false}};

SettingsWindow::SettingsWindow(const Actions& actions) : BaseWindow("xitong", "system_system") {
  SetTitleVis(true);
  get<Button>("button1")->AddListener(actions.notice);
  get<Button>("button2")->AddListener(actions.leave);
  get<Button>("button3")->AddListener(actions.help);
  for (const auto& position : kPositions) {
    get<Button>(position.button)->AddListener([this, position] {
      (*sound.*position.setOn)(position.on);
      showSwitches();
    });
  }
  showSwitches();
}

void SettingsWindow::showSwitches() {
  for (const auto& position : kPositions) {
    // With music off, "guanbi01" compares false with false and is chosen, while "qiyong01" turns
    // gray.
    const bool chosen = (*sound.*position.isOn)() == position.on;
    const auto button = get<Button>(position.button);
    button->setSelected(chosen);
    button->setGray(!chosen);
  }
}
