/*
 * Fills the window for one mail in its constructor: title, scrolling text, then either the rewards
 * or a plain close button. Rewards decide how much height the text gets and what the shared button
 * does. Taking them sends the mail's id to the service and closes the window without waiting for
 * the answer.
 */
#include "modules/youjian/interface/mailwindow.h"

#include "modules/gongyong/shared/rewardcell.h"
#include "modules/youjian/youjian_s.h"
#include "proxy/uimanager.h"
#include "ui/scrolltext.h"
#include "util/oneline.h"

namespace {

constexpr std::size_t kWindowTitle = 12;  // characters
constexpr float kTextOverRewards = 84;    // points
constexpr float kRewardIcon = 58;

void showRewardPiece(Node& piece, const pb::Reward& item) {
  const data::Reward reward = toReward(item);
  const RewardView view = uiManager->CreateRewardInfo(reward);
  showIcon(*piece.get<Sprite>("m_commonSprite1"), view.icon, kRewardIcon);
  piece.get<Label>("shuliang")->setString(view.name + "×" + std::to_string(reward.cnt));
}

}  // namespace

MailWindow::MailWindow(const SystemMail& mail) : BaseWindow("youjian", "youjian_xj_xinxi") {
  SetTitleText(oneLine(mail.title(), kWindowTitle));
  showText(mail.content(),
           hasRewards(mail) ? kTextOverRewards : get<Node>("zipane01.wenzi02")->getContentSize().height);
  if (hasRewards(mail)) {
    showRewards(mail);
    return;
  }
  // Without rewards their widgets are hidden, and the button that would take them closes the
  // window instead.
  for (const char* name : {"zipane01.m_commonSprite0", "zipane01.m_commonSprite1", "zipane01.daoju01"})
    get<Node>(name)->setVisible(false);
  get<TextButton>("zipane01.anniu01")->setString(say("关闭"));
  get<TextButton>("zipane01.anniu01")->AddListener([this] { CloseFrame(); });
}

// It scrolls in the upper part of the layout's placeholder.
void MailWindow::showText(const std::string& text, float height) {
  const auto placeholder = get<Node>("zipane01.wenzi02");
  // The box is copied before the placeholder is replaced, since size and position of the text
  // derive from it.
  const Rect place = placeholder->getBoundingBox();
  const auto view = ScrollText::replace(*placeholder, {.size = 18});
  view->setName("zhengwen");
  view->setContentSize({place.width, height});
  // The text hangs from the top edge whatever its height: with a top of 300 and a height of 84 it
  // starts at y 216.
  view->setPosition(place.x, place.top() - height);
  view->setString(text);
}

void MailWindow::showRewards(const SystemMail& mail) {
  get<CustomTableView>("zipane01.daoju01")
      ->AddCell({.total = mail.reward_list_size(), .update = [mail](Node& piece, int index, auto&) {
                   showRewardPiece(piece, mail.reward_list(index));
                 }});
  const auto take = get<Button>("zipane01.anniu01");
  take->setVisible(mail.is_get_reward() != 1);
  take->AddListener([this, id = mail.id()] {
    mailService->GetReward(id);
    CloseFrame();
  });
}
