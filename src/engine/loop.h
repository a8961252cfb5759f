#pragma once

// Plays the game in its window until it ends: hands on what the player does, lets time pass in steps of a
// frame and shows each of them.
void runLoop();
