/*
 * Puts a window together from a backdrop, a background, a title and a layer for the content, and
 * sees to its closing. The content keeps its designed size and is scaled as a whole, while the
 * frame of a wide window takes the display's width. The button, a tap on the backdrop and
 * CloseFrame all lead to close, which hands over to the listeners at most once. The strip of
 * resources comes later and on request: AddResource builds it, and RefleshResource brings its
 * numbers up to date.
 */
#include "ui/liteframe.h"

#include <algorithm>

#include "config/font.h"
#include "config/sounds.h"
#include "engine/nineslice.h"
#include "ui/buttonrow.h"
#include "ui/gamequeries.h"
#include "ui/layouts.h"
#include "ui/windowparts.h"
#include "util/pictures.h"
#include "util/sound.h"

// The places of the strip that shows what the player has.
constexpr struct {
  Spend kind;
  const char *number, *icon, *frame;
} kResources[] = {
    {SPEND_SILVER, "subpane1.shuzi", "subpane1.m_commonSprite1", "ui_main_up_resources_icon03.png"},
    {SPEND_JEWEL, "subpane2.shuzi", "subpane2.m_commonSprite1", "ui_main_up_resources_icon02.png"},
    {SPEND_ELMENT, "subpane3.shuzi", "subpane3.m_commonSprite1", "ui_main_up_resources_icon01.png"},
    {SPEND_GOLD, "subpane4.shuzi", "subpane4.m_commonSprite1", "ui_main_up_resources_icon04.png"},
    {SPEND_MILTARY, "subpane5.shuzi", "subpane5.m_commonSprite1", "ui_jungong.png"},
};

static Size sizeOf(const LiteFrameOptions& options) {
  return {options.width > 0 ? options.width : display::width(),
          options.height > 0 ? options.height : display::height()};
}

static bool isWide(Size size) {
  return size.width >= std::min(display::width(), display::CONFIG_SCREEN_WIDTH);
}

// Of the content: windows as wide as the screen shrink with it.
static float scaleOf(Size size) {
  // With a design width of 800, a window of 800 gets 0.8 on a display of 640, and one of 500 keeps
  // 1.
  const float designed = std::min(size.width, display::CONFIG_SCREEN_WIDTH);
  return isWide(size) ? std::min(1.0F, display::width() / designed) : 1;
}

static Size contentOf(const LiteFrameOptions& options) {
  const Size size = sizeOf(options);
  // Divided by the scale because the layer is shrunk by it: a display height of 480 at 0.8 gives
  // 600, which shows as 480 again.
  return {size.width, options.tall ? display::height() / scaleOf(size) : size.height};
}

// A title has a band behind it that is as wide as the text needs.
static void fitBand(const Label& title) {
  constexpr float kBeside = 70;
  const Size text = title.getContentSize();
  // The band has to be the title's first child. A text 100 wide makes it 240 wide.
  Node& band = *title.getChildren().front();
  band.setScale((text.width + 2 * kBeside) / band.getContentSize().width, 1);
  band.setPosition(text.width / 2, text.height / 2);
}

LiteFrame::LiteFrame(const LiteFrameOptions& options)
    : containLayer(Layer::create(contentOf(options))), onCommonClose_(gameQueries->commonClose) {
  Size size = sizeOf(options);
  // Has to come before the width is replaced below: on a display of 640, a window of 800 would
  // then count as 640 and get 1 instead of 0.8.
  containLayer->setScale(scaleOf(size));
  const bool wide = isWide(size);
  if (wide) size.width = display::width();
  if (size.height >= display::CONFIG_SCREEN_HEIGHT) size.height = display::height();
  const Point middle{size.width / 2, size.height / 2};
  setContentSize(size);

  addBackdrop(*this)->onEnded = [this](const Touch&) {
    // Passes false, so onClose_ hears of a tap but onCommonClose_ doesn't.
    if (needsNoButton_ && closesByTap_) close(false);
  };

  const data::Skin skin = options.skin.over("liteframe");
  background_ = NineSlice::create(skin.frame_bg, size);
  background_->setPosition(middle);
  addChild(background_);
  title_ = Label::create(options.title, {.size = config_font_size_24, .edge = Edge::outline});
  title_->setPosition(middle.x, size.height - 30);
  title_->setVisible(false);
  title_->addChild(Sprite::create("ui_title_band.png"), -1);
  fitBand(*title_);
  addChild(title_, 100);
  // Without the flag close_ stays empty, so what uses it later has to test it first.
  if (options.flags & BIT_FRAME_CLOSE) {
    close_ = addCloseButton(*this, skin.frame_close_up, skin.frame_close_down, [this] { ToClose(); });
    placeCloseButton(24);
  }

  containLayer->setAnchorCounts(true);
  containLayer->setPosition(middle);
  addChild(containLayer, 100);
}

