#pragma once

// Tells a player who cannot pay a cooldown away that diamonds are short, and leads to the shop.
void showRechargePrompt();
