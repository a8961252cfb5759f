#include "modules/zhanghao/interface/serverlist.h"

#include <algorithm>

#include "config/color.h"
#include "engine/layer.h"
#include "enginewrap/display.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

static Color colorOf(const ServerEntry& server) {
  switch (std::atoi(server.flow.c_str())) {
    case LOGIN_FULL:
    case LOGIN_BUSY:
      return config_color_orange2;
    case LOGIN_MAINTAIN:
      return config_color_grey1;
    default:
      return config_color_yellow3;
  }
}

ServerListPane::ServerListPane(std::vector<ServerEntry> entered, int chosen, Choice choose,
                               const std::function<void()>& start)
    : entered_(std::move(entered)), choose_(std::move(choose)), chosen_(chosen) {
  addChild(ColorLayer::create({0, 0, 0, 120}, display::size()));
  pane_ = uiManager->CreatePane("zhanghao", "account_changeserver");
  uiManager->Align(*pane_);
  addChild(pane_);
  list_ = pane_->get<CustomTableView>("customtableview1");

  for (int i = 0; i < 3; ++i) {
    const auto button = pane_->get<PushButton>("pushbutton" + std::to_string(i + 1));
    const bool known = i < std::ssize(entered_);
    const auto name = uiManager->CreateLabel(known ? entered_[i].server_title : say("无"),
                                             {.size = 14, .align = Align::center, .edge = Edge::outline});
    name->setPosition(button->getContentSize().width / 2, button->getContentSize().height / 2);
    button->addChild(name, 1);
    button->setEnabled(known);
    button->setGray(!known);
    if (known) button->AddListener([this, server = entered_[i]] { this->choose(server); });
  }
  const float page = list_->getContentSize().width;
  pane_->get<Button>("button1")->AddListener([this, page] { turn(page); });
  pane_->get<Button>("button2")->AddListener([this, page] { turn(-page); });

  const auto startButton = pane_->get<Button>("button3");
  startButton->AddListener(start);
  AnimationProxy::ButtonEffect(*startButton);
}

void ServerListPane::showServers(std::vector<ServerEntry> servers) {
  servers_ = std::move(servers);
  list_->AddCell({.total = static_cast<int>(servers_.size()),
                  .size = {230, 51},
                  .update = [this](Node& item, int index, auto&) { show(item, servers_[index - 1]); },
                  .direction = CustomTableView::Direction::horizontal,
                  .atStart = true});
  const bool more = list_->getContent()->getContentSize().width > list_->getContentSize().width;
  for (const char* arrow : {"button1", "button2"}) pane_->get<ButtonRow>(arrow)->setVisible(more);
}

void ServerListPane::choose(const ServerEntry& server) {
  chosen_ = server.server_id;
  pane_->get<Label>("strokelabel5")->setString(server.server_title);
  list_->DoUpdate();
  choose_(server);
}

void ServerListPane::turn(float way) {
  const float rest = list_->getContent()->getContentSize().width - list_->getContentSize().width;
  const float place = std::clamp(way - list_->getContentOffset().x, 0.0F, std::max(rest, 0.0F));
  list_->setContentOffset({-place, 0});
}

void ServerListPane::show(Node& item, const ServerEntry& server) {
  const auto name = item.get<Label>("strokelabel1");
  name->setString(server.server_title);
  name->setColor(colorOf(server));
  setDisplayFrame(*item.get<Sprite>("state"), IconManager::GetLoginBusy(server.flow));
  const bool known = std::ranges::count(entered_, server.server_id, &ServerEntry::server_id) > 0;
  item.get<Sprite>("state2")->setVisible(known);
  item.setGray(server.flow == std::to_string(LOGIN_MAINTAIN));
  const auto button = item.get<PushButton>("pushbutton1");
  button->setSelected(server.server_id == chosen_);
  button->AddListener([this, server] { choose(server); });
}
