#pragma once

#include "data/unlock.h"

// Fades the captions of a group in over a burst of light, in the middle of the screen. It removes itself.
void PlayNewOpen(const data::FunctionOpenRow& group);
