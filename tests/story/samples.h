#pragma once

#include <google/protobuf/message.h>

#include <memory>
#include <vector>

// One message of each type that the running game accepts, as the local server has sent it in some story
// (messages.json). Of a type that isn't there, one with each field once.
std::vector<std::unique_ptr<google::protobuf::Message>> sampleMessages();
