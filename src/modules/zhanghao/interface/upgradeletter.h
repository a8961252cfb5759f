#pragma once

// Tells a player who comes from the related game, where he had reached this level, what awaits him.
void showUpgradeLetter(int level);
