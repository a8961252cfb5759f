#pragma once

#include <google/protobuf/message.h>

// Limits the numbers of a message, also those in nested messages, to bounds that no real value reaches. After
// this they can be added and multiplied by counts without overflow.
void keepInBounds(google::protobuf::Message& message);
