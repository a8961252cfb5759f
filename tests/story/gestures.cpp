// The commands that are the player's fingers and keys.
#include <algorithm>

#include "engine/input.h"
#include "engine/keys.h"
#include "engine/scrollview.h"
#include "eyes.h"
#include "story.h"

// A single letter becomes its capital, so "z" gives 90. Everything else is read as a code: "119"
// is 119, and "3" is code 3, not the key with that digit, which is 51.
int Story::keyCode(const std::string& name) {
  if (name == "enter") return Key::enter;
  if (name == "backspace") return Key::backspace;
  if (name.size() == 1 && std::isalpha(static_cast<unsigned char>(name[0]))) return std::toupper(name[0]);
  return static_cast<int>(number(name));
}

void Story::showFinger(std::optional<Point> place) {
  if (audience_) audience_->showFinger(place);
}

// Waits twice, first for the element to exist and then for a touch to reach it, so that the
// failure tells which of the two was missing.
Point Story::reach(const Word& word) {
  await([&] { return find(word) != nullptr; }, kPatience, "not on the screen");
  // The node is looked up anew on each try, because the screen may replace or drop it while
  // waiting.
  const auto reachable = [&] {
    const auto node = find(word);
    return node && Eyes::canTap(*node);
  };
  try {
    await(reachable, kPatience, "something else would get the touch");
  } catch (const Failure& failure) {
    const auto node = find(word);
    if (!node) throw;  // it has left the screen meanwhile
    const auto handlers = Input::handlersAt(node->getScreenBox().center());
    // The path of the first handler at that place is added, which names what would take the touch
    // instead.
    throw Failure(std::string(failure.what()) +
                  (handlers.empty() ? "" : ": " + Eyes::pathOf(*handlers.front())));
  }
  return find(word)->getScreenBox().center();
}

void Story::tap(const Words& words) {
  // Two words are coordinates and are tapped as they are; a single word is an element that must
  // first be reachable.
  tapAt(words.size() == 2 ? point(words[0], words[1]) : reach(words[0]));
}

// Unlike tap, this does not ask whether something else would get the touch.
void Story::touch(const Words& words) { tapAt(need(words[0])->getScreenBox().center()); }

void Story::tapAt(Point place) {
  showFinger(place);
  hold(kGlance);
  input->begin(0, place);
  // The game runs a frame with the finger down before it is lifted, so press and release do not
  // fall together.
  frame();
  hold(kGlance / 3);
  input->end(0, place);
  showFinger({});
  frame();
}

void Story::drag(const Words& words) {
  const Point from = point(words[0], words[1]), to = point(words[2], words[3]);
  // At least one step, which keeps the division below valid even for a duration of zero.
  const int steps = std::max(1, frames(number(words[4].text)));
  showFinger(from);
  hold(kGlance);
  input->begin(0, from);
  for (int i = 1; i <= steps; ++i) {
    frame();
    // Of four steps the first ends a quarter of the way along, and the last exactly at the end
    // point.
    const Point place = from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps));
    input->move(0, place);
    showFinger(place);
  }
  input->end(0, to);
  showFinger({});
  frame();
}

// Drags the list on by a third of its view at a time, and holds it still before letting go.
void Story::scroll(const Words& words) {
  const auto list = std::dynamic_pointer_cast<ScrollView>(need(words[0]));
  if (!list) throw Failure("that is no list");
  const Rect view = list->getScreenBox();
  const bool upright = list->getDirection() == ScrollView::Direction::vertical;
  // The finger moves in y for an upright list and towards smaller x for a level one.
  const Point way = upright ? Point{0, view.height / 3} : Point{-view.width / 3, 0};
  while (!findUncovered(words[1])) {
    const Point before = list->getContentOffset();
    input->begin(0, view.center());
    // With a view 300 high the finger stands 25, 50 and then 100 from the middle, so the list sees
    // a movement and not a jump.
    for (const float share : {0.25F, 0.5F, 1.0F}) {
      input->move(0, view.center() + way * share);
      frame();
    }
    pass({{"0.2"}});
    input->end(0, view.center() + way);
    // The list gets time to settle before its offset is compared with the one from before.
    pass({{"0.5"}});
    const Point moved = list->getContentOffset() - before;
    // A drag that shifts the list by less than 1 has met its end. This also ends the loop when the
    // text is not in the list.
    if (std::abs(moved.x) + std::abs(moved.y) < 1) throw Failure("the list ends without it");
  }
}

void Story::finger(const Words& words) {
  const int id = static_cast<int>(number(words[0].text));
  const std::string& deed = words[1].text;
  if (deed != "down" && !fingers_.contains(id)) throw Failure("that finger is not down");
  // The place is remembered per finger, so "up" without a place lifts it where it was last. Four
  // words give coordinates, three an element.
  if (words.size() > 2) fingers_[id] = words.size() == 4 ? point(words[2], words[3]) : reach(words[2]);
  if (!fingers_.contains(id)) throw Failure("where?");
  if (deed == "down") {
    input->begin(id, fingers_[id]);
  } else if (deed == "move") {
    input->move(id, fingers_[id]);
  } else if (deed == "up" || deed == "cancel") {
    if (deed == "up") {
      input->end(id, fingers_[id]);
    } else {
      input->cancel(id);
    }
    // Once forgotten, the finger needs a new "down" before it can move again.
    fingers_.erase(id);
  } else {
    throw Failure("a finger can go down, move, up or cancel");
  }
  frame();
}

void Story::type(const Words& words) {
  if (!input->getEditBox()) throw Failure("no edit box has the keyboard");
  input->type(words[0].text);
  frame();
  hold(kGlance);
}

void Story::key(const Words& words) {
  if (words[0].text == "back") {
    input->back();
    return frame();
  }
  // The press must have an effect here, whereas holdKey ignores the answer and leaves the key down
  // until releaseKey.
  if (!input->key(keyCode(words[0].text), true))
    throw Failure("this key does nothing here; a number is a key's code, 51 for the 3");
  frame();
  releaseKey(words);
}

void Story::holdKey(const Words& words) {
  input->key(keyCode(words[0].text), true);
  frame();
}

void Story::releaseKey(const Words& words) {
  input->key(keyCode(words[0].text), false);
  frame();
}

void Story::shake(const Words&) {
  input->shake();
  frame();
}
