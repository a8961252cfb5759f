/*
 * Feeds role updates, written as protobuf text, into RoleService and checks what RoleModel, its
 * hero record and the raised events show afterwards. The fixture builds models and service through
 * the owner and pushes one full hero, so a test pushes just the fields it cares about on top of
 * that. These pushes go straight to the service and skip the router. Models and service are
 * reached through globals, which is how a test reads what the service has written.
 */
#include <gmock/gmock.h>
#include <manor.pb.h>
#include <role.pb.h>

#include "../support/messageof.h"
#include "../valueobject/records.h"
#include "message/router.h"
#include "modules/juese/juese_m.h"
#include "modules/juese/juese_s.h"
#include "modules/lingdi/lingdi_m.h"
#include "valueobject/yongbing_xin_vo.h"
#include "zarn/controller.h"

using testing::ElementsAre;

namespace {

// Notes events in the order they arrive, with the size or count they carry. It is created in the
// test body, after the fixture's own push, so that push is not in the list.
struct Listener : BaseController {
  Listener() : BaseController("listener") {
    on(Event::EVENT_FUNC_INIT,
       [this](const auto& groups) { heard.push_back("func " + std::to_string(groups.size())); });
    on(Event::EVENT_FRIENDS_HASINVITE,
       [this](int count) { heard.push_back("friends " + std::to_string(count)); });
    on(Event::EVENT_ROLE_NTF_INFO, [this] { heard.push_back("info"); });
  }
  std::vector<std::string> heard;
};

struct RoleTest : Records {
  RoleTest() {
    owner.make<zarn::Facade>();
    owner.make<Codec>();
    owner.make<Router>();
    owner.make<ManorModel>();
    owner.make<RoleModel>();
    owner.make<RoleService>();
    push(R"pb(gold: 100
              nick: "林克"
              energy: 20
              vip { level: 2 }
              protected { remain: 60 cdtime: 5 }
              hero {
                id: 1002
                level: 7
                star: 4
                skills { id: 201 level: 3 }
              })pb");
  }

  void push(const std::string& text) { roleService->Update(messageOf<pb::role::Update>(text)); }

  // All that can be read of the hero, but the diamonds.
  static auto rest() {
    const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
    // std::tuple deduces plain value types here, so the result is a copy and a later push can't
    // change a snapshot taken before it.
    return std::tuple(hero.nick, hero.energy, hero.vip, hero.protected_.remain, hero.protected_.cdtime,
                      hero.id, hero.level, hero.star, hero.maxhp, hero.power, hero.skills.size());
  }
};

}  // namespace

TEST_F(RoleTest, APushChangesWhatItTells) {
  const auto before = rest();
  push("gold: 7");
  EXPECT_EQ(roleModel->GetResource(DLL_GOLD), 7);
  EXPECT_EQ(rest(), before);

  push("gems { id: 3 count: 2 } runes { id: 1 count: 4 } mercenary_dispatch_id: 77 mail: 5");
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  EXPECT_EQ(hero.gems.at(3).count, 2);
  EXPECT_EQ(hero.runes.at(1).count, 4);
  EXPECT_EQ(hero.mercenary_dispatch_id, 77);
  EXPECT_EQ(hero.mail, 5);

  // A remain of -1 leaves the fixture's 60 in place, while cdtime from the same message goes from
  // 5 to 300.
  push("protected { remain: -1 cdtime: 300 }");
  EXPECT_EQ(roleModel->GetCurrentRole().protected_.remain, 60);
  EXPECT_EQ(roleModel->GetCurrentRole().protected_.cdtime, 300);

  push("mercenary_first_id: 5 mercenary_second_id: 6");
  // Mercenary 6 is the second of the team when it is dispatched, so the getter answers 0 for that
  // place and the first stays 5.
  push("mercenary_dispatch_id: 6");
  EXPECT_EQ(roleModel->GetMercenaryFirst(), 5);
  EXPECT_EQ(roleModel->GetMercenarySecond(), 0) << "the guard of the fortress is in no team";
}

TEST_F(RoleTest, TellsOfPartsBeforeTheWhole) {
  Listener listener;
  // The text names friend before func, yet func is heard first: the order comes from the service,
  // not from the message. A push of gold alone raises just the info event.
  push("friend: 2 func: 101 func: 102 gold: 1");
  push("gold: 2");
  EXPECT_THAT(listener.heard, ElementsAre("func 2", "friends 2", "info", "info"));
}

