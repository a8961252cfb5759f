#pragma once

class Node;

// For a window without a veil, so that what lies around it stays usable.

// Keeps the touches on a part of it from what that covers.
void keepTouches(Node& part);

// Closes it when a screen opens that lies lower, because that gets the touches as the newer one. It stays
// below one that lies higher.
void closeForOtherScreens(Node& window);
