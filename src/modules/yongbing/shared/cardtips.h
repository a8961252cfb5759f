#pragma once

#include "config/zorder.h"

// Small popups that explain a skill or a talent of a mercenary. A tap closes them.
void showMercenarySkill(int skill, int z = ZORDER_MATCH_PLAYER);
void showMercenaryTalent(int talent, int star, int z = ZORDER_MATCH_PLAYER);
