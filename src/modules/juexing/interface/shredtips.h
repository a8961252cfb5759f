#pragma once

// Explains a kind of shred, until the next tap.
void showShredTips(int shred);
