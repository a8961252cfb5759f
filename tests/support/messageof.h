#pragma once

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include <string>

// A message with the fields that a text lists: messageOf<pb::bag::Use>("prop_id: 10601").
template <class Message>
Message messageOf(const std::string& fields) {
  Message message;
  EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(fields, &message)) << fields;
  return message;
}
