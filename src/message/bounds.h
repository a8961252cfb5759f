#pragma once

#include <google/protobuf/message.h>

// Brings the numbers of a message, also of the records within, into bounds that no real value reaches, and
// tells whether any was outside. What has passed this can be counted and added without a care for overflow.
bool keepInBounds(google::protobuf::Message& message);
