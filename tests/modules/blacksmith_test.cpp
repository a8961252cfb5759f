/*
 * Plays the smithy, the training and the character screen in a running scene, as a player led by
 * the tutorial would. A listener asks for a widget through a probe event, the test taps it, and
 * the listener records the reports that follow. Requests are counted instead of sent, so the tests
 * see when a tap is ignored. Answers of the server are imitated by updating the models or by
 * notifying an operation code.
 */
#include <gmock/gmock.h>
#include <manor.pb.h>
#include <role.pb.h>
#include <system.pb.h>

#include "../proxy/world.h"
#include "../support/messageof.h"
#include "config/events.h"
#include "config/opcode.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jineng/jineng_c.h"
#include "modules/jineng/jineng_m.h"
#include "modules/jineng/jineng_s.h"
#include "modules/juese/juese_c.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/zhuangbei/shared/zhuangbei_tips.h"
#include "modules/zhuangbei/zhuangbei_c.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "proxy/sceneproxy.h"
#include "ui/liteframe.h"
#include "ui/textbutton.h"

using namespace GEvent;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Stands in for the tutorial and the main screen.
struct Listener : BaseController {
  Listener() : BaseController("listener") {
    // The sizeof counts the closing null, so 10 characters go: the prefix and the underscore
    // behind it. "OP_GEVENT_EQUIP_BACK" is heard as "EQUIP_BACK".
    for (const auto& report : {GEVENT_CLICK, GEVENT_CLOSE, GEVENT_OPEN_VIEW})
      on(report, [this](const GuideReport& told) { heard.push_back(told.name.substr(sizeof "OP_GEVENT")); });
    on(Event::EVENT_GLOBAL_MAIN_MENU_SHOW, [this] { heard.emplace_back("menu"); });
    on(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH,
       [this](const SpendRequest& price) { heard.push_back("short of " + std::to_string(price.resource)); });
  }

  // The widget that a probe is answered with; nothing without an answer.
  std::optional<std::shared_ptr<Node>> probe(const ProbeEvent& question, const std::string& param = "") {
    // An empty result means that nobody answered, and a null pointer that the answer named no
    // living widget. The tests rely on the difference.
    answer.reset();
    // Subscribes once per question, at its first use, and keeps the subscription for later probes.
    if (asked.insert(question.name).second)
      on(question.answer, [this](const GuideComponentInfo& info) { answer = info.container.lock(); });
    // The answer must arrive within this call, since it is returned right after.
    notify(question, {param});
    return answer;
  }
  std::vector<std::string> take() { return std::exchange(heard, {}); }

  std::vector<std::string> heard;
  std::set<zarn::EventName> asked;
  std::optional<std::shared_ptr<Node>> answer;
};

