#pragma once

#include "modules/youjian/youjian_m.h"

class Node;

// Fills a pane of the layout youjian/youjian_xinjian_2.
void showMailRow(Node& row, const SystemMail& mail);
