/*
 * Builds buttons from three pictures, one for each look, and keeps these at a common size. The
 * constructor makes them through a function that subclasses can choose, so the same code serves
 * stretching and plain pictures. Later calls change frames, size or scale in place. A fourth
 * picture, once SetPushState() has made it, lies beneath and takes over each change of the normal
 * picture's frame and of the size.
 */
#include "ui/button.h"

#include <algorithm>

#include "config/sounds.h"
#include "engine/nineslice.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

// Stretches only in the middle. When its proportions are nearly those of its frame it scales as a whole
// instead, so that round pictures stay round.
class StretchingPicture : public NineSlice {
 public:
  static std::shared_ptr<Sprite> create(SpriteFramePtr frame) {
    auto picture = std::make_shared<StretchingPicture>();
    // The size has to be read before the next line moves the frame out.
    picture->setContentSize(frame->size);
    picture->setFrame(std::move(frame));
    return picture;
  }

  void setFrame(SpriteFramePtr frame) override {
    NineSlice::setFrame(std::move(frame));
    fit();
  }
  void setContentSize(Size size) override {
    NineSlice::setContentSize(size);
    fit();
  }

 private:
  // Compares how far each side is stretched. A 100 by 100 frame shown at 120 by 110 gives 1.1 and
  // 1.2; 1.2 is below both 1.5 and 1.1 * 1.12 = 1.232, so the middle covers the whole frame. At
  // 200 by 100 the factors are 2 and 1, and it doesn't.
  void fit() {
    // create() sets the size before the frame, so the first call finds nothing to measure.
    if (!getFrame()) return;
    const Size own = getFrame()->size, size = getContentSize();
    const auto [less, more] = std::minmax({size.width / own.width, size.height / own.height});
    setMiddle(more < 1.5F && more < less * 1.12F ? Rect{0, 0, own.width, own.height} : Rect{});
  }
};

std::shared_ptr<Sprite> plainPicture(SpriteFramePtr frame) { return Sprite::create(std::move(frame)); }

}  // namespace

Button::Button(const ButtonOptions& options) : Button(options, StretchingPicture::create) {}

Button::Button(const ButtonOptions& options, NewPicture newPicture) : newPicture_(newPicture) {
  const data::Skin skin = options.skin.over("button");
  const bool hasDisabled = !skin.button_disabled_bg.empty();
  setLook(normal, newPicture(spriteFrames->get(skin.button_normal_bg)));
  setLook(selected, newPicture(spriteFrames->get(skin.button_down_bg)));
  // Without a disabled picture in the skin the normal one serves again, in grey.
  setLook(disabled,
          newPicture(hasDisabled ? spriteFrames->get(skin.button_disabled_bg) : picture(normal)->getFrame()));
  getLook(disabled)->setGray(!hasDisabled);

  const Size own = getContentSize();
  // Width and height fall back separately: 200 by 0 keeps the normal picture's height.
  const Size size{options.width > 0 ? options.width : own.width,
                  options.height > 0 ? options.height : own.height};
  // An override in a derived class can't be reached during construction, and the qualified name
  // says so.
  Button::SetSize(size.width, size.height);
  setContentSize(size);
  if (options.push) SetPushState();
}

void Button::AddListener(Listener listener) {
  // silent_ is copied here, so it has to be set before a listener is added. An empty listener
  // still clicks.
  setHandler([silent = silent_, listener = std::move(listener)](int tag) {
    if (!silent) sound->playEffect(SOUND_FUNCTION_CLICK);
    if (listener) listener(tag);
  });
}

void Button::SetSize(float width, float height) {
  for (const Look look : {normal, selected, disabled}) getLook(look)->setContentSize({width, height});
  if (under_) under_->setContentSize({width, height});
}

std::shared_ptr<Sprite> Button::picture(Look look) const {
  // The cast is unchecked and relies on the constructor, which fills all three looks with sprites.
  return std::static_pointer_cast<Sprite>(getLook(look));
}

void Button::SetTextureNormal(const std::string& frame) {
  setSpriteFrame(*picture(normal), frame);
  if (under_) setSpriteFrame(*under_, frame);
}

void Button::SetTextureDown(const std::string& frame) { setSpriteFrame(*picture(selected), frame); }

void Button::SetPicture(const std::string& frame) {
  SetTextureNormal(frame);
  SetTextureDown(frame);
}

void Button::SetTextureDisabled(const std::string& frame) { setSpriteFrame(*picture(disabled), frame); }

void Button::SetDownScale(float scale) {
  const auto& down = getLook(selected);
  down->setAnchor({0.5, 0.5});
  // The position follows the present size, 50, 20 for a picture of 100 by 40, so a later SetSize()
  // calls for another SetDownScale().
  down->setPosition(down->getContentSize().width / 2, down->getContentSize().height / 2);
  down->setScale(scale);
}

void Button::SetPushState() {
  // options.push may have done this already when a subclass asks again.
  if (under_) return;
  under_ = newPicture_(picture(normal)->getFrame());
  under_->setContentSize(picture(normal)->getContentSize());
  under_->setAnchor({0, 0});
  addChild(under_, -1);
}

ButtonD::ButtonD(const ButtonOptions& options) : Button(options, plainPicture) {
  // Grey even when the skin has a disabled picture, for which the base class leaves the colours
  // alone.
  getLook(disabled)->setGray(true);
}

PushButton::PushButton(const ButtonOptions& options) : Button(options) {
  silent_ = true;
  getLook(disabled)->setGray(false);
  SetPushState();
}

void PushButton::SetTextureDisabled(const std::string& frame) {
  Button::SetTextureDisabled(frame);
  getLook(disabled)->setGray(true);
}

ToggleButton::ToggleButton(const ButtonOptions& options) : Button(options) {
  SetPushState();
  // Installs the handler that switches the pictures, so that taps work without a listener too.
  ToggleButton::AddListener(nullptr);
}

void ToggleButton::AddListener(Listener listener) {
  setHandler([this, listener = std::move(listener)](int tag) {
    if (listener) listener(tag);
    // The flip comes after the listener, so it overrides any selection that the listener has made.
    on_ = !on_;
    setSelected(on_);
  });
}