void LiteFrame::placeCloseButton(float outward) {
  const Size window = getContentSize(), button = close_->getContentSize();
  close_->setPosition(window.width - button.width + outward, window.height - button.height + outward);
}

void LiteFrame::SetTitleText(const std::string& text) {
  title_->setString(text);
  fitBand(*title_);
  title_->setVisible(true);
}

void LiteFrame::ToClose() {
  sound->playEffect(SOUND_EXIT_GAME);
  close(true);
}

void LiteFrame::CloseFrame() {
  // Emptied first, so that close finds nobody to tell.
  onClose_ = onCommonClose_ = nullptr;
  close(false);
}

void LiteFrame::close(bool byButton) {
  // Taken out before anything runs, so a listener that closes the window again isn't called twice.
  // Without the button, common is dropped uncalled.
  const auto listener = std::exchange(onClose_, nullptr), common = std::exchange(onCommonClose_, nullptr);
  // The callback refers to locals of this call, so closeWindow has to run it before returning. The
  // content goes last, so the listeners still find it there.
  closeWindow(*this, [&] {
    if (listener) listener();
    if (byButton && common) common();
    containLayer->removeAllChildren();
  });
}

void LiteFrame::SetClose(bool withButton) {
  // There is no way back: true doesn't show a hidden button again.
  if (withButton) return;
  if (close_) close_->setVisible(false);
  needsNoButton_ = true;
}

void LiteFrame::SetCloseVisible(bool visible) {
  if (!close_) return;
  close_->setVisible(visible);
  close_->setEnabled(visible);
}

void LiteFrame::SetSize(float width, float height) {
  setContentSize({width, height});
  // The background and the button follow the new size; the title and the content aren't moved.
  background_->setContentSize({width, height});
  background_->setPosition(width / 2, height / 2);
  if (close_) placeCloseButton(10);
}

void LiteFrame::SetBgScale() { background_->setScale(display::fix_x_scale()); }

void LiteFrame::setLayerScale() { setScale(std::min(1.0F, display::fix_x_scale())); }

void LiteFrame::AddResource(const std::vector<Spend>& kinds) {
  if (resources_) resources_->removeFromParent();
  resources_ = layouts->create("lingdi", "common_ziyuan_2");
  resources_->setAnchor({0.5, 0.5});
  resources_->setAnchorCounts(true);
  resources_->setPosition(getContentSize().width / 2, 28);
  if (display::fix_x_scale() < 1) {
    resources_->setScale(display::fix_x_scale());
  } else {
    resources_->get<NineSlice>("m_commonSprite0")->setContentSize({display::width() - 10, 46});
  }
  for (const auto& place : kResources) {
    // Only wanted kinds get their picture here, while RefleshResource writes the numbers of all
    // places.
    const bool wanted = std::ranges::find(kinds, place.kind) != kinds.end();
    if (wanted) setDisplayFrame(*resources_->get<Sprite>(place.icon), place.frame);
  }
  RefleshResource();
  addChild(resources_);
}

void LiteFrame::RefleshResource() {
  if (!resources_) return;
  constexpr float kRoom = 100;  // for a number, before the next icon
  for (const auto& place : kResources) {
    const auto number = resources_->get<Label>(place.number);
    // A kind that is added to kResources needs a stock, since the result of stockOf is
    // dereferenced at once.
    number->setString(std::to_string(gameQueries->resource(*stockOf(place.kind))));
    // A number 125 wide is scaled to 0.8, one of 80 stays as it is.
    number->setScale(std::min(1.0F, kRoom / number->getContentSize().width));
  }
}

void LiteFrame::setResourceVisible(bool visible) {
  if (resources_) resources_->setVisible(visible);
}

void LiteFrame::AddMsgButton(std::function<void()> listener) {
  const auto row = buttonRow({.width = 50,
                              .height = 50,
                              .tap = [listener = std::move(listener)](int) { listener(); },
                              .skin = "btninformation1"});
  row->Child()->setContentSize({100, 100});  // for the finger; the picture lies in its lower left quarter
  // Uses the height at the time of the call; a later SetSize doesn't move the button.
  row->setPosition(60, getContentSize().height - 5);
  addChild(row, 100);
}
