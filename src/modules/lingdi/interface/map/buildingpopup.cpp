/*
 * Turns a building into a row of buttons. Small tables give each button's place in the layout, its
 * action and its picture, and choicesOf() adapts them to a running upgrade or the top level. The
 * constructor records once whether an upgrade is running; buttons, price and refresh() go by that
 * flag from then on. The backdrop is added before the buttons, so that they lie in front of it and
 * a touch beside them dismisses the popup.
 */
#include "modules/lingdi/interface/map/buildingpopup.h"

#include <algorithm>
#include <span>

#include "config/functions.h"
#include "config/sounds.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/interface/map/buildingfigure.h"
#include "modules/lingdi/lingdi_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/sound.h"

using enum ManorAction;

namespace {

constexpr float kScreenMargin = 8, kBuildingGap = 4, kPriceRow = 25;
constexpr const char* kPriceFont = "resource/font/ui_main_up_resources_number.fnt";
constexpr const char* kShortageFont = "resource/font/ui_main_up_resources2_number.fnt";

struct Choice {
  const char* element;
  ManorAction action;
  const char* picture;
  // Zero means that refresh() leaves the button's enabled state alone.
  int function = 0;  // whose switch enables it
};

// The layouts show the price under the upgrade button.
constexpr Choice kTemple[] = {{"pushbutton1", visit, "ui_benter_up.png"},
                              {"pushbutton2", upgrade, "ui_bupgrade_up.png"}};
constexpr Choice kCamp[] = {{"pushbutton1", visit, "ui_bxunlian_up.png"}, kTemple[1]};
constexpr Choice kFactory[] = {{"pushbutton1", visit, "ui_bshengc_up.png"}, kTemple[1]};
constexpr Choice kInstitute[] = {{"pushbutton1", upgrade, "ui_bupgrade_up.png"},
                                 {"pushbutton2", visit, "ui_bshengxing_up.png"},
                                 {"pushbutton3", mercenary, "ui_bshengxing_up02.png"}};
constexpr Choice kSmithy[] = {{"anniu01", upgrade, "ui_bupgrade_up.png"},
                              {"anniu02", strengthen, "ui_bstrengthening_up.png", kStrengthenFunction},
                              {"anniu03", gems, "ui_bMosaic_up.png", kGemFunction},
                              {"anniu04", advance, "ui_shengjie_up.png", kAdvanceFunction},
                              {"anniu05", enchant, "ui_btfumo_up.png", kEnchantFunction}};

// Empty for a building that offers no choice.
std::span<const Choice> idleChoices(Manor building) {
  switch (building) {
    case Manor::Elves:
      return kTemple;
    case Manor::Skill:
      return kCamp;
    case Manor::DamnFactory:
      return kFactory;
    case Manor::SoulAlter:
      return kInstitute;
    case Manor::Strengthen:
      return kSmithy;
    default:
      return {};
  }
}

// During an upgrade two of the buttons give way to those that end it.
std::vector<Choice> choicesOf(Manor building, bool upgrading) {
  // A building without choices gets the temple's pair as a base, since its popup opens during an
  // upgrade, when both are replaced by cancel and finish.
  const std::span<const Choice> idle =
      BuildingPopup::offersChoice(building) ? idleChoices(building) : kTemple;
  std::vector<Choice> choices(idle.begin(), idle.end());
  for (Choice& choice : choices) {
    // Assigning the whole Choice also resets `function` to 0, so a button that takes over from
    // another does not depend on that one's switch. In the smithy anniu01 becomes finishNow and
    // anniu03 cancel, while the other three stay as they are.
    if (upgrading && choice.action == upgrade) choice = {choice.element, finishNow, "ui_bcomplete_up.png"};
    if (upgrading && (choice.action == visit || choice.action == gems))
      choice = {choice.element, cancel, "ui_cancel_up.png"};
    // Just the picture changes here; the action stays `upgrade`.
    if (choice.action == upgrade && manorModel->IsMaxLevel(building)) choice.picture = "ui_max_up.png";
  }
  return choices;
}

}  // namespace

bool BuildingPopup::offersChoice(Manor building) { return !idleChoices(building).empty(); }

BuildingPopup::BuildingPopup(Manor building, const Rect& box, Listeners listeners)
    : building_(building),
      upgrading_(manorModel->getManorIsUpgrading(building)),
      listeners_(std::move(listeners)) {
  setName("popup");
  addBackdrop(box);
  addButtons(box);
  refresh();
}

