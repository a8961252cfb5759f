#pragma once

#include <functional>
#include <optional>
#include <string>

#include "data/reward.h"
#include "engine/geometry.h"
#include "zarn/say.h"

// What a reward looks like, wherever it is shown.
struct RewardView {
  std::string type;
  int id = 0, cnt = 1;
  int quality = 1, prefix = 1, level = 1;
  std::string icon = "ui_icon_props_103.png";                // in lists
  std::string small_icon = "ui_coins.png";                   // beside amounts
  std::string mid_icon = "ui_main_up_resources_icon03.png";  // in the bars of the main screen
  std::string big_icon;                                      // on cards
  std::string cardSkin;                                      // the frame of the card; none if empty
  std::string name = say("通用"), prefix_name, desc;
  std::optional<Color> color;      // of the name
  bool is_no_cnt = false;          // one can only have one of it
  std::string detail_type;         // the type, or that of the currency
  bool is_have_type = false;       // the type is known
  std::function<void()> tip_func;  // explains it, if there is more to say
};
