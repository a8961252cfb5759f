#include "modules/chongzhi/chongzhi_m.h"

#include "../valueobject/records.h"
#include "engine/clock.h"
#include "zarn/facade.h"

namespace {

constexpr int kProduct = 3, kPrice = 1000, kOther = 4, kOtherPrice = 648;

struct RechargeTest : Records {
  RechargeTest() {
    owner.make<zarn::Facade>();
    owner.make<Clock>(Clock::Mode::stepped);
    owner.make<RechargeModel>();
  }
};

}  // namespace

// The store's window takes a moment to come, and until then the products can be tapped.
TEST_F(RechargeTest, OneOrderAtATimeIsPaid) {
  for (const int product : {kProduct, kProduct, kOther}) rechargeModel->expectOrder(product);
  ASSERT_TRUE(rechargeModel->takeOrder(kPrice));
  rechargeModel->setPaymentComing(true);
  rechargeModel->expectOrder(kOther);
  for (const int price : {kPrice, kOtherPrice, kOtherPrice}) EXPECT_FALSE(rechargeModel->takeOrder(price));

  rechargeModel->expectOrder(kProduct);  // whose reply gets lost
  rechargeModel->setPaymentComing(false);
  rechargeModel->expectOrder(kProduct);
  EXPECT_TRUE(rechargeModel->takeOrder(kPrice));

  rechargeModel->setPaymentComing(true);
  gameClock->advance(11);  // the store has failed
  rechargeModel->expectOrder(kOther);
  EXPECT_TRUE(rechargeModel->takeOrder(kOtherPrice));
}
