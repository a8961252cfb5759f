#pragma once

// Types the caption that opens the story over the dimmed screen, until the player taps.
void showGuideSprite();
