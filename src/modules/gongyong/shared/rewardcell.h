#pragma once

#include <common.pb.h>

#include "data/reward.h"
#include "engine/sprite.h"
#include "proxy/rewardview.h"

data::Reward toReward(const pb::Reward& message);  // an absent count is 1

// How good a reward is, on the scale of the cards' colours: 0 plain, 1 green, 2 blue, 3 purple, 4 gold.
int rewardGrade(const RewardView& view);

// Shows a frame as large as fits into a square, whatever its own size.
void showIcon(Sprite& sprite, const std::string& frame, float side);

// Fills a pane of the layout tongyong/shop_baoxiangdaoju: icon, quality frame, count and coloured name.
//
//   showReward(*pane->get<Node>("daoju01"), uiManager->CreateRewardInfo(reward));
void showReward(Node& cell, const RewardView& view);
