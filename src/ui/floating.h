#pragma once

class Node;

// For a window without a veil, so that what lies around it stays usable.

// Keeps the touches on a part of it from what that covers.
void keepTouches(Node& part);

// Closes it when another screen opens. That may lie lower, but gets the touches as the newer one.
void closeForOtherScreens(Node& window);
