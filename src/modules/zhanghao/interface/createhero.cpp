#include "modules/zhanghao/interface/createhero.h"

#include <array>

#include "data/hero.h"
#include "data/texts.h"
#include "engine/nineslice.h"
#include "engine/random.h"
#include "enginewrap/display.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

using zarn::format;

namespace {

constexpr int kFirst = 4;        // who is shown at first
constexpr int kLongestNick = 6;  // characters
constexpr double kPause = 1.3;   // seconds between a hero's moves

// What the heroes show, one after the other: their blows, and at last a skill of their own.
constexpr std::array kBlows{"attackone", "attacktwo", "attackthree", "attackfour"};
constexpr struct {
  const char *move, *effect;
} kSkills[] = {{"skill102", nullptr},
               {"skill201", "hero_1002_skill_201"},
               {"skill301", "hero_1003_skill_301"},
               {"skill203", "hero_1004_skill_402"}};

std::string randomNick(int hero) {
  const auto word = [](const char* kind) {
    const auto& words = data::cnword().find(kind)->words;
    return words[static_cast<std::size_t>((*chance)(static_cast<double>(words.size())) - 1)];
  };
  return word("surname") + word(hero == 1003 ? "female" : "male");
}

}  // namespace

CreateHeroPane::CreateHeroPane(Answers answers) : answers_(std::move(answers)) {
  setName("createpane");
  resourceProxy->LoadResourceByModule("create_hero");
  const auto background = NineSlice::create("ui_login_bg08.png", display::size());
  background->setPosition(display::center());
  addChild(background);

  pane_ = uiManager->CreatePane("zhanghao", "account_create");
  spread(*pane_);
  addChild(pane_);

  const auto heroes = uiManager->CreateRadioButton();
  for (int position = 1; position <= 4; ++position) {
    const std::string number = position == 1 ? "" : format("%02d", position);
    const auto button = MenuItem::create(Sprite::create("ui_login_role_icon" + number + ".png"),
                                         Sprite::create("ui_login_role_icon" + number + "_down.png"));
    button->setScale(0.8F);
    button->setPosition((static_cast<float>(position) - 2.5F) * 80, 0);
    button->setName(format("hero%d", position));
    uiManager->AddListener(*button, [this, position](int) { choose(position); });
    heroes->addChild(button, 0, position);
    if (position == kFirst) heroes->choose(*button);
  }
  pane_->get<Node>("heroes")->addChild(heroes);

  const auto field = pane_->get<Node>("m_sprite1");
  const Size size = field->getContentSize();
  nick_ = EditBox::create({size.width - 50, size.height});
  nick_->setName("nick");
  nick_->setMaxLength(kLongestNick);
  nick_->setStyle({.size = 20});
  nick_->setPosition(field->getPosition() - Point{20, 0});
  pane_->addChild(nick_, 1);

  pane_->get<Button>("suiji")->AddListener([this] {
    drawNick();
    answers_.askNick(hero_);
  });
  const auto create = pane_->get<Button>("chuangjian");
  create->AddListener([this] { answers_.create(nick_->getText(), hero_); });
  AnimationProxy::ButtonEffect(*create);
  choose(kFirst);
}

void CreateHeroPane::choose(int position) {
  hero_ = 1000 + position;
  const data::HeroRow& row = *data::hero_base().find(hero_);
  const auto picture = [&](const char* element, const char* frame) {
    setDisplayFrame(*pane_->get<Sprite>(element), format(frame, position));
  };
  picture("juren04", "ui_login_juren0%d.png");
  picture("name01", "ui_login_name0%d.png");
  picture("longjiashi", "ui_login_leida0%d.png");
  picture("badge", "ui_login_shuxing0%d.png");
  pane_->get<Label>("jieshao")->setString(say(row.dec));

  const auto giant = pane_->get<Sprite>("juren04");
  giant->stopAllActions();
  giant->setOpacity(0);
  giant->runAction(action::fadeTo(0.8, 130));

  const auto stage = pane_->get<Node>("bg04");
  stage->removeAllChildren();
  resourceProxy->LoadCharacterResource(row.avatar);
  const auto figure = uiManager->newStudioAnimation(row.avatar);
  figure_ = figure;
  stage->addChild(figure);
  move_ = 0;
  stage->stopAllActions();
  stage->runAction(
      action::forever(action::sequence({action::call([this] { showOff(); }), action::wait(kPause)})));

  if (nick_->getText() == proposed_) drawNick();
  answers_.askNick(hero_);
}

void CreateHeroPane::showOff() {
  const std::size_t move = move_++ % (kBlows.size() + 1);
  if (move < kBlows.size()) return figure_->playAnimationWithStr(kBlows[move]);
  const auto& skill = kSkills[hero_ - 1001];
  figure_->playAnimationWithStr(skill.move);
  if (!skill.effect) return;
  resourceProxy->LoadCharacterResource(skill.effect);
  const auto effect = uiManager->newStudioAnimation(skill.effect, {75, 0});
  powerArmature->setCallBackFunc(effect, [effect = Weak<Node>(effect)] { effect->removeFromParent(); });
  figure_->getParent()->addChild(effect);
}

void CreateHeroPane::drawNick() {
  proposed_ = randomNick(hero_);
  nick_->setText(proposed_);
}

void CreateHeroPane::proposeNick(const std::string& nick) {
  if (nick.empty() || nick_->getText() != proposed_) return;
  proposed_ = nick;
  nick_->setText(nick);
}
