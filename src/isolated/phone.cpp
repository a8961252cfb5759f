/*
 * Passes calls to the phone through `answer` and derives the storage path, the device identifier
 * and the network type, with fixed values where the phone isn't asked.
 */
#include "isolated/phone.h"

#include "engine/files.h"
#include "zarn/log.h"
#include "zarn/text.h"

static std::string signatureFor(const std::vector<Phone::Argument>& arguments) {
  constexpr const char* letters[] = {"Ljava/lang/String;", "F", "Z", "I"};  // a function goes as its handle
  std::string signature = "(";
  // The index counts the alternatives of Phone::Value, so the letters must keep their order: text,
  // number, bool, function. A text and a bool give "(Ljava/lang/String;Z)V".
  for (const auto& argument : arguments) signature += letters[argument.value.index()];
  return signature + ")V";
}

std::optional<std::string> Phone::callStaticMethod(const std::string& type, const std::string& method,
                                                   std::vector<Argument> arguments,
                                                   std::string signature) const {
  if (signature.empty()) signature = signatureFor(arguments);
  if (answer) return answer({zarn::replaceAll(type, ".", "/"), method, std::move(arguments), signature});
  vellog("no phone for %s.%s", type, method);
  // An empty text and not nullopt, which would mean that the call failed.
  return "";
}

std::filesystem::path get_storage_path() { return files->writable() / "BvlKRPatch"; }

std::string get_device_uuid() {
  if (phone->platform == Phone::windows) return "WIN32";
  const auto found =
      phone->platform == Phone::android
          ? phone->callStaticMethod("VelJavaMethod", "getSerialNumber", {}, "()Ljava/lang/String;")
          : phone->callStaticMethod("DeviceInformation", "getIdentifier");
  return found && !found->empty() ? *found : "desktop";
}

NetworkType getNetworkType() {
  // A network set in the build's configuration overrules the phone.
  if (app->network) return *app->network;
  if (phone->platform == Phone::windows) return NETWORK_MOBILE;
  if (phone->platform != Phone::android) return NETWORK_WIFI;
  const auto state = phone->callStaticMethod("GameActivity", "getNetworkState", {}, "()I");
  // The answer is compared as text with the number of each type; a failed call or another text
  // matches none and ends as NETWORK_FAILED.
  for (const NetworkType type : {NETWORK_NONE, NETWORK_MOBILE, NETWORK_WIFI}) {
    if (state == std::to_string(type)) return type;
  }
  return NETWORK_FAILED;
}
