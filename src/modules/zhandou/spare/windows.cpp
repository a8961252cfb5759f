/*
 * Fills four window layouts and wires their buttons. The upgrade list and the cards work with
 * fixed samples and pictures, while the two award windows show what their caller passes in. A tap
 * closes the window, turns a card or calls the function given.
 */
#include "modules/zhandou/spare/windows.h"

#include "modules/jiesuan/shared/rewardrow.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/timetext.h"

namespace {

constexpr int kSampleRows = 4, kCards = 10;
constexpr double kQuarterTurn = 0.4;  // seconds

constexpr struct {
  const char* icon;
  int gain;
} kSampleGains[] = {{"ui_role_icon_life.png", 120},
                    {"ui_role_icon_attack.png", 12},
                    {"ui_role_icon_defense.png", 8},
                    {"ui_role_icon_skillsattack.png", 14},
                    {"ui_role_icon_skilldefense.png", 9}};

// Columns are numbered from 1 to match the layout: the first gain goes to tubiao1 and
// strokelabel1, as +120.
void fillSampleRow(Node& row) {
  row.get<Label>("strokelabel7")->setString("Lv.9");
  row.get<Label>("strokelabel8")->setString("Lv.10");
  int column = 0;
  for (const auto& [icon, gain] : kSampleGains) {
    const std::string number = std::to_string(++column);
    setDisplayFrame(*row.get<Sprite>("tubiao" + number), icon);
    row.get<Label>("strokelabel" + number)->setString("+" + std::to_string(gain));
  }
}

void turnOver(Button& card) {
  using namespace action;
  const auto showFace = [&card] { card.SetPicture("ui_card_props.png"); };
  // Replaces the tap listener, so that a card turns only once.
  card.AddListener([] {});
  // At 90 degrees the card stands edge-on, so the picture changes unseen; the second half runs on
  // from 270 to 360. Each half takes 0.4 seconds.
  card.runAction(sequence({turn(kQuarterTurn, 0, 90), call(showFace), turn(kQuarterTurn, 270, 90)}));
}

}  // namespace

UpgradeList::UpgradeList() : BaseWindow("zhandou", "fight_upgrade") {
  get<CustomTableView>("liebiao")->AddCell(
      {.total = kSampleRows, .update = [](Node& row, int, auto&) { fillSampleRow(row); }});
  get<TextButton>("textbutton1")->AddListener([this] { ToClose(); });
}

CardDraw::CardDraw() : BaseWindow("zhandou", "fight_card") {
  for (int index = 1; index <= kCards; ++index) {
    // A plain pointer, since the card keeps the listener: a shared one would make the card hold
    // itself.
    Button* card = get<Node>("card" + std::to_string(index))->get<Button>("button1").get();
    card->AddListener([card] { turnOver(*card); });
  }
  get<Sprite>("ziyuan.m_commonSprite1")->setFrame(get<Sprite>("zuanshi1")->getFrame());
  get<TextButton>("textbutton1")->AddListener([this] { ToClose(); });
}

PlainAward::PlainAward(int count) : BaseWindow("zhandou", "fight_settlementreward_2") {
  showRewardRow(*this, "daoju0", {{.text = std::to_string(count)}});
}

CopyAward::CopyAward(int count, const Pass& pass, const std::function<void()>& func)
    : BaseWindow("zhandou", "fight_settlementreward") {
  showRewardRow(*this, "daoju0", {{.text = std::to_string(count)}});
  if (func) get<TextButton>("textbutton1")->AddListener(func);
  get<Label>("shijian")->setString(say("通关时间") + " " + TimeToStr3(pass.time));
  int index = 0;
  for (const auto& [text, isMet] : pass.requirements) {
    // The first requirement goes to tiaojian01 and wancheng01. Its marks are set either way, so an
    // unmet one is hidden whatever the layout shows at first.
    const std::string number = std::to_string(++index);
    const auto row = get<Node>("tiaojian0" + number);
    row->get<Label>("tiaojian")->setString(text);
    for (const auto& mark : {row->get<Node>("m_commonSprite0"), row->get<Node>("m_commonSprite2"),
                             get<Node>("wancheng0" + number)})
      mark->setVisible(isMet);
  }
}
