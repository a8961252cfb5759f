/*
 * Puts a text and, if asked, a price on a button. Both hang on content_, and place() arranges them
 * anew when the price comes or goes or SetSize() is called. AddRes() makes the counter and hands
 * over to SetRes(), which writes the cost and starts a repeating comparison with what the player
 * has. textButtonRow() makes several such buttons from a list of options.
 */
#include "ui/textbutton.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "config/color.h"
#include "data/sheets.h"
#include "ui/captionbutton.h"
#include "ui/gamequeries.h"

namespace {

constexpr double kTick = 0.25;  // seconds between looks at what the player has

// The currencies that a price can be in.
constexpr struct Currency {
  Spend kind;
  const char* skin;
} kCurrencies[] = {
    {SPEND_GOLD, "resourceCount_wing"},      {SPEND_JEWEL, "resourceCount_stone"},
    {SPEND_SILVER, "resourceCount_coins"},   {SPEND_MILTARY, "resourceCount_miltary"},
    {SPEND_ELMENT, "resourceCount_essence"}, {SPEND_PLUNDER_TOKEN, "resourceCount_plunder_token"},
};

// Null for a kind that isn't in the table; AddRes() then leaves the button without a price.
const Currency* currencyOf(Spend kind) {
  const auto* found = std::find_if(std::begin(kCurrencies), std::end(kCurrencies),
                                   [kind](const Currency& currency) { return currency.kind == kind; });
  return found == std::end(kCurrencies) ? nullptr : found;
}

// The colour is a matter of the font: red and usual digits are two rows of PNGTable(), and both
// have to be there.
void paint(ResourceCount& price, bool red) {
  price.SetFont(data::PNGTable().find(red ? "main_resred" : "main_res1")->file);
}

// The skin's names differ from those of a button without a text.
ButtonOptions pictures(const TextButtonOptions& options) {
  const data::Skin skin = options.skin.over("textButton");
  return {options.width, options.height,
          data::Skin{.button_normal_bg = skin.button_normal,
                     .button_down_bg = skin.button_Selected,
                     .button_disabled_bg = skin.button_Disabled}};
}

}  // namespace

TextButton::TextButton(const TextButtonOptions& options) : Button(pictures(options)) {
  addChild(content_, 100, 100);
  text_ = Label::create(
      options.text, buttonCaption(options.fontSize.value_or(20), options.fontColor.value_or(COLOR_WHITE)));
  content_->addChild(text_);
  place();
  setTag(options.tag);
  if (options.callback) setHandler(options.callback);
}

void TextButton::SetAction(const std::string& text, std::optional<Spend> paidIn) {
  // Both are taken before the test, so paidIn_ is brought up to date even when there was no tap.
  // The text is compared while the label still has the old one.
  const bool tapped = takeTap(), isOther = std::exchange(paidIn_, paidIn) != paidIn;
  if (tapped && (isOther || text != text_->getString())) rest();
  setString(text);
}

// The price hangs below the middle, and the text stands above it.
void TextButton::place() {
  const Size size = getContentSize();
  const Point middle{size.width / 2, size.height / 2};
  // Set before the height is read, since lines that wrap make the text higher.
  text_->setBox({size.width, 0});
  // On a button 60 high, a text of 20 and a price of 16 are placed at 40 and 22, and so touch at
  // the middle, 30. Without a price the text is at 30.
  text_->setPosition(middle + Point{0, price_ ? text_->getContentSize().height / 2 : 0});
  if (price_) price_->setPosition(middle - Point{0, price_->getContentSize().height / 2});
}

void TextButton::SetTextPosition(std::optional<float> x, std::optional<float> y) {
  const Point before = text_->getPosition();
  text_->setPosition(x.value_or(before.x), y.value_or(before.y));
}

void TextButton::SetFontSize(float size) {
  TextStyle style = text_->getStyle();
  style.size = size;
  text_->setStyle(style);
}

void TextButton::SetSize(float width, float height) {
  Button::SetSize(width, height);
  setContentSize({width, height});
  // Comes last because it reads the content size. It also undoes what SetTextPosition() has set.
  place();
}

void TextButton::AddRes(int cost, Spend kind) {
  // The old price goes even when the new kind turns out to be no currency.
  DelRes();
  const Currency* currency = currencyOf(kind);
  if (!currency) return;
  kind_ = kind;
  price_ = ResourceCount::create(cost, {.skin = currency->skin});
  content_->addChild(price_);
  // price_ and kind_ are set by now, so SetRes() goes on with this counter and doesn't call back
  // here.
  SetRes(cost);
  place();
}

void TextButton::SetRes(int cost, std::optional<Spend> kind) {
  // With neither a price nor a kind the new price is in gold. Another kind than the present one
  // needs a new counter, as the skin depends on it.
  if (!price_ || kind.value_or(kind_) != kind_) return AddRes(cost, kind.value_or(SPEND_GOLD));
  price_->SetText(cost);
  const auto stock = stockOf(kind_);
  // A currency without a stock to compare with is shown in the usual colour.
  if (!stock) return SetRed(false);
  // A cost equal to the stock isn't red. Cost and stock are copies, but price_ is read at each
  // run, so it has to be set as long as the action lives.
  const auto compare = [this, cost, stock = *stock] { paint(*price_, cost > gameQueries->resource(stock)); };
  // Once right away, because the action waits for kTick before its first look.
  compare();
  // The player may buy what he lacks while the button is in view.
  price_->stopAllActions();
  // An earlier action would still compare with its old cost, so it must have been stopped before
  // this one starts.
  price_->runAction(action::forever(action::sequence({action::wait(kTick), action::call(compare)})));
}

void TextButton::DelRes() {
  if (!price_) return;
  price_->removeFromParent();
  price_ = nullptr;
  place();
}

void TextButton::SetRed(bool red) {
  if (!price_) return;
  // Otherwise the comparison would paint over the colour at its next look. It starts again with
  // the next SetRes().
  price_->stopAllActions();
  paint(*price_, red);
}

std::shared_ptr<ButtonRow> textButtonRow(std::vector<TextButtonOptions> buttons, float gap, bool vertical) {
  auto row = ButtonRow::create();
  int place = 0;
  for (TextButtonOptions& button : buttons) {
    // The first button is filled from itself, which changes nothing; what it lacks falls to the
    // defaults of TextButton.
    const TextButtonOptions& first = buttons.front();
    if (!button.skin.get()) button.skin = first.skin;
    if (button.width == 0) button.width = first.width;
    if (button.height == 0) button.height = first.height;
    if (!button.fontSize) button.fontSize = first.fontSize;
    if (!button.fontColor) button.fontColor = first.fontColor;
    if (!button.callback) button.callback = first.callback;
    ++place;
    // Tags of 0, 7 and 0 become 1, 7 and 3: the place counts on even where a button has its own
    // tag.
    row->AddChild(TextButton::create(button), 0, button.tag ? button.tag : place);
  }
  if (vertical) {
    row->alignItemsVertically(gap);
  } else {
    row->alignItemsHorizontally(gap);
  }
  return row;
}
