/*
 * Hands logins and events on to the phone's analytics class, looking up event keys in a data table
 * first.
 */
#include "data/analyticsevent.h"
#include "isolated/phone.h"
#include "sdk/adapters.h"

static constexpr const char* kService = "Analytics";

void Analytics::CallPlatformLogin(const AnalyticsLogin& login) {
  phone->callStaticMethod(kService, "login", {login.accountId, std::to_string(login.gameServer)});
  phone->callStaticMethod(kService, "setLevel", {static_cast<double>(login.level)});
}

void Analytics::CallPlatformEvent(const std::string& key) {
  // A key that the table lacks sends nothing and raises no error.
  if (const auto* event = data::analyticsevent().find(key))
    phone->callStaticMethod(kService, "event", {event->id, event->name});
}