// The models, services and controllers are made in this order on top of the GameWorld, and then a
// scene is run and filled with a hero who wears five pieces.
struct BlacksmithTest : testing::Test, GameWorld {
  BlacksmithTest() {
    owner.make<RoleModel>();
    owner.make<ManorModel>();
    owner.make<FuncModel>();
    owner.make<SkillModel>();
    owner.make<EquipModel>();
    owner.make<SkillService>();
    owner.make<EquipService>();
    owner.make<RoleController>();
    owner.make<SkillController>();
    owner.make<EquipController>();
    listener = &owner.make<Listener>();
    gameQueries->isGuiding = [] { return true; };
    // A ping settles all orders, so that a repeated request is not held back for want of an
    // answer; other frames are just counted.
    router->RequestServer = [this](const std::string& frame) {
      if (frame == pbc->pack(pb::system::Ping())) {
        router->orders.clear();  // all are answered
      } else {
        ++requests;
      }
    };
    sceneProxy->RunWithScene("town");
    frames(1);
    // The amounts matter below: an advance asks for 20000, and the military exploit of 150 is just
    // enough for one training.
    manorModel->Update(messageOf<pb::manor::Update>("town { silver: 4000 } smithy { level: 3 }"));
    roleModel->Update(messageOf<pb::role::Update>(R"pb(
      military_exploit: 150
      hero {
        id: 1001
        skills { id: 101 level: 1 }
        skills { id: 102 level: 1 }
        equips {
          id: 105
          level: 20
          normal_attack_rand: 1
          holes { gem_id: 3 pos: 1 }
        }
        equips { id: 101 }
        equips { id: 102 }
        equips { id: 103 }
        equips { id: 104 }
      })pb"));
  }

  static void listPieces(const std::string& pieces) {
    equipModel->SetEquipList(messageOf<pb::equip::OnOpenEquipList>(pieces));
  }
  static std::shared_ptr<Node> find(const char* path) { return sceneProxy->GetCurrentScene()->find(path); }
  static std::string read(const char* path) {
    return sceneProxy->GetCurrentScene()->get<Label>(path)->getString();
  }
  // Throws when there is no answer at all, so false means an answer without a widget.
  bool shows(const ProbeEvent& probe, const std::string& param = "") {
    return listener->probe(probe, param).value() != nullptr;
  }
  // The widget must be a menu item in the running scene. A failed assertion leaves just this
  // function, and the test goes on.
  void tap(const ProbeEvent& probe, const std::string& param = "") {
    const auto item = std::dynamic_pointer_cast<MenuItem>(listener->probe(probe, param).value());
    ASSERT_TRUE(item && item->isRunning()) << probe.name.text;
    item->activate();
  }

  // Owned by the Owner; this is a plain pointer for use in the tests.
  Listener* listener = nullptr;
  int requests = 0;
};

}  // namespace

TEST_F(BlacksmithTest, BagPiecesInheritFromTheWornOneAndUsableOnesComeFirst) {
  listPieces(R"pb(all_bag_equip { id: 1 equip_id: 108 quality: 1 }
                  all_bag_equip { id: 2 equip_id: 105 quality: 3 }
                  all_bag_equip { id: 3 equip_id: 105 quality: 1 strengthen_lv: 5 }
                  all_bag_equip { id: 4 equip_id: 105 quality: 2 ischeck: 1 }
                  all_bag_equip { id: 5 equip_id: 101 }
                  all_bag_equip { id: 6 equip_id: 999 })pb");
  std::vector<int> order;
  for (const BagEquip& entry : equipModel->GetCanUpgradeMaterial(equipModel->GetHeroEquips().at(1)))
    order.push_back(entry.id);
  // Pieces 5 and 6 are left out: one has the id of another worn piece, and the other has an id
  // that is not known. The rest do not keep the order of the list.
  EXPECT_THAT(order, ElementsAre(4, 3, 1, 2));
  // No listed piece has level 20 or a gem, so both come from the worn 105 in the constructor.
  EXPECT_EQ(equipModel->GetEquipList().at(3).eq.level, 20);
  EXPECT_EQ(equipModel->GetEquipList().at(3).eq.holes.at(1).id, 3);

  // The one request is for 3. Its repeat, the already checked 4, and 77, which is not in the list,
  // send nothing.
  for (const int id : {3, 3, 4, 77}) equipService->Checkequip(id);
  EXPECT_EQ(requests, 1);
  appFacade->clearModels();
  EXPECT_THAT(equipModel->GetEquipList(), IsEmpty());
}

TEST_F(BlacksmithTest, TheTutorialFollowsAStrengthening) {
  EXPECT_FALSE(shows(GEVENT_EQUIP_STRONG_BTN));
  notify(Event::EVENT_EQUIP_SHOW, {.type = EQUIP_STRENGTHEN});
  EXPECT_FALSE(shows(GEVENT_ADV_BACK));
  EXPECT_TRUE(shows(GEVENT_EVALUATE_STRONG_ENTRY));
  tap(GEVENT_EQUIP_SHOES_BTN);  // which was out of view
  tap(GEVENT_EQUIP_STRONG_BTN);
  // After 45 frames a tap is still ignored, and 5 frames later it sends the second request.
  frames(45);
  tap(GEVENT_EQUIP_STRONG_BTN);
  EXPECT_EQ(requests, 1);
  frames(5);
  tap(GEVENT_EQUIP_STRONG_BTN);
  EXPECT_EQ(requests, 2);
  // Both results come in, yet EQUIP_STRONG_BTN4 is heard once for all the taps and answers.
  notify(opcode::MANOR_EQUIP_STRENGTH, {}, "failure");
  notify(opcode::MANOR_EQUIP_STRENGTH, {}, "success");
  tap(GEVENT_EQUIP_BACK);
  EXPECT_THAT(listener->take(), ElementsAre("EQUIP_WEAPON_BTN", "MANOR_STRENGTHE_STRONG_BTN",
                                            "EQUIP_SHOES_BTN", "EQUIP_STRONG_BTN4", "menu", "EQUIP_BACK"));
  EXPECT_FALSE(shows(GEVENT_EQUIP_SHOES_BTN));
}