// A copy of the building stays bright in front of the dimmed map.
void BuildingPopup::addBackdrop(const Rect& box) {
  addChild(ColorLayer::create(COLOR_OPACTITY_DARK, display::size()));
  const auto figure = newBuildingFigure(building_);
  // Matches the copy to the building's size on the screen: a box 150 high and a figure 100 high
  // give 1.5.
  const float zoom = box.height / figure->getContentSize().height;
  figure->setPosition(box.center().x, box.y);
  figure->setScale(zoom);
  figure->runAction(action::sequence({action::scaleTo(0.1, zoom * 1.1F), action::scaleTo(0.1, zoom)}));
  addChild(figure);

  const auto catcher = PriorityLayer::create();
  catcher->onEnded = [this](const Touch&) {
    removeFromParent();
    listeners_.dismissed();
  };
  addChild(catcher);
}

// The row lies over a building in the lower half of the screen, and under one in the upper half.
void BuildingPopup::addButtons(const Rect& box) {
  const std::vector<Choice> choices = choicesOf(building_, upgrading_);
  const auto pane = uiManager->CreatePane("zhujiemian", zarn::format("main_anniu%d", choices.size()));
  const Size size = pane->getContentSize();
  // refreshPrice() hides the price at the top level, so the background gives up that strip: a pane
  // 100 high keeps 75, centred at 62.5, and thus covers 25 to 100.
  const float unused = manorModel->IsMaxLevel(building_) ? kPriceRow : 0;  // at its foot
  const auto background = pane->get<Node>("m_commonSprite0");
  background->setContentSize({size.width, size.height - unused});
  background->setPosition(size.width / 2, (size.height + unused) / 2);

  // Centred on the building, then pushed in from the right edge. On a screen 960 wide, a pane of
  // 300 at a building centred on 900 moves from 750 to 652. The left margin is applied afterwards
  // and wins if both cannot be kept.
  const float x = std::min(box.center().x - size.width / 2, display::width() - size.width - kScreenMargin);
  const bool low = box.center().y < display::height() / 2;
  // Above a building the pane drops by the unused strip, so that the visible background keeps the
  // small gap.
  pane->setPosition(std::max(x, kScreenMargin),
                    low ? box.top() + kBuildingGap - unused : box.y - size.height - kBuildingGap);
  pane->setScale(0.7F);
  pane->runAction(action::scaleTo(0.08, 1));
  addChild(pane);
  pane_ = pane;

  for (const Choice& choice : choices) {
    const auto item = pane->get<PushButton>(choice.element);
    item->SetTextureNormal(choice.picture);
    item->SetTextureDisabled(choice.picture);
    // The action is copied into the listener, as `choices` ends with this method.
    item->AddListener([this, chosen = choice.action] {
      sound->playEffect(SOUND_COMMON_CLICK);
      removeFromParent();
      listeners_.chosen(chosen);
    });
  }
}

// Goes through the same choices that addButtons() used, so a popup opened during an upgrade yields
// null for `upgrade` and a button for `finishNow`.
std::shared_ptr<Node> BuildingPopup::button(ManorAction action) const {
  for (const Choice& choice : choicesOf(building_, upgrading_))
    if (choice.action == action) return pane_->find(choice.element);
  return nullptr;
}

void BuildingPopup::refresh() {
  // The buttons to cancel and finish have lost their purpose, so the popup closes as if dismissed,
  // and returns before it touches the pane again.
  if (upgrading_ && !manorModel->getManorIsUpgrading(building_)) {
    removeFromParent();
    return listeners_.dismissed();
  }
  for (const Choice& choice : choicesOf(building_, upgrading_))
    if (choice.function)
      pane_->get<PushButton>(choice.element)->setEnabled(funcModel->GetFuncSwitch(choice.function));
  refreshPrice();
}

void BuildingPopup::refreshPrice() {
  const ManorPrice price = upgrading_ ? ManorPrice{SPEND_GOLD, manorModel->getBRightNowGold(building_)}
                                      : manorModel->retrunMValue(building_);
  const auto count = pane_->get<ResourceCount>("rescount1");
  count->ChangeIcon(IconManager::GetReourceIcon(price.currency));
  count->SetFont(roleModel->IsEnoughResource(price.currency, price.amount) ? kPriceFont : kShortageFont);
  count->setString(price.amount);
  for (const char* element : {"rescount1", "m_commonSprite1"})
    pane_->get<Node>(element)->setVisible(!manorModel->IsMaxLevel(building_));
}
