#pragma once

#include <gmock/gmock.h>

#include "../data/shipped.h"
#include "zarn/say.h"

// A test of records over the tables that the game ships.
class Records : public Shipped {
 protected:
  Records() { owner.make<zarn::I18n>(); }
};
