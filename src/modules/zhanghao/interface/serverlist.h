#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "modules/zhanghao/zhanghao_m.h"
#include "ui/customtableview.h"

// All game servers, four in a column, with how busy they are, and below them those that the player knows.
class ServerListPane : public Node {
 public:
  using Choice = std::function<void(const ServerEntry& server)>;

  ServerListPane(std::vector<ServerEntry> entered, const std::optional<ServerEntry>& chosen, Choice choose,
                 const std::function<void()>& start);

  void showServers(std::vector<ServerEntry> servers);

 private:
  void choose(const ServerEntry& server);
  void show(Node& item, const ServerEntry& server);
  void turn(float way);  // to servers further on, or back

  std::vector<ServerEntry> entered_, servers_;
  Choice choose_;
  std::optional<int> chosen_;  // its id
  std::shared_ptr<Node> pane_;
  std::shared_ptr<CustomTableView> list_;
};