TEST_F(BlacksmithTest, TheTutorialFollowsAnAdvance) {
  notify(Event::EVENT_EQUIP_SHOW, {.type = EQUIP_ADVANCE});
  EXPECT_FALSE(shows(GEVENT_ADV_EQUIP_CARD));
  listPieces("all_bag_equip { id: 1 equip_id: 105 quality: 1 }");
  // Tests for an answer as such, unlike shows: with an empty bag there was an answer without a
  // widget, and here there is none.
  EXPECT_FALSE(listener->probe(GEVENT_ADV_EQUIP_CARD)) << "a weaker piece gets no answer";
  listPieces("all_bag_equip { id: 1 equip_id: 105 quality: 2 normal_attack_rand: 1 }");
  tap(GEVENT_ADV_EQUIP, "5");
  tap(GEVENT_ADV_EQUIP, "1");
  // The button to confirm appears once a card has been chosen.
  EXPECT_FALSE(shows(GEVENT_ADV_SURE_BTN));
  tap(GEVENT_ADV_EQUIP_CARD);
  EXPECT_TRUE(shows(GEVENT_ADV_RESULT_DESC));
  // The price of 20000 cannot be paid, so the tap reports the shortage, and the description of the
  // result is gone.
  tap(GEVENT_ADV_SURE_BTN);
  EXPECT_FALSE(shows(GEVENT_ADV_RESULT_DESC));
  tap(GEVENT_ADV_BACK);
  EXPECT_THAT(listener->take(), ElementsAre("ADV_EQUIP1", "MANOR_ADV_BTN", "ADV_EQUIP3", "ADV_EQUIP1",
                                            "ADV_EQUIP_CARD", "short of 20000", "ADV_BACK", "menu"));
}

TEST_F(BlacksmithTest, TheTutorialFollowsATraining) {
  notify(Event::EVENT_SKILL_SHOW, {});
  tap(GEVENT_SKILL_2_BTN);  // locked
  EXPECT_TRUE(shows(GEVENT_SKILL_OP_DESC));
  tap(GEVENT_SKILL_UPGRADE_BTN);
  // The tap after 22 frames does nothing, as it comes too soon after the first.
  frames(22);
  tap(GEVENT_SKILL_UPGRADE_BTN);
  frames(4);
  // One less than the price of 150, so the tap after 26 frames gets through but reports a shortage
  // instead of sending a request.
  roleModel->GetCurrentRole().military_exploit = 149;
  tap(GEVENT_SKILL_UPGRADE_BTN);
  tap(GEVENT_SKILL_CLOSE_BTN);
  frames(120);  // the effect outlives the window
  EXPECT_EQ(requests, 1);
  EXPECT_THAT(listener->take(), ElementsAre("SKILL_BTN2", "SKILL_BTN1", "MANOR_TRAIN_BTN",
                                            "SKILL_UPGRADE_BTN1", "short of 150", "menu", "SKILL_CLOSE_BTN"));
  EXPECT_FALSE(shows(GEVENT_SKILL_1_BTN));
}

