#pragma once

#include <string>

// Dialogs that tell the player why something cannot be done in the fortress.
namespace fortress_notice {

void SpaceNotEnoughDialog();
void CastleLevelLimitDlg();
void ActionPointNotEnoughDlg();
void BrickLimitDlg(int limit);  // of any kind on one screen
void MaxLevelDialog();
void DirectUpgradeDialog();  // no action point for an upgrade
void ExpandDialog();

}  // namespace fortress_notice
