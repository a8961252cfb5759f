/*
 * Shows short texts above each other in the current scene. They are children of one Toasts node,
 * which is made when needed and goes with the last of them. show() plays the sound, adds the
 * label, lets makeRoom() move the others, drops what has left the screen and starts the actions
 * that end in the label's removal. Alerts take the same path, but first look for a visible twin,
 * and vanish at once where toasts fade.
 */
#include "ui/toast.h"

#include <algorithm>
#include <iterator>

#include "config/color.h"
#include "config/font.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "engine/label.h"
#include "enginewrap/display.h"
#include "ui/gamequeries.h"
#include "ui/windowparts.h"
#include "util/sound.h"

namespace {

constexpr float kStep = 38;  // from one toast to the next
constexpr float kRise = 20;  // of the newest above the middle of the screen
constexpr double kFade = 0.5;

constexpr struct Look {
  std::optional<Msg> kind;
  Color toast, alert;
  int sound = 0;
} kLooks[] = {
    {MSG_NORMAL, config_color_green1, config_color_green1, SOUND_STAR},
    {MSG_WARM, config_color_white1, config_color_white1},
    {MSG_SILVER, config_color_yellow4, COLOR_WHITE, SOUND_SILVER_COLLECT},
    {MSG_JEWEL, config_color_purple1, COLOR_WHITE, SOUND_JEWEL_COLLECT},
    {MSG_ELEM, config_color_red3, COLOR_WHITE, SOUND_ELEMENT_COLLECT},
    {MSG_GOLD, config_color_blue3, config_color_blue3, SOUND_STAR},
    {MSG_MILTARY, config_color_orange2, config_color_orange2, SOUND_STAR},
    {MSG_ENERGY, config_color_yellow4, config_color_green1, SOUND_STAR},  // and experience
    {MSG_ACTIVITY, config_color_white1, config_color_white1},
    {MSG_STENGTH_SUCESS, config_color_green1, config_color_green1, SOUND_ADVANCE},
    {MSG_STENGTH_FAILD, config_color_grey1, config_color_grey1},
    {std::nullopt, config_color_green1, COLOR_WHITE},
};

// A kind without a row gets the last one, so the row of std::nullopt has to stay at the end.
const Look& lookOf(std::optional<Msg> kind) {
  const auto* look = std::ranges::find(kLooks, kind, &Look::kind);
  return look == std::end(kLooks) ? *std::prev(look) : *look;
}

// Holds the toasts of a scene, which go with it.
class Toasts : public Node {};

// Searching the scene by type needs no stored pointer, which a change of scene could leave
// dangling.
std::shared_ptr<Node> shownBefore() {
  for (const auto& child : gameQueries->currentScene()->getChildren()) {
    if (dynamic_cast<const Toasts*>(child.get())) return child;
  }
  return nullptr;
}

std::shared_ptr<Node> shownNow() {
  if (auto toasts = shownBefore()) return toasts;
  auto toasts = std::make_shared<Toasts>();
  // This is the usual place: positions of toasts, and `up`, count from here.
  toasts->setPosition(display::center() + Point{0, kRise});
  gameQueries->currentScene()->addChild(toasts, TAG_MUM_LOADING, 1000);
  return toasts;
}

// The newest is the lowest.
void makeRoom(const Node& toasts, float up) {
  const auto& all = toasts.getChildren();
  float below = 0;  // the height of the one that was placed last
  for (auto toast = all.rbegin(); toast != all.rend(); ++toast) {
    const float height = (*toast)->getContentSize().height;
    // Middles are at least kStep apart, or half of both heights plus 12. Heights of 24 and 24 give
    // 36, so 38 is taken; 24 and 60 give 54.
    if (toast != all.rbegin()) up += std::max(kStep, (below + height) / 2 + 12);
    (*toast)->setPosition(0, up);
    below = height;
  }
}

// Nobody sees it any more, and thousands of them would take long to move.
bool isAboveScreen(const Node& toast) {
  return toast.getPosition().y - toast.getContentSize().height / 2 > display::height() / 2;
}

void show(const Toast& toast, bool alert) {
  const Look& look = lookOf(toast.kind);
  sound->playEffect(toast.sound.value_or(look.sound));
  const auto toasts = shownNow();
  const auto text = Label::create(toast.text, {.size = config_font_size_20,
                                               .color = alert ? look.alert : look.toast,
                                               .align = Align::center,
                                               .edge = Edge::outline});
  // Leaves 80 points of the width free. Only a text that is wider gets a box, so short ones keep
  // their own width.
  const float room = display::width() - 80;
  if (text->getContentSize().width > room) text->setBox({room, 0});
  const auto plate = addPlate(*text);
  toasts->addChild(text);
  // The new label must be the last child and have its final size by now. The oldest is then in
  // front and highest, so the removal can stop at the first one that is still in reach.
  makeRoom(*toasts, toast.up);
  while (isAboveScreen(*toasts->getChildren().front())) toasts->getChildren().front()->removeFromParent();

  using namespace action;
  const auto leave = once([](Node& node) {
    // Fetched first, because the node has no way to its parent once it is removed.
    const auto others = node.getParent();
    node.removeFromParent();
    if (others->getChildren().empty()) others->removeFromParent();
  });
  if (alert) {
    // Hidden alerts stay for kFade, but showAlert() passes over them, so the same text may come
    // again in that time.
    text->runAction(sequence({wait(toast.seconds), hide(), wait(kFade), leave}));
  } else {
    const auto edgeless = once([](Node& node) { static_cast<Label&>(node).setEdgeVisible(false); });
    text->runAction(sequence({wait(toast.seconds), edgeless, fadeOut(kFade), leave}));
    // The same wait and fade as the text's, so that both disappear together.
    plate->runAction(sequence({wait(toast.seconds), fadeOut(kFade)}));
  }
}

}  // namespace

void showToast(const Toast& toast) { show(toast, false); }

void showAlert(const Toast& toast) {
  // The scene keeps the Toasts node, so the list outlives the temporary pointer. The cast below
  // relies on show() adding nothing but Labels.
  for (const auto& shown : shownNow()->getChildren()) {
    if (shown->isVisible() && std::static_pointer_cast<Label>(shown)->getString() == toast.text) return;
  }
  show(toast, true);
}

void liftToasts(float up) {
  const auto toasts = shownBefore();
  // The last child is the newest and lowest. If it is already at `up` or higher nothing moves, so
  // toasts are not pulled down.
  if (toasts && toasts->getChildren().back()->getPosition().y < up) makeRoom(*toasts, up);
}
