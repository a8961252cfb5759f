#pragma once

// What diamonds buy in the arena. Each asks first, and sends nothing when the player cannot pay.

void offerChallenge();
void offerCooldownReset();
