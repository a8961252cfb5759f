/*
 * Builds two story overlays and puts them on a scene at the same z order. Each begins with a wall
 * layer whose touch end drives it: a tap closes the caption at once, even while it is typing, but
 * moves the dialogue on by one line. The caption also ends by its own timer, while the dialogue
 * waits for taps. Both leave the scene before they call back.
 */
#include "modules/yindao/shared/narration.h"

#include <map>

#include "config/color.h"
#include "engine/nineslice.h"
#include "engine/utf8.h"
#include "modules/juese/juese_m.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kOverlayZ = 10000;

class BlackCaption : public ColorLayer {
 public:
  static constexpr const char* kName = "black_word";

  explicit BlackCaption(const black_word::Caption& caption)
      : ColorLayer({0, 0, 0, 255}, display::size()),
        text_(characters(say(caption.text))),
        label_(Label::create("", {.size = caption.fontSize, .box = kBox})),
        ended_(caption.func) {
    using namespace action;
    setName(kName);
    const auto wall = PriorityLayer::create(-129);
    wall->onEnded = [this](const Touch&) { close(); };
    addChild(wall);
    label_->setName("caption");
    label_->setPosition(display::center());
    addChild(label_);
    runAction(forever(sequence({wait(kTickSeconds), call([this] { tick(); })})));
  }

  // Leaves the scene first, so that a callback that opens the next caption does not find this one
  // still showing and close it again.
  void close() {
    removeFromParent();
    if (ended_) ended_();
  }

 private:
  static constexpr Size kBox{350, 350};
  static constexpr double kTickSeconds = 0.2;
  static constexpr std::size_t kTicksToRead = 5;

  void tick() {
    // Each tick shows one character more, then the full text stands for 5 ticks. With 10
    // characters, ticks 1 to 10 type, 11 to 15 wait, and tick 16 closes after 3.2 seconds. substr
    // stops at the end of the text by itself.
    if (++ticks_ > text_.size() + kTicksToRead) return close();
    label_->setString(utf8(std::u32string_view(text_).substr(0, ticks_)));
  }

  // Whole characters instead of UTF-8 bytes, so that the growing cut does not split one.
  std::u32string text_;
  std::shared_ptr<Label> label_;
  std::function<void()> ended_;
  std::size_t ticks_ = 0;
};

std::string heroPortrait() {
  // Role 1002 gets ui_novice_touxiang03.png; an id that is not listed gets number 1.
  static const std::map<int, int> kNumbers{{1002, 3}, {1003, 2}, {1004, 4}};
  const auto found = kNumbers.find(roleModel->GetCurrentRole().id);
  return zarn::format("ui_novice_touxiang0%d.png", found == kNumbers.end() ? 1 : found->second);
}

class DialogueStrip : public Node {
 public:
  DialogueStrip(std::vector<exchange_word::Line> lines, std::function<void()> done)
      : lines_(std::move(lines)), done_(std::move(done)) {
    setName("exchange_word");
    const auto wall = PriorityLayer::create();
    wall->onEnded = [this](const Touch&) { showNext(); };
    addChild(wall);
    const float width = display::width();
    add(NineSlice::create("ui_novice_textbg04.png", {width, kHeight}), "strip", {0, 0}, {0, 0});
    add(Sprite::create(heroPortrait()), "icon_hero", {0, 0}, {0, 0});
    add(Sprite::create("ui_novice_touxiang05.png"), "icon_boss", {1, 0}, {width, 0});
    add(Label::create("", {.size = 18, .color = config_color_blue2, .edge = Edge::outline}), "text_name",
        {0, 0.5F}, {0, kNameHeight});
    // One width for both speakers: the hero's text starts after his portrait and leaves at least
    // 40 points at the right, the boss's starts at 40 and leaves at least the width of the hero's
    // portrait. With a screen of 480 and a portrait of 100, that is min(500, 340) = 340.
    const Size box{std::min(kTextWidth, width - find("icon_hero")->getContentSize().width - kTextInset), 0};
    add(Label::create("", {.size = 14, .box = box, .edge = Edge::outline}), "text_word", {0, 1},
        {0, kLineTop});
    add(Sprite::create("ui_novice_text.png"), "next", {0.5F, 0.5F}, {width - 100, 20});
    showNext();
  }

 private:
  static constexpr float kHeight = 100, kNameHeight = 76, kLineTop = 60, kTextWidth = 500, kTextInset = 40;

  void add(const std::shared_ptr<Node>& node, const char* name, Point anchor, Point place) {
    node->setName(name);
    node->setAnchor(anchor);
    node->setPosition(place);
    addChild(node);
  }

  // The constructor shows the first line, so with two lines the first tap shows the second and the
  // next tap ends the strip.
  void showNext() {
    if (next_ == lines_.size()) {
      removeFromParent();
      return done_ ? done_() : void();
    }
    const exchange_word::Line& line = lines_[next_++];
    const bool isHero = line.icon == "hero";
    find("icon_hero")->setVisible(isHero);
    find("icon_boss")->setVisible(!isHero);
    const float left = isHero ? find("icon_hero")->getContentSize().width : kTextInset;
    const auto write = [&](const char* name, const std::string& text) {
      const auto label = get<Label>(name);
      label->setString(text);
      label->setPosition(left, label->getPosition().y);
    };
    write("text_name", (isHero ? roleModel->GetCurrentRole().nick : say("宙斯")) + ":");
    write("text_word", line.text);
  }

  std::vector<exchange_word::Line> lines_;
  std::function<void()> done_;
  std::size_t next_ = 0;
};

}  // namespace

void black_word::newGuide(const Caption& caption) {
  const std::shared_ptr<Node> scene = caption.scene ? caption.scene : sceneProxy->GetCurrentScene();
  // The func of the old caption runs here, before the new caption is added.
  if (const auto showing = std::dynamic_pointer_cast<BlackCaption>(scene->find(BlackCaption::kName)))
    showing->close();
  scene->addChild(std::make_shared<BlackCaption>(caption), kOverlayZ);
}

void exchange_word::Show(const std::vector<Line>& lines, const std::function<void()>& onDone) {
  // With no lines, the constructor's showNext would end the strip before it has a parent, and it
  // would then be added all the same.
  if (lines.empty()) throw zarn::Error("a dialogue needs a line");
  resourceProxy->LoadResourceByModule("talk");
  sceneProxy->GetCurrentScene()->addChild(std::make_shared<DialogueStrip>(lines, onDone), kOverlayZ);
}
