#pragma once

class Node;

// Describes one of the hero's spirits, who can join a team.
void showSpiritInfo(int id, int team);

void showDeployCost(Node& window, double cost, int team);  // only shown for the raid team
