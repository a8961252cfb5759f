#pragma once

#include <gtest/gtest.h>

#include "data/tables.h"

// A test of the tables that the game ships.
class Shipped : public testing::Test {
 protected:
  Shipped() {
    owner.make<Files>(testing::TempDir());
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    owner.make<data::Tables>();
  }

  Owner owner;
};
