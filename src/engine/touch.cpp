/*
 * Has the input, if there is one, release a node leaving the scene.
 */
#include "engine/touch.h"

#include "engine/input.h"

void TouchNode::onExit() {
  if (input) input->release(*this);
}
