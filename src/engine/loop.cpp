/*
 * Turns SDL events into calls on the input, the director and the audio, and drives the game's
 * frames. runLoop() drains the events first, then asks the pacer how many frames the passed time
 * is worth, steps the director that often and shows at most one picture for them. Places of the
 * mouse and the fingers go from window to game coordinates before the input gets them. After each
 * batch of events the system's text input is matched to the edit box in use.
 */
#include "engine/loop.h"

#include <SDL.h>

#include <chrono>
#include <memory>
#include <thread>
#include <utility>

#include "engine/audio.h"
#include "engine/director.h"
#include "engine/editbox.h"
#include "engine/input.h"
#include "engine/keys.h"
#include "engine/pacer.h"
#include "engine/screen.h"

namespace {

// Returns 0 for a key without a code here. Runs of keys are shifted as a whole: 'b' is 98, so 98 -
// 97 + 65 gives 66, the code of 'B'.
int virtualKey(SDL_Keycode key) {
  const auto from = [key](SDL_Keycode first, SDL_Keycode last, int code) {
    // 0 also means "outside this run", so a run must not start at code 0.
    return key >= first && key <= last ? key - first + code : 0;
  };
  // SDL numbers keypad 0 after keypad 9, so it can't be part of the last run and stands in the
  // table below.
  for (const int code : {from('a', 'z', 'A'), from('0', '9', '0'), from(SDLK_F1, SDLK_F12, Key::f1),
                         from(SDLK_KP_1, SDLK_KP_9, Key::keypad1)}) {
    if (code) return code;
  }
  constexpr std::pair<SDL_Keycode, int> others[] = {
      {SDLK_BACKSPACE, Key::backspace}, {SDLK_RETURN, Key::enter},      {SDLK_KP_ENTER, Key::enter},
      {SDLK_ESCAPE, Key::escape},       {SDLK_AC_BACK, Key::escape},    {SDLK_SPACE, Key::space},
      {SDLK_PAGEUP, Key::pageUp},       {SDLK_PAGEDOWN, Key::pageDown}, {SDLK_END, Key::end},
      {SDLK_HOME, Key::home},           {SDLK_LEFT, Key::left},         {SDLK_UP, Key::up},
      {SDLK_RIGHT, Key::right},         {SDLK_DOWN, Key::down},         {SDLK_DELETE, Key::remove},
      {SDLK_KP_0, Key::keypad0},        {SDLK_KP_PLUS, Key::plus},      {SDLK_KP_MINUS, Key::minus}};
  for (const auto& [name, code] : others) {
    if (name == key) return code;
  }
  return 0;
}

// Where a layout has no key for one of our letters, as a Russian one, the key at its usual place is meant.
int virtualKey(const SDL_Keysym& key) {
  // What the layout says goes first; the key's place counts only if that gave no code.
  if (const int code = virtualKey(key.sym)) return code;
  if (key.scancode < SDL_SCANCODE_A || key.scancode > SDL_SCANCODE_Z) return 0;
  // SDL numbers the places of the letters in the order of the alphabet, so the place of B, one
  // after A, gives 'b'.
  const SDL_Keycode letter = key.scancode - SDL_SCANCODE_A + 'a';
  // A letter that the layout has on some key is left to that key. Otherwise two keys would give
  // the same code.
  return SDL_GetScancodeFromKey(letter) == SDL_SCANCODE_UNKNOWN ? virtualKey(letter) : 0;
}

class Window {
 public:
  Window() {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is not also a mouse
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");   // the game answers it
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // else a long composition comes in pieces
    SDL_InitSubSystem(SDL_INIT_SENSOR);
    for (int i = 0; i < SDL_NumSensors(); ++i) {
      // SDL reports the tilt only from a sensor that has been opened.
      if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_ACCEL) SDL_SensorOpen(i);
    }
  }
  ~Window() { SDL_QuitSubSystem(SDL_INIT_SENSOR); }

  // The keyboard comes after the whole queue, since any of the events may have changed which edit
  // box is in use.
  void handleEvents() {
    for (SDL_Event event; SDL_PollEvent(&event);) handle(event);
    showKeyboard();
  }

