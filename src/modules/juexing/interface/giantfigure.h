#pragma once

class Node;
class Sprite;

// Stands the giant of the player's hero in `place`, instead of what was there. At the top stage it fills
// the place's height or width; at stage 0 it is a shadow of the first.
void showGiant(Node& place, int stage);

void showStageName(Sprite& text, int stage);  // grey at stage 0
