/*
 * Tests what the program reads from JSON before and around its start: the chain of pending
 * packages, a reply of the center, and the choice of a server address. Malformed values must lead
 * to an empty result or a fallback, not to a wrong number or address. The cases of the last test
 * share one ConfManager, so what one step leaves behind is the start of the next.
 */
#include <gmock/gmock.h>

#include "../engine/world.h"
#include "isolated/center.h"
#include "isolated/chain.h"
#include "isolated/confmanager.h"
#include "isolated/serverswitch.h"
#include "zarn/say.h"

TEST(Chain, GivesThePackagesAfterTheInstalledOne) {
  const char* line =
      R"({"next": "A", "A": {"next": "B", "url": "a"}, "B": {"next": "C", "url": "b", "restart": true},
                         "C": {"url": "c"}, "old": {"next": "B", "url": "o"}})";
  const char* circle = R"({"next": "A", "A": {"next": "B", "url": "a"}, "B": {"next": "A", "url": "b"}})";
  const struct {
    const char *chain, *installed;
    std::vector<std::string> pending;  // "?" when there is no telling
  } cases[] = {
      {line, "", {"A", "B", "C"}},
      {line, "A", {"B", "C"}},
      {line, "C", {}},
      {line, "unknown", {"B", "C"}},
      {line, "old", {"B", "C"}},
      {circle, "", {"?"}},
      {circle, "B", {"?"}},
      {R"({"next": "A", "A": {"next": "lost", "url": "a"}})", "", {"A"}},
      {R"({"next": 7, "A": "text"})", "A", {}},
      {"{}", "A", {}},
  };
  // An empty installed version gives the chain from its start, while an unknown one gives what
  // follows the first package. A link to a missing entry ends the list, and a circle gives no
  // list.
  for (const auto& c : cases) {
    const auto pending = pendingPackages(nlohmann::json::parse(c.chain), c.installed);
    std::vector<std::string> versions;
    for (const auto& entry : pending.value_or(std::vector<ChainEntry>{{"?"}})) {
      versions.push_back(entry.version);
      // The chains are compared as pointers, which works because the cases hold the pointer line
      // itself.
      EXPECT_EQ(entry.restart, entry.version == "B" && c.chain == line);
    }
    EXPECT_EQ(versions, c.pending) << c.chain << " after " << c.installed;
  }
}

TEST(Center, AReplyOfAnotherFormIsNone) {
  const auto reply = [](const std::string& param) {
    return readCenterReply(200, R"({"param": )" + param + "}");
  };
  EXPECT_EQ(reply(R"({"retCode": -8})").value().retCode, -8);
  EXPECT_FALSE(reply(R"({"retCode": "0"})"));
  // 4294967296 is 2 to the 32nd, so its low 32 bits are all 0.
  EXPECT_FALSE(reply(R"({"retCode": 4294967296})")) << "is not 0, cut down";
  // Half a million nested arrays would exhaust the stack of a reader that recurses once per level.
  EXPECT_FALSE(
      reply(R"({"retCode": 0, "a": )" + std::string(500'000, '[') + std::string(500'000, ']') + "}"));
}

TEST(Conf, ChoosesTheServers) {
  World world;
  world.owner.make<Build>();
  world.owner.make<ConfManager>();
  EXPECT_EQ(confManager->Get_Center_server_Url(), "");
  const std::string blocks = R"("inner_network": {"center": "in"}, "outer_network": {"center": "out"},
                                "outer_network_test": {"center": "test"})";
  const struct {
    const char* document;
    int index;
    const char* center;
  } cases[] = {
      {R"({"1.4": {}, )", SERVER_TYPE_INTERNET, "out"},
      {R"({"1.4": {}, )", SERVER_TYPE_LOCAL, "in"},
      {R"({"1.4": {"testserver": "outer_network_test"}, )", 3, "test"},
      {R"({"1.4": {"testserver": "outer_network_test"}, )", SERVER_TYPE_LOCAL, "in"},
      {R"({"1.4": {"testserver": "missing"}, )", SERVER_TYPE_INTERNET, "out"},
      {R"({"1.3": {"testserver": "outer_network_test"}, )", SERVER_TYPE_INTERNET, "out"},
  };
  for (const auto& c : cases) {
    // Each document opens an object with its version block, and blocks and the brace complete it.
    // A testserver counts under "1.4" but not under "1.3", and a missing one falls back to "out".
    ASSERT_TRUE(confManager->SetConf(c.document + blocks + "}"));
    confManager->SetServerIndex(c.index);
    EXPECT_EQ(confManager->Get_Center_server_Url(), c.center) << c.document << c.index;
  }
  std::string center;
  world.owner.make<zarn::I18n>();
  const auto button = NewChangeServer([&](const std::string& address) { center = address; });
  // The last case left "out" in use, so the first press hands over "in" and the second "out".
  for (const char* address : {"in", "out"}) {
    button->activate();
    EXPECT_EQ(center, address);
  }

  EXPECT_FALSE(confManager->SetConf("[1]"));
  EXPECT_EQ(confManager->Get_Center_server_Url(), "out") << "the earlier document stays";
  // The text "1" does not open a feature but the number 1 does, and a center that is no text reads
  // as empty.
  confManager->SetConf(R"({"activity": "1", "charge": 1, "outer_network": {"center": 5}})");
  EXPECT_FALSE(confManager->IsOpenActivity());
  EXPECT_TRUE(confManager->IsOpen("charge"));
  EXPECT_EQ(confManager->Get_Center_server_Url(), "");
}
