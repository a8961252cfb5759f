#pragma once

#include <google/protobuf/message.h>

#include <memory>
#include <string>

#include "engine/json.h"

// Messages as people write and read them: in orders, in the log and in the file that keeps the players.
using Json = nlohmann::json;

Json toJson(const google::protobuf::Message& message);

// Changes what `changes` names; null removes. Throws an error that says what the message lacks.
void change(google::protobuf::Message& message, const Json& changes);

std::unique_ptr<google::protobuf::Message> makeMessage(const std::string& name);  // "role.Login"

// {"hero": {"level": 5}, "nick": "Ann"} from hero.level=5 nick=Ann, or from that JSON itself.
Json parseFields(const std::string& text);

// True when `whole` has all of `part`; the number 5 and the text "5" count as the same.
bool includes(const Json& whole, const Json& part);
