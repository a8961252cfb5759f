/*
 * Shows one deploy place by switching two groups of elements: portrait and stars when filled, the
 * condition with a padlock or plus sign when empty.
 */
#include "modules/fuben/interface/deploygrid.h"

#include "modules/gongyong/shared/rewardcell.h"
#include "ui/button.h"

static constexpr float kPortraitSide = 72;

DeployGrid::DeployGrid(bool locked, std::function<void()> tap)
    : BaseCustomPane("tongyong", "checkpoint_role_2"), locked_(locked) {
  get<Button>("roleanniu")->AddListener(std::move(tap));
  SetEmpty();
}

void DeployGrid::RefreshIcon(const std::string& portrait, int stars) {
  showIcon(*get<Sprite>("roleicon"), portrait, kPortraitSide);
  get<Label>("xingxingshu")->setString(std::to_string(stars));
  setFilled(true);
}

// The lock matters only while the place is empty; a filled place shows its portrait even if it was
// created locked.
void DeployGrid::setFilled(bool filled) {
  filled_ = filled;
  for (const char* name : {"roleicon", "xingxing", "xingxingshu"}) get<Node>(name)->setVisible(filled);
  get<Node>("tiaojian")->setVisible(!filled);
  get<Node>("suo")->setVisible(!filled && locked_);
  get<Node>("jia")->setVisible(!filled && !locked_);
}
