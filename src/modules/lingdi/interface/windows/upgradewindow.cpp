/*
 * Draws one building's upgrade offer into a shared layout and keeps it current. What it shows
 * comes from the stored offer: show() fills in the title, picture, gauges, unlocks and terms. The
 * light refresh only switches the button on or off. The heavy one fetches a new offer and, if
 * title or state differ, empties the layer, fills it from the layout again and runs show(). That
 * rebuild matters because gauges and picture are moved relative to their layout positions, so a
 * second pass over used nodes would move them twice.
 */
#include "modules/lingdi/interface/windows/upgradewindow.h"

#include "config/zorder.h"
#include "formula/share.h"
#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/shared/buildinginfo.h"
#include "modules/lingdi/upgradeflows.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

using State = UpgradeOffer::State;

namespace {

constexpr const char *kFolder = "lingdi", *kLayout = "manor_common";
constexpr float kNumberGap = 4;

// Puts `node` right behind `before`; both are placed by any anchor.
void placeBehind(Node& node, const Node& before) {
  // Works on the difference between the boxes, so the anchors cancel out. If `before` ends at x =
  // 100 and `node` starts at 80, the shift is 100 + 4 - 80 = 24.
  const float shift = before.getBoundingBox().right() + kNumberGap - node.getBoundingBox().x;
  node.setPosition(node.getPosition() + Point{shift, 0});
}

void showGauge(Node& row, const UpgradeOffer::Gauge& gauge) {
  const auto bar = row.get<LoadingBar>("loadingbar1");
  bar->SetPercentage(shareOf(gauge.next, gauge.most), 1);
  bar->SetPercentage(shareOf(gauge.now, gauge.most), 2);
  setSpriteFrame(*row.get<Sprite>("m_commonSprite1"), gauge.icon);
  const auto value = row.get<Label>("labelatlas1"), gain = row.get<Label>("labelatlas2");
  value->setString(std::to_string(gauge.now));
  gain->setString(zarn::format("+%d", gauge.next - gauge.now));
  gain->setVisible(gauge.showsGain);
  // Needs both strings set first, since the width of `value` decides where the gain starts.
  placeBehind(*gain, *value);
  if (!gauge.hourly) return;
  setDisplayFrame(*row.get<Sprite>("m_commonSprite0"), "ui_territory_text7.png");
  const auto unit = Sprite::create("ui_text29.png");
  // The centre gives the new sprite its height; placeBehind() then corrects x alone.
  unit->setPosition(value->getBoundingBox().center());
  placeBehind(*unit, gauge.showsGain ? *gain : *value);
  row.addChild(unit, value->getZ());
}

}  // namespace

UpgradeWindow::UpgradeWindow(UpgradeOffer offer) : ManorWindow(kFolder, kLayout), offer_(std::move(offer)) {
  // The window that ShowMsg() opens for the castle has no infoText and so gets no information
  // button of its own.
  if (!offer_.infoText.empty()) AddMsgButton([this] { ShowMsg(); });
  show();
}

void UpgradeWindow::show() {
  SetTitleText(offer_.title);
  showBuilding();
  showUnlocks();
  showTerms();
  // The qualified call bypasses virtual dispatch, as show() also runs from the constructor.
  UpgradeWindow::refreshView();
}

// While the server is finishing a level, the price of the next one isn't known.
void UpgradeWindow::refreshView() {
  get<TextButton>("textbutton1")->setEnabled(!manorModel->GetIsUpgrading(offer_.building));
}

void UpgradeWindow::refreshOnce() {
  UpgradeOffer offer = upgradeOffer(offer_.building);
  // Only title and state count as a change. If both are equal, the old offer stays and just the
  // button is updated.
  if (offer.title == offer_.title && offer.state == offer_.state) return refreshView();
  offer_ = std::move(offer);
  containLayer->removeAllChildren();
  layouts->fill(*this, layouts->get(kFolder, kLayout), kLayout);
  show();
  get<TextButton>("textbutton1")->rest();
}

// Without gauges the picture has the whole width to itself.
void UpgradeWindow::showBuilding() {
  const auto picture = get<Sprite>("m_commonSprite1");
  setDisplayFrame(*picture, manorModel->getManorIcon(offer_.building));
  get<TimeShow>("timer1")->SetNum(offer_.time.value_or(0));
  setShown(*this, {"m_commonSprite0", "timer1"}, offer_.time.has_value());

  const std::array rows{get<Node>("subpane2"), get<Node>("subpane3")};
  // There are two rows, so a third gauge would not be drawn. Rows without a gauge are hidden.
  for (std::size_t i = 0; i < rows.size(); ++i) {
    rows[i]->setVisible(i < offer_.gauges.size());
    if (i < offer_.gauges.size()) showGauge(*rows[i], offer_.gauges[i]);
  }
  // A single gauge goes halfway between the rows: heights of 100 and 60 give 80.
  if (offer_.gauges.size() == 1)
    rows[0]->setPosition((rows[0]->getPosition() + rows[1]->getPosition()) * 0.5F);
  if (!offer_.gauges.empty()) return;
  // One shift for all four nodes keeps their arrangement. In a window 600 wide with the picture at
  // x = 180 it is 120.
  const Point toMiddle{getContentSize().width / 2 - picture->getPosition().x, 0};
  for (const auto& node : {find("guang"), find("m_commonSprite1"), find("m_commonSprite0"), find("timer1")})
    node->setPosition(node->getPosition() + toMiddle);
}

void UpgradeWindow::showUnlocks() {
  const bool any = !offer_.unlocks.empty();
  setShown(*this, {"strokelabel3", "customtableview1"}, any);
  get<Label>("strokelabel1")->setString(any ? "" : offer_.text);
  // Cells read offer_ by index through `this`, so the count and the list have to come from the
  // same offer.
  fillRow(*get<CustomTableView>("customtableview1"), offer_.unlocks.size(),
          [this](Node& cell, int index, auto&) { showIconCell(cell, offer_.unlocks.at(index)); });
}

void UpgradeWindow::showTerms() {
  const auto button = get<TextButton>("textbutton1");
  button->setVisible(offer_.state == State::ready);
  get<Node>("subpane1")->setVisible(offer_.state == State::blocked);
  get<Label>("strokelabel4")->setString(offer_.state == State::closed ? offer_.action : "");
  if (offer_.state == State::blocked) {
    showRequirement(*get<Node>("subpane1"), offer_.action, offer_.price);
    get<Label>("subpane1.strokelabel2")->setString(offer_.priceCaption);
  }
  if (offer_.state != State::ready) return;
  button->setString(offer_.action);
  button->AddRes(offer_.price.amount, offer_.price.currency);
  button->AddListener([this] { upgradeFlows->upgradeFromWindow(offer_.building, *this); });
}

// The castle's information repeats its gauges, so it is a window of this kind that offers nothing.
void UpgradeWindow::ShowMsg() {
  if (offer_.building != Manor::Castle)
    return giveWayTo(
        openWindow<BuildingInfoWindow>(ZORDER_MANOR, offer_.building, offer_.infoTitle, offer_.infoText));
  // The fields left out do the rest: the state defaults to closed and the action is empty, so
  // neither button nor requirement appears, and without unlocks the text takes their place.
  giveWayTo(openWindow<UpgradeWindow>(
      ZORDER_MANOR,
      UpgradeOffer{.title = offer_.infoTitle, .gauges = offer_.gauges, .text = offer_.infoText}));
}
