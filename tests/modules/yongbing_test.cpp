/*
 * Feeds card lists to the mercenary model as the server's reply would bring them, and checks what
 * the model makes of them: which cards it keeps, which it proposes as upgrade material, what they
 * are worth and what is left after a change of account. Most tests go through list(), which turns
 * short card records into a reply, and then ask the model or the role. Expected uids and figures
 * stand beside the cards that lead to them.
 */
#include "../support/messageof.h"
#include "../valueobject/records.h"
#include "config/kinds.h"
#include "modules/juese/juese_m.h"
#include "modules/yongbing/yongbing_m.h"

using testing::ElementsAre;

namespace {

constexpr int kGreen = 1001, kBlue = 1007, kPurple = 1002, kStarCard = 1036;

struct MercenaryModelTest : Records {
  MercenaryModelTest() {
    owner.make<zarn::Facade>();
    owner.make<RoleModel>();
    owner.make<MercenaryModel>();
  }

  struct Card {
    int uid, kind, star = 0, status = CARD_FREE, exp = 0, power = 0;
  };
  // Each call stands for a full list from the server: a card that was in the last one and is
  // missing here is gone from the model, unless the list is empty.
  static void list(const std::vector<Card>& cards) {
    pb::mercenary::onGetMercenaryList reply;
    for (const Card& card : cards) {
      pb::Mercenary& wire = *reply.add_list();
      wire.set_id(card.uid);
      wire.set_mercenary_id(card.kind);
      wire.set_star(card.star);
      wire.set_status(card.status);
      wire.set_exp(card.exp);
      wire.set_power(card.power);
      // Follows from the kind, so a case can't contradict itself.
      wire.set_is_material(card.kind == kStarCard ? 1 : 0);
    }
    mercenaryModel->SetMercenaryList(reply);
  }
};

TEST_F(MercenaryModelTest, SkipsBadCardsAndKeepsTheListOverAnEmptyReply) {
  // The first three cards fall out for a kind of 0, a uid of 0 and a kind that isn't in the
  // tables. The fourth stays, but its talent 999 becomes 0 while 71 is kept in the third place.
  const auto reply = messageOf<pb::mercenary::onGetMercenaryList>(
      R"pb(list { id: 1 mercenary_id: 0 }
           list { id: 0 mercenary_id: 1001 }
           list { id: 2 mercenary_id: 4711 }
           list { id: 3 mercenary_id: 1001 hp_aptitude: 133 talent_one: 999 talent_three: 71 })pb");
  // The role names its card before the list has brought it, and must still find it afterwards.
  roleModel->SetMercenaryFirst(3);
  mercenaryModel->SetMercenaryList(reply);
  list({});

  ASSERT_THAT(mercenaryModel->GetMercenaryList(), ElementsAre(testing::Key(3)));
  EXPECT_DOUBLE_EQ(mercenaryModel->GetMercenaryDataById(3)->hp_aptitude, 1.33);
  EXPECT_THAT(mercenaryModel->GetMercenaryDataById(3)->talents, ElementsAre(0, 0, 71, 0));
  const auto team = roleModel->GetCurrentRole().GetPlayedMercenary(TYPE_COPY_NORMAL);
  ASSERT_EQ(team.size(), 1U);
  EXPECT_EQ(team[0]->maxhp, 3727);
}

TEST_F(MercenaryModelTest, ChoosesTheCheapestFreeCardsAsMaterials) {
  // A table holds the main card, then three slots, and 0 is an empty slot. In the first case the
  // greens 3, 5 and 2 have stars 1, 2 and 3 and fill the slots in that order, so blue and purple
  // are spared. In the last case card 1 already lies in the middle slot, so card 2 goes to the
  // first and the third stays 0.
  const struct {
    const char* what;
    std::vector<Card> cards;
    CardChoice table;
    bool materialOnly;
    std::array<int, 3> chosen;
  } cases[] = {
      {"by quality, then star",
       {{1, kBlue, 0}, {2, kGreen, 3}, {3, kGreen, 1}, {4, kPurple, 0}, {5, kGreen, 2}},
       {},
       false,
       {3, 5, 2}},
      {"star cards before mercenaries",
       {{1, kGreen, 0, CARD_FREE, 0, 700}, {2, kStarCard}},
       {},
       false,
       {2, 1, 0}},
      {"materials only", {{1, kGreen}, {2, kStarCard}}, {}, true, {2, 0, 0}},
      {"none that is in use",
       {{1, kGreen}, {2, kGreen, 0, CARD_IN_TEAM}, {3, kGreen, 0, CARD_DISPATCHED}},
       {1},
       false,
       {}},
      {"none twice, and a filled slot stays", {{1, kGreen}, {2, kBlue}}, {0, {0, 1, 0}}, false, {2, 1, 0}},
  };
  for (const auto& one : cases) {
    list(one.cards);
    mercenaryModel->SetUpgradeTable(one.table);
    EXPECT_EQ(mercenaryModel->SetAutoCardMaterial(one.materialOnly).minorCard, one.chosen) << one.what;
  }
}

TEST_F(MercenaryModelTest, AddsUpTheFilledSlots) {
  list({{1, kBlue}, {2, kGreen, 2}, {3, kGreen, 1, CARD_FREE, 900}});
  mercenaryModel->SetUpgradeTable({1, {3, 0, 2}});
  // Card 3 brings 900 of its own experience; the other 776 is what the two cards are worth
  // besides.
  EXPECT_EQ(mercenaryModel->GetMaterialExp(), 900 + 776);
  EXPECT_THAT(mercenaryModel->GetUpgradeTable().materials(), ElementsAre(3, 2));

  list({{1, kBlue}, {2, kGreen}});  // card 3 is used up
  EXPECT_THAT(mercenaryModel->GetUpgradeTable().materials(), ElementsAre(2));
}

TEST_F(MercenaryModelTest, NothingOfOneAccountIsLeftForTheNext) {
  // Equal power makes the order depend on the tie: card 1 is named the strongest, yet card 2 leads
  // the list for deployment.
  list({{1, kGreen, 0, CARD_FREE, 0, 700}, {2, kBlue, 0, CARD_FREE, 0, 700}});
  mercenaryModel->SetPlunderDeploySecond(2);
  EXPECT_EQ(mercenaryModel->GetMaxPower().uid, 1);
  EXPECT_EQ(mercenaryModel->GetDeployMercenaryList().at(0)->id, kBlue);

  appFacade->clearModels();
  EXPECT_EQ(mercenaryModel->GetMaxPower().uid, 0);
  EXPECT_FALSE(mercenaryModel->GetPlunderDeploySecond());
}

TEST_F(MercenaryModelTest, TheHandbookLeavesOutSecretKinds) {
  const auto kinds = MercenaryModel::GetLibraryData();
  // Ten kinds are held back from the list, 1035 among them, but asking for that one by its id
  // still works.
  EXPECT_EQ(kinds.size(), data::mercenary_all_base().size() - 10);
  EXPECT_EQ(std::ranges::count(kinds, 1035, &MercenaryCard::mercenary_id), 0);
  EXPECT_TRUE(MercenaryModel::GetLibraryDataById(1035));
  EXPECT_FALSE(MercenaryModel::GetLibraryDataById(4711));
}

}  // namespace