TEST_F(RoleTest, ComputesWhatScreensAskFor) {
  const auto growth = roleModel->GetHeroUpStarData();
  EXPECT_LT(growth.cur.hp, growth.next.hp);
  // At the fixture's star 4 the next star already gives the maximum.
  EXPECT_EQ(growth.next.hp, growth.max.hp);
  const int left = roleModel->GetEnerLeftTime();
  push("buy_energy_times: 1");
  EXPECT_EQ(roleModel->GetEnerLeftTime(), left - 1);

  // For gems the argument is a lower bound: with gems 3 and 2 set, asking for 2 counts both and
  // asking for 3 counts one.
  push(
      "hero { equips { id: 101 level: 9 quality: 3 holes { gem_id: 3 pos: 1 } holes { gem_id: 2 pos: 2 } } "
      "}");
  EXPECT_EQ(roleModel->GetNumOfEquipLevel(9), 1);
  EXPECT_EQ(roleModel->GetNumOfEquipLevel(10), 0);
  EXPECT_EQ(roleModel->GetNumOfEquipQuality(3), 1);
  EXPECT_EQ(roleModel->GetNumOfEquipGem(2), 2);
  EXPECT_EQ(roleModel->GetNumOfEquipGem(3), 1);
}

TEST_F(RoleTest, MercenariesGrowWithTheHerosAwakening) {
  const auto card = std::make_shared<Vo_YongbingXin_Class>(1001);
  // The hero's map and the test share this card, so a change made through the model shows in
  // card->maxhp.
  roleModel->GetCurrentRole().mercenarys[77] = card;
  const double before = card->maxhp;
  push("hero { giant_evaluate: 5005 }");
  EXPECT_GT(card->maxhp, before);
}

TEST_F(RoleTest, SkillsOpenInTheOrderOfTheirClass) {
  push("hero { skills { id: 105 level: 1 } skills { id: 106 level: 1 } }");
  // The callback decides which functions are open. With 122 alone open, skill 106 is enabled and
  // 105 is not, so the lower id does not come first.
  roleModel->InitSkillEnable([](int function) { return function == 122; });
  EXPECT_TRUE(roleModel->GetCurrentRole().skills.at(106).enable);
  EXPECT_FALSE(roleModel->GetCurrentRole().skills.at(105).enable);
}

TEST_F(RoleTest, NothingIsLeftForTheNextAccount) {
  pb::manor::Update town;
  town.mutable_town()->set_silver(500);
  // Silver is stored in the manor model but read through the role model, so clearing has to reach
  // both.
  manorModel->Update(town);
  push("guide: 12 buy_energy_times: 3");
  appFacade->clearModels();
  EXPECT_EQ(roleModel->GetResource(DLL_SILVER), 0);
  EXPECT_EQ(roleModel->GetNodeId(), 0);
  EXPECT_EQ(roleModel->GetEnerBuyTime(), 0);
  EXPECT_EQ(roleModel->GetCurrentRole().nick, "nil");
  EXPECT_TRUE(roleModel->GetCurrentRole().skills.empty());
}

TEST_F(RoleTest, ADeployedCardThatHasNotArrivedIsNoKind) {
  EXPECT_FALSE(roleModel->getMercenaryDataWithId(1002)->name.empty());
  // Before this push 1002 is looked up as a kind and has a name. Once deployed it means a card,
  // and until that card arrives the answer is a nameless object, not null.
  push("mercenary_second_id: 1002");
  EXPECT_EQ(roleModel->GetMercenarySecond(), 1002);
  EXPECT_EQ(roleModel->getMercenaryDataWithId(1002)->name, "");
  EXPECT_EQ(roleModel->getMercenaryDataWithId(77)->name, "");

  // The key 1002 is the card's own id and 1005 its kind, so the two may differ. Place 1 is the
  // second mercenary, counted from zero.
  roleModel->UpdateMercenaryNew(1002, std::make_shared<Vo_YongbingXin_Class>(1005));
  EXPECT_EQ(roleModel->GetCurrentRole().GetPlayedMercenary(1).at(0)->id, 1005);
  roleModel->SetMercenarySecond();
  EXPECT_TRUE(roleModel->GetCurrentRole().GetPlayedMercenary(1).empty());
}
