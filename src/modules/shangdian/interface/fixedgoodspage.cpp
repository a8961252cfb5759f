/*
 * Shows one tab of fixed goods as a row of cards that can be turned over. The list makes the cards
 * and reuses them for other goods, so each update fills a card anew and renews its purchase
 * action. For shields the page also passes on the player's running protection and cooldown, which
 * block buying. A tap on the price leads to purchase(), which checks the means and then buys at
 * once or asks first.
 */
#include "modules/shangdian/interface/fixedgoodspage.h"

#include "config/color.h"
#include "config/events.h"
#include "config/zorder.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/interface/fixedgoods.h"
#include "modules/shangdian/interface/shoppage.h"
#include "modules/shangdian/shared/checkcost.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

constexpr Size kCell{250, 344};
constexpr double kQuarterTurn = 0.15;  // seconds

// A card with the goods on its front and their description on its back.
class GoodsCard : public Layer {
 public:
  GoodsCard() : Layer(kCell) {
    // Both faces are centred across the card, so that they cover the same place when one replaces
    // the other: a face 230 wide starts at 10.
    for (const auto& face : {front_, back_}) {
      face->setPosition((kCell.width - face->getContentSize().width) / 2, 2);
      addChild(face);
    }
    back_->setVisible(false);
    front_->get<Button>("button1")->AddListener([this] { turnOver(); });
    back_->get<Button>("button1")->AddListener([this] { turnOver(); });
    // onBuy is looked up at the tap, so the action set by the latest update is the one that runs.
    // During a turn the tap is ignored.
    front_->get<Button>("button2")->AddListener([this] {
      if (!isTurning()) onBuy();
    });
    front_->get<Button>("button2")->SetDownScale(0.95F);
    front_->get<Label>("labelatlas1")->setColor(config_color_red3);
  }

  // `shield` and `cooldown` are the seconds that keep the goods from being bought.
  void show(const FixedGoods& goods, int shield, int cooldown) {
    setDisplayFrame(*front_->get<Sprite>("m_commonSprite2"), goods.heading);
    setDisplayFrame(*back_->get<Sprite>("m_commonSprite0"), goods.heading);
    setDisplayFrame(*front_->get<Sprite>("m_commonSprite5"), goods.picture);
    back_->get<Label>("strokelabel1")->setString(goods.desc);
    front_->get<Node>("button1")->setVisible(!goods.desc.empty());
    // A running shield is named before a cooldown when both apply.
    const std::string line = shield > 0 ? say("保护期中") : cooldown > 0 ? say("冷却中") : goods.line;
    front_->get<Label>("strokelabel1")->setString(line);
    // Only the cooldown replaces the price with a timer. With 100 seconds of shield and no
    // cooldown the price stays visible, though the button is disabled.
    showPrice(goods, cooldown);
    const bool canBuy = shield <= 0 && cooldown <= 0;
    front_->get<Button>("button2")->setEnabled(canBuy);
    setGray(!canBuy);
  }

  void showFront() {
    // A turn under way must end here, or its swap would later bring the back to the front. The
    // angle is then reset, as the turn may have stopped halfway.
    stopAllActions();
    setTurn(0);
    front_->setVisible(true);
    back_->setVisible(false);
  }

  std::function<void()> onBuy;

 private:
  void showPrice(const FixedGoods& goods, int cooldown) {
    const bool priced = cooldown <= 0, enough = roleModel->IsEnoughResource(goods.currency, goods.price);
    for (const char* name : {"strokelabel2", "timer1"}) front_->get<Node>(name)->setVisible(!priced);
    front_->get<TimeShow>("timer1")->SetNum(cooldown);
    const auto icon = front_->get<Sprite>("m_commonSprite3");
    setDisplayFrame(*icon, IconManager::GetMainResourceIcon(goods.currency));
    icon->setVisible(priced);
    // Both labels get the price and one at most is visible: the red one if the player has too
    // little, else the other. Too little does not disable the button; purchase() tells the player
    // why.
    for (const char* name : {"labelatlas1", "labelatlas2"})
      front_->get<Label>(name)->setString(std::to_string(goods.price));
    front_->get<Node>("labelatlas1")->setVisible(priced && !enough);
    front_->get<Node>("labelatlas2")->setVisible(priced && enough);
  }

  // Counts whatever action runs on the card, so another animation added to it would also block
  // turning and buying.
  bool isTurning() const { return countActions() > 0; }

