#include "harness/windows.h"
#include "modules/zhujiemian/shared/guidesprite.h"

HarnessWindows zhujiemianWindows() { return {{"guide_sprite", showGuideSprite}}; }
