#pragma once

#include <role.pb.h>

// Builds the view of every reward that the shop's boxes can give, and answers how many there are. Each is
// logged first, so a reward that has no view fails right after its line.
int check_shop_box_lib();

// Checks the shipped descriptors against the program, and builds a sample role by their field names.
pb::role::Update probeCodec();
