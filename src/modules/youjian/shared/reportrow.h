#pragma once

#include "engine/weak.h"
#include "modules/youjian/youjian_m.h"

class Node;

// Fills a pane of the layout lueduo/plunder_grand_2. The caller gives the revenge button, anniu02, its
// listener.
void showReport(Node& row, const PlunderReport& report, ReportType type);

// Asks for revenge for the defence report at that position, from 1. It begins only while the mailbox is open.
// A player under a shield has to give it up first: the result is that question, else null.
Weak<Node> takeRevenge(Node& mailbox, int rival_id, int position);
