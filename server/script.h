#pragma once

// The orders with which a story or a developer moves the game servers and their players.
void addScriptOrders();
