/*
 * Tests which message the shop shows after a purchase is accepted, refused or left without a
 * reply. The request to the server is replaced by a counter, the first row's button is pressed,
 * and the scene is searched for the text before and after a time limit.
 */
#include <gtest/gtest.h>
#include <shop.pb.h>

#include "../proxy/world.h"
#include "config/status.h"
#include "harness/gallery/gallery.h"
#include "ui/customtableview.h"
#include "ui/textbutton.h"

namespace {

// Goes down through the children and wants the whole text of a label to match, not a part of it.
bool reads(const Node& node, const std::string& text) {
  const auto* label = dynamic_cast<const Label*>(&node);
  return (label && label->getString() == text) ||
         std::ranges::any_of(node.getChildren(), [&](const auto& child) { return reads(*child, text); });
}

}  // namespace

TEST(Shop, TellsHowThePurchaseWent) {
  const struct {
    int retcode;  // 0: no reply
    const char* told;
  } cases[] = {
      {status::SUCCESS, "购买成功"}, {status::NOT_ENOUGH_SILVER, "金币不足"}, {0, "网络中断，请重试"}};
  for (const auto& [retcode, told] : cases) {
    const GameWorld world;
    int asked = 0;
    // Nothing answers by itself now; the reply is handed in below.
    router->RequestServer = [&asked](const auto&) { ++asked; };
    const auto scene = galleryShop();
    director->replaceScene(scene);
    director->step();
    const auto list = scene->get<CustomTableView>("shop.liebiao");
    const auto row = list->cellAt(0)->getChildren().front();
    row->get<TextButton>("anniu")->activate();
    EXPECT_EQ(asked, 1);
    // Stops just short of ten seconds; the later 0.2 brings the total to 10.1.
    World::pass(9.9);
    pb::shop::OnBuyGoods reply;
    reply.set_retcode(retcode);
    if (retcode) router->waits.rpc_call_back(reply);
    // With a reply the message is there at once. Without one nothing may be told yet, and the
    // network notice must appear by 10.1 seconds.
    EXPECT_EQ(reads(*scene, told), retcode != 0) << told;
    World::pass(0.2);
    EXPECT_TRUE(reads(*scene, told)) << told;
  }
}
