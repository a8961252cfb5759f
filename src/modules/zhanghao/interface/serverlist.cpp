/*
 * Shows the servers in a table that turns sideways and up to three known ones on buttons of their
 * own. The constructor sets up the buttons, showServers() fills the table, and show() draws an
 * entry. A tap in either place ends in choose(), which stores the id, redraws the table and
 * dispatches CHOOSE; the start button dispatches START alone, so the listener must remember the
 * choice.
 */
#include "modules/zhanghao/interface/serverlist.h"

#include <algorithm>

#include "config/color.h"
#include "engine/layer.h"
#include "enginewrap/display.h"
#include "modules/zhanghao/interface/warning.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

struct Load {
  std::string word;
  Color color;
};

Load loadOf(const ServerEntry& server) {
  // A flow that isn't a whole number counts as LOGIN_FREE, and an unknown number ends in the
  // default, so both read as flowing freely.
  switch (zarn::Arg(server.flow).whole().value_or(LOGIN_FREE)) {
    case LOGIN_FULL:
      return {say("爆满"), config_color_red3};
    case LOGIN_BUSY:
      return {say("繁忙"), config_color_yellow4};
    case LOGIN_MAINTAIN:
      return {say("维护"), config_color_grey3};
    default:
      return {say("流畅"), config_color_green1};
  }
}

}  // namespace

ServerListPane::ServerListPane(std::vector<ServerEntry> entered, const std::optional<ServerEntry>& chosen)
    : BaseCustomPane("zhanghao", "account_changeserver"), entered_(std::move(entered)) {
  if (chosen) chosen_ = chosen->server_id;
  align(*this);
  const auto shade = ColorLayer::create({0, 0, 0, 120}, display::size());
  // The pane has been moved by align(), so the screen's origin is converted to keep the shade over
  // the whole screen.
  shade->setPosition(fromScreen({0, 0}));
  addChild(shade, -1);

  for (int i = 0; i < 3; ++i) {
    const auto button = get<PushButton>("pushbutton" + std::to_string(i + 1));
    // With two known servers the third button is grey, reads "无" and answers a tap with a warning;
    // entered_[2] is never touched.
    const bool known = i < std::ssize(entered_);
    const auto name = Label::create(known ? entered_[i].server_title : say("无"),
                                    {.size = 14, .align = Align::center, .edge = Edge::outline});
    name->setPosition(button->getContentSize().width / 2, button->getContentSize().height / 2);
    button->addChild(name, 1);
    button->setGray(!known);
    button->AddListener([this, known, i] {
      if (known) {
        this->choose(entered_[i]);
      } else {
        warn(say("没有服务器"));
      }
    });
  }
  const float page = list_->getContentSize().width;
  get<Button>("button1")->AddListener([this, page] { turn(page); });
  get<Button>("button2")->AddListener([this, page] { turn(-page); });

  const auto startButton = get<Button>("button3");
  startButton->AddListener([this] { Dispatch(START); });
  AnimationProxy::ButtonEffect(*startButton);
}

void ServerListPane::showServers(std::vector<ServerEntry> servers) {
  // The cells look their server up here by index, so the list must be in place before AddCell()
  // gets its size.
  servers_ = std::move(servers);
  list_->AddCell({.total = static_cast<int>(servers_.size()),
                  .size = {230, 51},
                  .update = [this](Node& item, int index, auto&) { show(item, servers_[index]); },
                  .direction = CustomTableView::Direction::horizontal,
                  .atStart = true});
  // The arrows are shown just when the content is wider than the view and there is something to
  // turn to.
  const bool more = list_->getContent()->getContentSize().width > list_->getContentSize().width;
  for (const char* arrow : {"button1", "button2"}) get<Node>(arrow)->setVisible(more);
}

void ServerListPane::choose(const ServerEntry& server) {
  // The id has to change before DoUpdate(), since show() compares with it to move the mark.
  chosen_ = server.server_id;
  get<Label>("strokelabel5")->setString(server.server_title);
  list_->DoUpdate();
  Dispatch(CHOOSE, server);
}

void ServerListPane::turn(float way) {
  // The offset is negative once the list has moved. With a view of 460, content of 1150 and an
  // offset of -460, a turn of 460 asks for 920 and is held at the rest, 690. A content narrower
  // than the view gives a negative rest, which is raised to 0, because std::clamp needs a lower
  // bound not above the upper.
  const float rest = list_->getContent()->getContentSize().width - list_->getContentSize().width;
  const float place = std::clamp(way - list_->getContentOffset().x, 0.0F, std::max(rest, 0.0F));
  list_->setContentOffset({-place, 0});
}

void ServerListPane::show(Node& item, const ServerEntry& server) {
  item.get<Label>("strokelabel1")->setString(server.server_title);
  const Load load = loadOf(server);
  item.get<Label>("zhuangtai")->setString(load.word);
  item.get<Label>("zhuangtai")->setColor(load.color);
  setDisplayFrame(*item.get<Sprite>("state"), IconManager::GetLoginBusy(server.flow));
  const bool known = std::ranges::count(entered_, server.server_id, &ServerEntry::server_id) > 0;
  item.get<Sprite>("state2")->setVisible(known);
  const auto button = item.get<PushButton>("pushbutton1");
  button->setGray(server.inMaintenance());
  button->AddListener([this, server] { choose(server); });

  using namespace action;
  const auto mark = item.get<Node>("xuanzhong");
  mark->setVisible(server.server_id == chosen_);
  // An item can be drawn again while its mark still pulses: the old action is stopped and the
  // opacity restored, or the pulses would pile up and start from a half-faded mark.
  mark->stopAllActions();
  mark->setOpacity(255);
  if (mark->isVisible()) mark->runAction(forever(sequence({fadeTo(1, 90), fadeIn(1)})));
}
