#pragma once

#include <vector>

#include "engine/menu.h"
#include "engine/scrollview.h"

struct QualityCard {
  int quality = 0;  // 1 green to 4 gold
  std::shared_ptr<MenuItem> button;
};

// Fills a list with cards of that size, under a strip for each quality, the best on top. Within a quality
// they keep their order.
void showByQuality(ScrollView& list, Size size, const std::vector<QualityCard>& cards);
