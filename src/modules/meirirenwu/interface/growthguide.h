#pragma once

// Opens the power guide of the chapter that was played last, with links to where a hero grows stronger. The
// guide comes back when the player closes what a link has opened.
void showGrowthGuide();
