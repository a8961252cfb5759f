#pragma once

// The small views of the harness, which show one thing each.

void showStrokeLabels();
void showEffectAnimation();
void logBuildingRecord();