  void turnOver() {
    using namespace action;
    if (isTurning()) return;
    const auto swapFaces = [this] {
      // The back takes the front's state first and the front then takes the opposite, so the same
      // two lines serve both directions.
      back_->setVisible(front_->isVisible());
      front_->setVisible(!back_->isVisible());
    };
    // The card turns to 90 degrees, where it is seen edge-on, and swaps its faces there. The
    // second half runs from 270 to 360, so the new face ends up unmirrored. Both halves take 0.3
    // seconds together.
    runAction(sequence({turn(kQuarterTurn, 0, 90), call(swapFaces), turn(kQuarterTurn, 270, 90)}));
  }

  const std::shared_ptr<Pane> front_ = uiManager->CreatePane("tongyong", "shop_wupin_3");
  const std::shared_ptr<Pane> back_ = uiManager->CreatePane("tongyong", "shop_wupin_2");
};

void purchase(const FixedGoods& goods) {
  // Missing gold gets its own message, so this test has to come before the general one.
  if (goods.currency == SPEND_GOLD && !roleModel->IsEnoughResource(SPEND_GOLD, goods.price))
    return uiManager->CreateMsg({say("钻石不足"), MSG_WARM, 2});
  if (!checkcost::canPayOrWarn(goods.currency, goods.price)) return;
  // Goods without a question are bought here. For the others the purchase is handed over with the
  // question, to be run on confirmation.
  if (goods.question.empty()) return goods.buy();
  notify(Event::EVENT_GLOBAL_USEGOLD_CONFIRM,
         {.title = goods.title, .content = goods.question, .cost = goods.price, .func = goods.buy});
}

class FixedGoodsPage : public ShopPage {
 public:
  explicit FixedGoodsPage(FixedGoodsTab tab) : ShopPage("shop_wupin"), tab_(std::move(tab)) {
    // Reads tab_, since the parameter has already been moved from.
    get<Label>("strokelabel1")->setString(tab_.title);
    for (const char* name : {"shuaxin02", "shijian03", "shuaxin", "kong"}) get<Node>(name)->setVisible(false);
    list_->setPosition(list_->getPosition() + Point{0, -18});  // into the room of the refresh line
    list_->AddCell({.total = static_cast<int>(tab_.goods.size()),
                    .size = kCell,
                    .make = [](const auto&) { return newCard(); },
                    .update = [this](Node& holder, int index, auto&) { show(holder, index); },
                    .direction = CustomTableView::Direction::horizontal});
    // The other tabs show nothing that counts down, so they need no redraw each second.
    if (tab_.sellsShields) redrawEverySecond();
  }

 private:
  // The list places what it gets by its corner; the card inside turns about its middle.
  static std::shared_ptr<Node> newCard() {
    auto holder = Layer::create(kCell);
    holder->addChild(std::make_shared<GoodsCard>());
    return holder;
  }

  void redraw() override { list_->DoUpdate(); }

  void show(Node& holder, int index) {
    // The cast relies on newCard(), which puts a GoodsCard into the holder as its first child.
    auto& card = static_cast<GoodsCard&>(*holder.getChildren().front());
    // The tag holds the index shown last. With the same index the card keeps its side, so the
    // redraw each second does not turn back a description that is being read.
    if (card.getTag() != index) card.showFront();  // it has shown other goods
    card.setTag(index);
    const auto& running = roleModel->GetCurrentRole().protected_;
    const FixedGoods& goods = tab_.goods.at(index);
    if (tab_.sellsShields) {
      card.show(goods, running.remain, running.cdtime);
    } else {
      // Zeros mean that neither shield nor cooldown blocks these goods.
      card.show(goods, 0, 0);
    }
    // Only the index is kept, and the goods are read from the page's own tab at the tap.
    card.onBuy = [this, index] { purchase(tab_.goods.at(index)); };
  }

  const FixedGoodsTab tab_;
};

}  // namespace

Weak<ShopPage> openFixedGoodsPage(const std::string& name) {
  FixedGoodsTab tab = fixedGoodsTab(name);
  // An unknown name, or a category without rows, opens no window and gives an empty pointer, which
  // the caller has to expect.
  if (tab.goods.empty()) return nullptr;
  return openWindow<FixedGoodsPage>(ZORDER_MAIN_SHOP, std::move(tab));
}
