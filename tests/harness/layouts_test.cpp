#include <gtest/gtest.h>

#include "../ui/world.h"
#include "harness/layouts/contactsheet.h"

TEST(Layouts, AllAreOnContactSheets) {
  const UiWorld world(1760, 1056);
  saveContactSheets("build/pictures");
}
