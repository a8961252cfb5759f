/*
 * Lets the player pick one of four heroes and a name. choose() is the centre: it sets hero_, then
 * fills in the texts and pictures, puts a new HeroStage on show and draws a random name, and asks
 * the listeners for a free one, which comes back through proposeNick(). The stage reports each
 * skill that it begins to markSkill(), so buttons and description follow it. chooseFirst() has to
 * run before a button is tapped, because hero_ and stage_ are empty until then.
 */
#include "modules/zhanghao/interface/createhero.h"

#include "config/rules.h"
#include "data/skill.h"
#include "data/texts.h"
#include "engine/nineslice.h"
#include "engine/random.h"
#include "enginewrap/display.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "valueobject/row.h"

using zarn::format;

namespace {

constexpr int kHeroes = 4, kSkills = 4;
constexpr int kFirst = 4;  // who is shown at first

// Position 1 is hero 1001 and position 4 is hero 1004. The row must exist, as it is dereferenced
// unchecked, and must stay in place, since hero_ keeps its address.
const data::HeroRow& heroAt(int position) {
  return *Row<data::HeroRow>(data::hero_base().find(1000 + position));
}

Row<data::SkillRow> skillOf(const data::HeroRow& hero, int slot) {
  return data::skill_base().find(hero.skills.at(slot));
}

std::shared_ptr<Node> skillLine(const Node& pane, int slot) {
  return pane.get<Node>(format("jineng%d", slot + 1));
}

std::string randomNick(int hero) {
  // The list of words for this kind must exist and can't be checked here; hero 1003 gets a female
  // given name, the others a male one.
  const auto word = [](const char* kind) { return chance->pick(data::cnword().find(kind)->words); };
  return word("surname") + word(hero == 1003 ? "female" : "male");
}

}  // namespace

CreateHeroPane::CreateHeroPane() : BaseCustomPane("zhanghao", "account_create") {
  setName("createpane");
  spread(*this);
  const auto background = NineSlice::create("ui_login_bg08.png", display::size());
  background->setPosition(display::center());
  addChild(background, -1);

  addHeroButtons();
  addNickBox();
  for (int slot = 0; slot < kSkills; ++slot)
    skillLine(*this, slot)->get<Button>("anniu")->AddListener([this, slot] { stage_->perform(slot); });
  get<Button>("suiji")->AddListener([this] {
    // The local draw gives a name at once; the answer to ASK_NICK may replace it later.
    drawNick();
    Dispatch(ASK_NICK, hero_->id);
  });
  const auto create = get<Button>("chuangjian");
  create->AddListener([this] { Dispatch(CREATE, {nick_->getText(), hero_->id}); });
  AnimationProxy::ButtonEffect(*create);
}

void CreateHeroPane::chooseFirst() { choose(kFirst); }

void CreateHeroPane::proposeNick(const std::string& nick) {
  // A text that differs from the last proposal is the player's own and stays, even if he has just
  // emptied the box.
  if (nick.empty() || nick_->getText() != proposed_) return;
  nick_->setText(nick);
  // Reading the text back matters: if the uncut name were kept, the next comparison would take the
  // shortened one for the player's own.
  proposed_ = nick_->getText();  // cut to the length of the box
}

void CreateHeroPane::addHeroButtons() {
  // The buttons move closer on a narrow screen: a scale of 1 gives 88, one of 0.9 gives 82.8.
  const float step = std::min(88.0F, 92 * display::fix_x_scale());
  const auto heroes = RadioMenu::create();
  for (int position = 1; position <= kHeroes; ++position) {
    // The picture of the first hero has no number in its name, that of the second has "02".
    const std::string number = position == 1 ? "" : format("%02d", position);
    const auto button = MenuItem::create(Sprite::create("ui_login_role_icon" + number + ".png"),
                                         Sprite::create("ui_login_role_icon" + number + "_down.png"));
    button->setName(format("hero%d", position));
    // Subtracting 2.5 centres the row on its node: with a step of 88 the four buttons stand at
    // -132, -44, 44 and 132.
    button->setPosition((static_cast<float>(position) - 2.5F) * step, 0);
    const auto name = Label::create(say(heroAt(position).name), {.size = 20, .edge = Edge::outline});
    name->setPosition(button->getContentSize().width / 2, -16);
    button->addChild(name);
    uiManager->AddListener(*button, [this, position](int) { choose(position); });
    heroes->addChild(button, 0, position);
    if (position == kFirst) heroes->choose(*button);
  }
  get<Node>("heroes")->addChild(heroes);
}

void CreateHeroPane::addNickBox() {
  const auto field = get<Node>("m_sprite1");
  const Size size = field->getContentSize();
  nick_ = EditBox::create({size.width - 50, size.height});
  nick_->setName("nick");
  nick_->setMaxLength(kLongestHeroName);
  nick_->setStyle({.size = 20});
  nick_->setPlaceholder(say("点击这里"), {.size = 16});
  nick_->setPosition(field->getPosition() - Point{20, 0});
  addChild(nick_, 1);
}

void CreateHeroPane::choose(int position) {
  // hero_ comes first, because describe(), showFigures() and drawNick() all read it.
  hero_ = &heroAt(position);
  for (int other = 1; other <= kHeroes; ++other)
    get<Node>(format("hero%d", other))->setScale(other == position ? 0.82F : 0.68F);
  describe(position);
  showFigures();
  // Another hero brings another random name, unless the player has typed one himself.
  if (nick_->getText().empty() || nick_->getText() == proposed_) drawNick();
  Dispatch(ASK_NICK, hero_->id);
}

void CreateHeroPane::describe(int position) {
  const auto picture = [&](const char* element, const char* frame) {
    setDisplayFrame(*get<Sprite>(element), format(frame, position));
  };
  picture("juren04", "ui_login_juren0%d.png");
  picture("name01", "ui_login_name0%d.png");
  picture("longjiashi", "ui_login_leida0%d.png");
  picture("badge", "ui_login_shuxing0%d.png");
  get<Label>("jieshao")->setString(say(hero_->dec));
  for (int slot = 0; slot < kSkills; ++slot) {
    const auto line = skillLine(*this, slot);
    const auto skill = skillOf(*hero_, slot);
    setDisplayFrame(*line->get<Sprite>("icon"), IconManager::GetSkillImg(skill->icon));
    line->get<Label>("mingzi")->setString(say(skill->name));
  }
}

// The giant that the hero can become fades in behind him.
void CreateHeroPane::showFigures() {
  const auto giant = get<Sprite>("juren04");
  // A fade still running from the hero before would work against the new one.
  giant->stopAllActions();
  giant->setOpacity(0);
  giant->runAction(action::fadeTo(0.8, 130));

  // The old stage has to go, or its loop of skills would keep calling markSkill() with slots that
  // are now looked up for the new hero.
  if (stage_) stage_->removeFromParent();
  const auto stage = std::make_shared<HeroStage>(*hero_, [this](int slot) { markSkill(slot); });
  stage_ = stage;
  get<Node>("bg04")->addChild(stage);
  stage->perform(0);
}

void CreateHeroPane::markSkill(int slot) {
  // Runs at the start of every skill, tapped or reached by the loop, and leaves just the button of
  // that slot selected.
  for (int other = 0; other < kSkills; ++other)
    skillLine(*this, other)->get<Button>("anniu")->setSelected(other == slot);
  get<Label>("shuoming")->setString(say(skillOf(*hero_, slot)->desc));
}

void CreateHeroPane::drawNick() {
  proposed_ = randomNick(hero_->id);
  nick_->setText(proposed_);
}
