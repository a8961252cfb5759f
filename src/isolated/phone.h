#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "config/build.h"
#include "engine/the.h"

// What only the app around the game can do on a phone: its store, its payment, its identifier. The phone's
// program answers; on a desktop a call is logged and does nothing, and a test answers as it likes.
//
//   phone->callStaticMethod("BvlKorrin", "my_pay", {onPaid, order, url, cost, text});
//   phone->callStaticMethod("InAppPurchase", "purchase", {{"type", item}, {"callback", onPaid}});
class Phone {
 public:
  enum Platform { ios = 1, android = 2, windows = 3, mac = 8 };  // other desktops count as mac

  using Function = std::function<void(const std::string& result)>;
  using Value = std::variant<std::string, double, bool, Function>;
  struct Argument {
    template <class T>
    Argument(T content) : value(std::move(content)) {}
    Argument(std::string label, Value content) : name(std::move(label)), value(std::move(content)) {}

    std::string name;  // iOS knows arguments by their names, Android by their places
    Value value;
  };
  struct Call {
    std::string type, method;
    std::vector<Argument> arguments;
    std::string signature;  // in the notation of Java's native interface
  };

  Platform platform = mac;
  std::function<std::optional<std::string>(const Call&)> answer;  // nothing when the call failed

  // Without a signature, one is made for a method that takes the arguments and returns nothing.
  std::optional<std::string> callStaticMethod(const std::string& type, const std::string& method,
                                              std::vector<Argument> arguments = {},
                                              std::string signature = {}) const;

  // For the phone to call: the login at the store of the `vu` channel has ended with this text.
  Function VuLoginComplete;
};

inline constexpr The<Phone> phone;

// Where downloaded packages go. Not to a phone's card, where every other program could change them.
std::filesystem::path get_storage_path();

// Tells one phone from another in the statistics.
std::string get_device_uuid();

NetworkType getNetworkType();
