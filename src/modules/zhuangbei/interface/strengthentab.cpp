/*
 * Shows the level, attributes and price of the selected piece and asks for its next level.
 * drawPage compares the piece with the top level and with the cap that the institute's level sets,
 * and offers the button only below both. A tap dispatches the request with the price of that
 * moment. The outcome comes back as a luck value to ShowStrengthRes, which only plays sound and
 * animations; the new numbers appear with the next redraw.
 */
#include "modules/zhuangbei/interface/strengthentab.h"

#include "config/sounds.h"
#include "formula/blacksmith.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/zhuangbei/shared/itemlooks.h"
#include "proxy/animationproxy.h"
#include "proxy/guide.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr int kAboveAll = 1000;

// In the order of the slots, which count from 1, so onSelect reads entry slot - 1. Reordering the
// column means reordering this list too.
constexpr const char* kSlotClicks[] = {"OP_GEVENT_EQUIP_WEAPON_BTN", "OP_GEVENT_EQUIP_HAT_BTN",
                                       "OP_GEVENT_EQUIP_CLOTHES_BTN", "OP_GEVENT_EQUIP_SHOES_BTN",
                                       "OP_GEVENT_EQUIP_RING_BTN"};

// By luck: the sound, the animations on the attributes and on the piece, and the word between them.
constexpr struct Result {
  int sound;
  const char *onPanel, *onCell, *word;
} kResults[] = {
    {SOUND_ADVANCE, "qh_p_1_effect", "qh_p_2_effect", nullptr},
    {SOUND_STAR, "qh_s_1_effect", "qh_s_2_effect", "ui_qianghua_baoji02.png"},
    {SOUND_BUILDING_FINISH, "qh_b_1_effect", "qh_b_2_effect", "ui_qianghua_baoji.png"},
};

// The bounding box is in the coordinates of the parent, so the sprite has to be added there and
// not to the node itself.
std::shared_ptr<Sprite> putOver(const Node& node, const std::shared_ptr<Sprite>& sprite) {
  sprite->setPosition(node.getBoundingBox().center());
  node.getParent()->addChild(sprite, kAboveAll);
  return sprite;
}

void playOver(const Node& node, const char* animation) {
  AnimationProxy::PlayOnce(*node.getParent(), animation, node.getBoundingBox().center(), kAboveAll);
}

}  // namespace

StrengthenTab::StrengthenTab() : Blacksmith(EQUIP_STRENGTHEN) {
  for (const Result& result : kResults) AnimationProxy::LoadAni(result.onPanel);
  button_->AddListener([this] { upgrade(); });
}

void StrengthenTab::onOpen() {
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MANOR_STRENGTHE_STRONG_BTN"});
}

// Open also comes through here, with slot 1, so opening the tab reports a click on the weapon as
// well.
void StrengthenTab::onSelect() {
  drawPage();
  reportGuide(GEvent::GEVENT_CLICK, {kSlotClicks[slot() - 1]});
}

// The top level wins over the cap. With a cap of 30, a piece of level 29 shows the button, and one
// of level 30 the notice about the institute; at the top level only the top mark is left.
void StrengthenTab::drawPage() {
  const int institute = manorModel->level(Manor::Strengthen), cap = formula::level_cap("smithy", institute);
  const bool atTop = selected().level >= Vo_Zhuangbei_Class::kTopLevel, atCap = selected().level >= cap;
  showHeading(*get<Node>("qianghua01"));
  setDisplayFrame(*get<Sprite>("tubiao"), selected().GetIconFileName());
  get<Label>("shangxian")->setString(say("当前强化上限 : %s", cap));
  drawAttributes(atTop);

  get<Node>("wenzi11")->setVisible(atTop);
  get<Node>("buneng")->setVisible(atCap && !atTop);
  // Names the next level of the institute: at level 3 the notice asks for 4. The text is set even
  // while its pane is hidden.
  get<Label>("buneng.strokelabel1")->setString(say("装备研究所到%d级可升级", institute + 1));
  get<Label>("buneng.labelatlas1")->setString(std::to_string(cost()));
  button_->setVisible(!atCap && !atTop);
  button_->SetRes(cost(), SPEND_SILVER);
}

// There is room for two attributes: a missing second one hides its row, and further ones are not
// shown. At the top level only the current value remains, without the next one and the sprite
// beside it.
void StrengthenTab::drawAttributes(bool atTop) {
  const auto growths = selected().GetAttrBaseData();
  auto growth = growths.begin();
  for (const char* name : {"qianghua.qianghua01.shuxing01", "qianghua.qianghua01.shuxing02"}) {
    const auto row = get<Node>(name);
    row->setVisible(growth != growths.end());
    if (growth == growths.end()) continue;
    showAttribute(*row, std::string(growth->attribute), zarn::format("%d", growth->curr), "shuxing01");
    row->get<Label>("shuxing02")->setString(zarn::format("%d", growth->next));
    row->get<Node>("shuxing02")->setVisible(!atTop);
    row->get<Node>("m_commonSprite1")->setVisible(!atTop);
    ++growth;
  }
}

// The price on the page and the one sent by upgrade both come from here, so they agree as long as
// the page is redrawn after each change of the piece.
int StrengthenTab::cost() const {
  return formula::strengthen_cost(selected().level, selected().info().coefficient);
}

// A second tap within the lock's time is dropped. Unlike the lock of the gem tab, this one is not
// opened by the result and simply runs out.
void StrengthenTab::upgrade() {
  if (!tapLock_.tryTap()) return;
  Dispatch(Event::EVENT_EQUIP_UPGRADE_EQUIP, {.equip_id = selected().id, .cost = cost(), .slot = slot()});
}

// The luck value is an index into kResults: 0 plays without a word, 1 and 2 add one. A value
// outside the table plays nothing.
void StrengthenTab::ShowStrengthRes(int luck) {
  if (luck < 0 || luck >= std::ssize(kResults)) return;
  const Result& result = kResults[luck];
  sound->playEffect(result.sound);
  const auto panel = get<Node>("qianghua.qianghua01.m_commonSprite0");
  playOver(*panel, result.onPanel);
  // The cell is missing while the column is scrolled away from it; the effect on the panel plays
  // all the same.
  if (const auto cell = selectedCell()) playOver(*cell->get<Node>("m_commonSprite0"), result.onCell);
  if (!result.word) return;
  const auto word = putOver(*panel, Sprite::create(result.word));
  using namespace action;
  // Shrinks from double to normal size in 0.12 seconds, rests for 0.7, then rises by 30 while
  // fading for 0.3, and is removed after 1.12 in all.
  word->setScale(2);
  word->runAction(
      sequence({scaleTo(0.12, 1), wait(0.7), together({moveBy(0.3, {0, 30}), fadeOut(0.3)}), removeSelf()}));
}
