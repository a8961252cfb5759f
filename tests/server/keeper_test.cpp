#include <exchange.pb.h>
#include <gtest/gtest.h>
#include <role.pb.h>
#include <unistd.h>

#include <asio.hpp>
#include <sstream>

#include "config/status.h"
#include "control.h"
#include "engine/files.h"
#include "json.h"
#include "message/codec.h"
#include "message/frames.h"

namespace {

// Logs in, buys coins for diamonds, and returns as soon as the reply has come.
void buyCoins(LocalServer& server) {
  asio::ip::port_type port = 0;
  pb::role::Login login;
  std::istringstream(server.order("companion anna 1003 veteran")) >> port >> *login.mutable_token();
  pb::exchange::Exchange exchange;
  exchange.set_multiple_times(1);

  asio::io_context context;
  asio::ip::tcp::socket socket(context);
  socket.connect({asio::ip::address_v4::loopback(), port});
  const std::size_t sent = asio::write(socket, asio::buffer(pbc->pack(login) + pbc->pack(exchange)));
  std::string bytes(std::stoul(server.order("companion-sync " + std::to_string(sent))), '\0');
  asio::read(socket, asio::buffer(bytes));

  FrameSplitter splitter;
  splitter.feed(bytes);
  pb::exchange::OnExchange reply;
  while (const auto frame = splitter.next()) {
    if (pbc->lookup_name(frame->id) == "exchange.OnExchange")
      reply.ParseFromString(std::string(frame->bytes));
  }
  ASSERT_EQ(reply.retcode(), status::SUCCESS);
}

TEST(KeeperTest, AKilledServerKeepsThePurchasesThatItHasAcknowledged) {
  Owner owner;
  owner.make<Files>(testing::TempDir());
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  owner.make<Codec>();
  const std::string file = testing::TempDir() + "/killed" + std::to_string(::getpid()) + ".json";
  const auto kept = [&file] {
    return Json::parse(readFile(file).value_or("")).at("players").at(0).at("parts").at("player.Update");
  };
  const auto diamondsOf = [](const Json& player) {
    return std::stoll(player["role"]["gold"].get<std::string>());
  };
  { const LocalServer first({"--stepped", "--keep", file, "companion anna 1003 veteran"}); }
  const Json before = kept();

  LocalServer server({"--stepped", "--keep", file});
  buyCoins(server);
  server.kill();
  EXPECT_LT(diamondsOf(kept()), diamondsOf(before));
  EXPECT_NE(kept()["manor"], before["manor"]);  // where the coins lie
  std::filesystem::remove(file);
}

}  // namespace
