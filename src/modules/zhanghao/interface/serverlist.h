#pragma once

#include <optional>
#include <vector>

#include "modules/zhanghao/zhanghao_m.h"
#include "ui/basepane.h"
#include "ui/customtableview.h"
#include "zarn/subject.h"

// All game servers, four in a column, with how busy they are, and below them those that the player knows.
class ServerListPane : public BaseCustomPane, public subject {
 public:
  static constexpr zarn::Event<ServerEntry> CHOOSE{"ServerListPane.CHOOSE"};
  static constexpr zarn::Event<> START{"ServerListPane.START"};

  ServerListPane(std::vector<ServerEntry> entered, const std::optional<ServerEntry>& chosen);

  void showServers(std::vector<ServerEntry> servers);

 private:
  void choose(const ServerEntry& server);
  void show(Node& item, const ServerEntry& server);
  void turn(float way);  // to servers further on, or back

  std::vector<ServerEntry> entered_, servers_;
  std::optional<int> chosen_;  // its id
  const Weak<CustomTableView> list_ = get<CustomTableView>("customtableview1");
};
