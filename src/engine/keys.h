#pragma once

// Keys have the virtual-key codes of Windows: letters and digits are their ASCII capitals.
namespace Key {
enum Code {
  backspace = 8,
  enter = 13,
  escape = 27,
  space = 32,
  end = 35,
  home = 36,
  left = 37,
  right = 39,
  remove = 46,
};
}
