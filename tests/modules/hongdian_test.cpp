/*
 * Checks that red dots lit by id can be read and switched by name, and that switching an unknown
 * name lights nothing.
 */
#include "modules/hongdian/hongdian_m.h"

#include "../data/shipped.h"
#include "zarn/facade.h"

using RedDots = Shipped;

TEST_F(RedDots, AreLitByIdOrByName) {
  owner.make<zarn::Facade>();
  RedpointModel dots;
  dots.InitRedList({1007});
  EXPECT_TRUE(dots.IsReddenByName("mail"));
  dots.UpdateRedByName("mail", false);
  dots.UpdateRedByName("task", true);
  dots.UpdateRedByName("nobody", true);
  EXPECT_FALSE(dots.IsReddenByName("mail"));
  EXPECT_TRUE(dots.IsReddenByName("task"));
  EXPECT_FALSE(dots.IsReddenByName("nobody"));
}
