#pragma once

// Keys have the virtual-key codes of Windows: letters and digits are their ASCII capitals.
namespace Key {
enum Code {
  backspace = 8,
  enter = 13,
  escape = 27,
  space = 32,
  pageUp = 33,
  pageDown = 34,
  end = 35,
  home = 36,
  left = 37,
  up = 38,
  right = 39,
  down = 40,
  remove = 46,
  keypad0 = 96,
  keypad1 = 97,
  keypad2 = 98,
  plus = 107,  // of the keypad, like minus
  minus = 109,
  f1 = 112,
  f7 = 118,
  f8 = 119,
  f11 = 122,
};
}