 private:
  void handle(const SDL_Event& event) {
    switch (event.type) {
      case SDL_QUIT:
        return director->end();
      case SDL_MOUSEBUTTONDOWN:
        // The mouse plays finger 0, with its left button alone.
        if (event.button.button == SDL_BUTTON_LEFT) input->begin(0, point(event.button));
        return;
      case SDL_MOUSEMOTION:
        // SDL sends motion with no button held too, so a move of 0 may come without a begin before
        // it.
        return input->move(0, point(event.motion));
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) input->end(0, point(event.button));
        return;
      case SDL_FINGERDOWN:
        // One is added to keep the fingers clear of the mouse's 0: SDL's finger 0 becomes 1.
        return input->begin(event.tfinger.fingerId + 1, point(event.tfinger));
      case SDL_FINGERMOTION:
        return input->move(event.tfinger.fingerId + 1, point(event.tfinger));
      case SDL_FINGERUP:
        return input->end(event.tfinger.fingerId + 1, point(event.tfinger));
      case SDL_KEYDOWN:
      case SDL_KEYUP:
        return handle(event.key);
      case SDL_TEXTINPUT:
        return input->type(event.text.text);
      case SDL_TEXTEDITING:
        return input->compose(event.edit.text);
      case SDL_TEXTEDITING_EXT: {
        // SDL leaves this text to the receiver of the event, who has to free it; the shorter kinds
        // lie inside the event itself.
        const std::unique_ptr<char, void (*)(void*)> text(event.editExt.text, SDL_free);
        return input->compose(text.get());
      }
      case SDL_SENSORUPDATE: {
        // SDL measures in metres per second squared. Divided by standard gravity, 9.80665 becomes
        // 1.
        const float* way = event.sensor.data;
        return input->tilt(way[0] / SDL_STANDARD_GRAVITY, way[1] / SDL_STANDARD_GRAVITY,
                           way[2] / SDL_STANDARD_GRAVITY);
      }
      case SDL_APP_WILLENTERBACKGROUND:
        return setShown(false);
      case SDL_APP_DIDENTERFOREGROUND:
        return setShown(true);
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) setShown(false);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) setShown(true);
        // The release of a held button or key may now go to another window, so touches under way
        // are not left waiting for it.
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input->cancelAll();
        return;
    }
  }

  void handle(const SDL_KeyboardEvent& key) {
    const bool down = key.type == SDL_KEYDOWN;
    const bool writing = input->getEditBox() != nullptr;
    // Pasting takes the same way as typing, and the V is then not handed on as a key. KMOD_GUI is
    // the Command key on a Mac. The clipboard's text is a copy that we must free.
    if (writing && down && key.keysym.sym == SDLK_v && key.keysym.mod & (KMOD_CTRL | KMOD_GUI)) {
      const std::unique_ptr<char, void (*)(void*)> copied(SDL_GetClipboardText(), SDL_free);
      return input->type(copied.get());
    }
    const int code = virtualKey(key.keysym);
    // A held key repeats only for an edit box, where it may delete or move on and on; in the game
    // it counts as one press.
    if (code && (!key.repeat || writing)) input->key(code, down);
  }

  // toWindow() leads from the game to the window, so a place in the window needs its inverse.
  static Point point(Point window) { return screen->toWindow().inverse()(window); }
  template <class MouseEvent>
  static Point point(const MouseEvent& event) {
    return point(Point{static_cast<float>(event.x), static_cast<float>(event.y)});
  }
  static Point point(const SDL_TouchFingerEvent& finger) {  // in shares of the window
    int width = 0, height = 0;
    // A finger at 0.25 in a window 800 wide is at 200, which then goes the same way as a mouse's
    // place.
    SDL_GetWindowSize(SDL_GetWindowFromID(finger.windowID), &width, &height);
    return point(Point{finger.x * static_cast<float>(width), finger.y * static_cast<float>(height)});
  }

  // In a minimised window the game stands still, as a phone's does in the background.
  static void setShown(bool shown) {
    // Several events may tell of one change; the later ones stop here, so that the input is not
    // told to leave twice.
    if (director->isShown() == shown) return;
    if (audio) audio->setMuted(!shown);
    if (!shown) input->leave();  // which may pause the game until the player goes on
    director->setShown(shown);
  }

  // The system's keyboard and input method are there while an edit box wants them. Each box gets them anew, a
  // moment after the last one: what the method had not settled there is not for this one.
  void showKeyboard() {
    const auto box = input->getEditBox();
    // The exchange notes the new box even as we return, so the next call finds it unchanged and
    // starts the input for it. served_ is only compared, never followed, as its box may be gone.
    if (std::exchange(served_, box.get()) != box.get() || !box) {
      if (SDL_IsTextInputActive()) SDL_StopTextInput();
      return;
    }
    const Rect place = screen->toWindow().bounds(box->getScreenBox());
    const SDL_Rect rect{static_cast<int>(place.x), static_cast<int>(place.y), static_cast<int>(place.width),
                        static_cast<int>(place.height)};
    if (!SDL_IsTextInputActive()) {
      SDL_StartTextInput();
      SDL_PumpEvents();  // some methods settle it when they are stopped, and SDL hears of that only now
      // The order matters: pumping brings the late events into the queue, and flushing throws them
      // out before the new box could get them. The two kinds are neighbours in SDL's numbering, so
      // the range holds no others.
      SDL_FlushEvents(SDL_TEXTEDITING, SDL_TEXTINPUT);
    }
    // Told anew at each call, because the box may move or the window change its size while the
    // player writes.
    SDL_SetTextInputRect(&rect);
  }

  const EditBox* served_ = nullptr;
};

}  // namespace

void runLoop() {
  using Time = std::chrono::steady_clock;
  Window window;
  Pacer pacer;
  for (auto before = Time::now(); !director->hasEnded();) {
    window.handleEvents();
    const auto now = Time::now();
    const int frames = pacer.advance(std::chrono::duration<double>(now - before).count());
    // Moved on even when no frame is due, so each stretch of time is handed to the pacer just
    // once.
    before = now;
    if (frames == 0) {
      // Sleeping spares the processor; the events are looked at again before the next frame.
      std::this_thread::sleep_for(std::chrono::duration<double>(pacer.untilNextFrame()));
      continue;
    }
    // After a slow turn several frames may be due. With three, the game takes three steps and only
    // the last state is shown.
    for (int frame = 0; frame < frames; ++frame) director->step();
    if (director->isShown()) screen->show();
  }
}
