// Requests that no screen sends: the server answers each, and nothing on the screen comes of it.
#include "modules/haoyou/haoyou_s.h"
#include "modules/huodong/viscosity_s.h"
#include "modules/juese/juese_s.h"
#include "modules/juexing/juexing_s.h"
#include "modules/paiming/paiming_s.h"
#include "modules/shangdian/shangdian_s.h"
#include "played.h"

namespace {

using Requests = Played;

// One login serves the whole table, so the cases share a session and run in the order written.
TEST_F(Requests, ThatNoScreenSendsAreAnswered) {
  const struct {
    std::string name;
    // Lambdas that capture nothing turn into plain function pointers, so the table needs no
    // std::function.
    void (*send)();
  } cases[] = {{"charge.charge", [] { roleService->charge(); }},
               {"friend.getFriendList", [] { friendService->getFriendList(); }},
               {"giant.Condition", [] { giantService->Condition(); }},
               {"rank.GetBeastWhole", [] { rankService->GetBeastWhole(); }},
               {"shop.BuyActivity", [] { shopService->BuyActivity(301); }},
               {"shop.BuyResourceByAmount", [] { shopService->BuyResourceByAmount(101, 50); }},
               {"viscosity.accept28Login", [] { viscosityService->accept28Login(1); }},
               {"viscosity.getBackList", [] { viscosityService->getBackList(); }},
               {"viscosity.acceptBack", [] { viscosityService->acceptBack(1); }}};
  login("veteran");
  for (const auto& [name, send] : cases) {
    send();
    // Half a second of frames passes before the server is asked whether it got the request once.
    // The name is part of the question, so it must be spelled as the server knows it, and see then
    // looks for the bag button.
    play("pass 0.5\nserver got 1 " + name + "\nsee iconBagBtn");
  }
}

}  // namespace
