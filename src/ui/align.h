#pragma once

#include "enginewrap/display.h"

// Places nodes on screens of any width.

enum UiAlignment {
  UI_ALIGNMENT_CENTER = 1,
  UI_ALIGNMENT_LEFT,
  UI_ALIGNMENT_RIGHT,
  UI_ALIGNMENT_TOPMID,
  UI_ALIGNMENT_DOWNMID,
};

// Puts the node's middle, or the middle of its edge, on that of the screen.
void align(Node& node, UiAlignment mode = UI_ALIGNMENT_CENTER);
void alignAcross(Node& node, UiAlignment mode = UI_ALIGNMENT_CENTER);   // and keeps its height
void alignUpright(Node& node, UiAlignment mode = UI_ALIGNMENT_CENTER);  // and keeps its place across

// A place of the design screen on the one that is seen: as far across in proportion, at the same height.
Point fromDesign(float x, float y);
void spread(Node& pane);  // does so with all that lies in a pane as large as the screen
