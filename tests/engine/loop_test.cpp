/*
 * Puts SDL events into the queue as the window system would, runs the real loop over them and
 * checks what reaches the game. The helpers build the events; a timer ends the director, or else
 * runLoop would not return. One test covers the way from the window's keys, clicks and text to the
 * game's, the other what time does while the window is minimised.
 */
#include "engine/loop.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/editbox.h"
#include "engine/menu.h"
#include "world.h"

namespace {

// SDL copies the event into its queue, so the address of a parameter is enough.
void push(SDL_Event event) { SDL_PushEvent(&event); }

void click(int x, int y) {
  SDL_Event event{};
  event.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = x, .y = y};
  push(event);
  // Press and release share the same fields, so only the type has to change.
  event.type = SDL_MOUSEBUTTONUP;
  push(event);
}

void press(SDL_Keycode key) {
  SDL_Event event{};
  event.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key}};
  push(event);
}

}  // namespace

TEST(Loop, BringsWhatTheWindowSaysToTheGame) {
  World world(1000, 480);  // wider than the game: bars of 73 points
  EXPECT_EQ(director->getSize().width, 854);
  screen->renderer();  // opens it
  std::string heard;
  const auto menu = Menu::create();
  menu->addChild(MenuItem::create(Layer::create({20, 20}), nullptr, nullptr, [&](int) { heard += "tap "; }));
  // The window counts y from above and the game from below: a click at 83, 10 loses the bar of 73
  // and lands at 10, 470. In the same way 500, 240 becomes 427, 240, the middle of the box.
  menu->setPosition(10, 470);
  world.scene->addChild(menu);
  const auto box = EditBox::create({100, 30});
  box->setPosition(427, 240);
  world.scene->addChild(box);
  const auto sensors = SensorLayer::create();
  sensors->onKeypad = [&](const std::string& event) { heard += event + " "; };
  sensors->onAccelerate = [&](float, float, float) { heard += "shake "; };
  world.scene->addChild(sensors);
  input->onKey = [&](int code, bool) {
    heard += std::to_string(code) + " ";
    return true;
  };

  for (const SDL_Keycode key : {SDLK_w, SDLK_F8, SDLK_KP_2, SDLK_PERIOD, SDLK_ESCAPE, SDLK_SPACE}) press(key);
  click(30, 10);  // beside the button, on the bar
  click(83, 10);
  click(500, 240);
  SDL_Event text{};
  // Typing the period comes as text and as a key, but must give one period. Backspace then takes
  // the b.
  text.text = {.type = SDL_TEXTINPUT, .text = "a.b"};
  push(text);
  press(SDLK_PERIOD);
  press(SDLK_BACKSPACE);
  const std::string sentence = "我们一起去打怪物升级吧";  // longer than an event of SDL's
  SDL_Event composition{};
  // The receiver has to free the text of this event, hence a copy made by SDL.
  composition.editExt = {.type = SDL_TEXTEDITING_EXT, .text = SDL_strdup(sentence.c_str())};
  push(composition);
  click(30, 10);
  timers->once(0.1, [] { director->end(); });
  runLoop();
  // The period reaches no handler as a key, escape counts as the back button too, and space also
  // shakes. Backspace is missing because the box has the keyboard by then.
  EXPECT_EQ(heard, "87 119 98 27 backClicked 32 shake tap ");
  EXPECT_EQ(box->getText(), "a." + sentence);
}

TEST(Loop, AMinimisedWindowStandsStill) {
  World world(800, 480);
  screen->renderer();
  const auto tell = [](SDL_WindowEventID what) {
    SDL_Event event{};
    event.window = {.type = SDL_WINDOWEVENT, .event = static_cast<Uint8>(what)};
    push(event);
  };
  std::string heard;
  input->onLeave = [&] { heard += "left "; };
  timers->once(0.05, [&] { heard += "plays "; });
  const auto comeBack = [&] {
    heard += "back ";
    tell(SDL_WINDOWEVENT_RESTORED);
  };
  // Runs on while the game stands still, and brings the window back. The timer that ends the loop
  // waits with the game, so without this the loop would go on for ever.
  timers->once(0.2, comeBack, Timers::Runs::always);
  timers->once(0.1, [] { director->end(); });
  tell(SDL_WINDOWEVENT_MINIMIZED);
  runLoop();
  // By the clock the game's timer was due at 0.05, before the return at 0.2, so its place at the
  // end shows that game time stood still.
  EXPECT_EQ(heard, "left back plays ");
}