TEST_F(BlacksmithTest, ASecondTabReplacesTheFirstWithoutItsCloseAction) {
  std::string appended;
  notify(Event::EVENT_EQUIP_SHOW, {.type = EQUIP_GEM, .append = [&] { appended += "first"; }});
  notify(Event::EVENT_EQUIP_SHOW,
         {.type = EQUIP_ENCHANT, .unshow = true, .append = [&] { appended += "second"; }});
  // No tab has this type, and the enchanting window must stay open: its close action still runs
  // below.
  notify(Event::EVENT_EQUIP_SHOW, {.type = 5});
  EXPECT_FALSE(find("manor_blacksmith_gem"));
  notify(Event::EVENT_EQUIP_GETSTONERET, {.code = 1, .id = 7});  // of a stone that has no card
  sceneProxy->GetCurrentScene()->get<LiteFrame>("manor_blacksmith_sj")->ToClose();
  // The action of the first tab is dropped when it is replaced, so "first" must not appear.
  EXPECT_EQ(appended, "second");
  EXPECT_THAT(listener->take(), IsEmpty());
}

TEST_F(BlacksmithTest, OnlyAGemThatWasMountedFlies) {
  roleModel->Update(messageOf<pb::role::Update>("gems { id: 11 count: 1 }"));
  notify(Event::EVENT_EQUIP_SHOW, {.type = EQUIP_GEM});
  const auto scene = sceneProxy->GetCurrentScene();
  scene->get<TextButton>("baoshi02.anniu01")->activate();
  // The flying gem is a new child of the scene, so the number of children tells whether it was
  // started.
  const std::size_t still = scene->getChildren().size();
  notify(opcode::MANOR_EQUIP_GEM_MOSAIC, {}, "failure");
  EXPECT_EQ(scene->getChildren().size(), still);
  notify(opcode::MANOR_EQUIP_GEM_MOSAIC, {}, "success");
  EXPECT_GT(scene->getChildren().size(), still);
}

TEST_F(BlacksmithTest, TipsGoByTheViewedHeroForPowerAndByTheOwnForTheOwner) {
  Vo_Juese_Class mage;
  mage.UpdateHero(messageOf<pb::Hero>(
      "id: 1003 giant_evaluate: 1005 equips { id: 106 ench_stone_level: 5 enchanting_rand: "
      "90 attr_one: 18 }"));
  const Vo_Zhuangbei_Class& staff = mage.equips.at(1);
  // The own hero is 1001, while the tips are given the mage 1003 who wears the staff.
  zhuangbei_tips::ShowTips(staff, {.owned = true, .hero = &mage});
  EXPECT_EQ(read("zhanli"), zarn::format("%d", staff.GetPower(1003, mage.giant_evaluate)));
  // These two show that the case can tell the difference: without the evaluation, or with the own
  // hero's id, the power would be another number.
  EXPECT_NE(read("zhanli"), zarn::format("%d", staff.GetPower(1003, {})));
  EXPECT_NE(read("zhanli"), zarn::format("%d", staff.GetPower(1001, mage.giant_evaluate)));
  EXPECT_NE(find("mingcheng01")->getColor(), Color());
}

TEST_F(BlacksmithTest, TheCharacterScreenNeverStrandsThePlayer) {
  const auto openAttributes = [] { sceneProxy->GetCurrentScene()->get<Button>("touxiang")->activate(); };
  notify(Event::EVENT_ROLE_SHOW, {});
  openAttributes();
  // The scene goes away with both windows open, and the next event must open them anew rather than
  // take them for still open.
  sceneProxy->RunWithScene("elsewhere");
  frames(2);

  notify(Event::EVENT_ROLE_SHOW, {});
  openAttributes();
  EXPECT_TRUE(find("role_role_i"));
  // With the screen open, the same event closes it together with the attributes, and the menu
  // returns once.
  notify(Event::EVENT_ROLE_SHOW, {});
  EXPECT_FALSE(find("role_role") || find("role_role_i"));
  EXPECT_THAT(listener->take(), ElementsAre("menu"));

  notify(Event::EVENT_ROLE_SHOW, {.roletype = RoleShow::kViewed, .hero = std::make_shared<Vo_Juese_Class>()});
  EXPECT_EQ(read("mingzi"), "Lv.1 korrin的心");
  // The screen of a viewed hero closes without a report of the menu, unlike the own one.
  notify(Event::EVENT_ROLE_HIDE);
  EXPECT_FALSE(find("role_role"));
  EXPECT_THAT(listener->take(), IsEmpty());
}
