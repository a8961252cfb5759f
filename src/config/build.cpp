/*
 * Builds the client's settings from a file of plain strings. The caller's changes are laid over
 * the file first, then the constructor copies each setting into its field, turning words into
 * enums, flags or an optional where needed. A missing setting or an unknown word throws, so a
 * Build that exists is complete.
 */
#include "config/build.h"

#include "engine/files.h"
#include "engine/json.h"
#include "zarn/error.h"

namespace {

constexpr const char* kFile = "resource/conf.json";

// Changes can only replace what the file already has, so a misspelt name fails here instead of
// being ignored.
Build::Settings load(const Build::Settings& changes) {
  auto settings = parseCommented(files->read(kFile).value_or("")).get<Build::Settings>();
  for (const auto& [name, value] : changes) {
    const auto setting = settings.find(name);
    if (setting == settings.end()) throw zarn::Error("no such setting: " + name);
    setting->second = value;
  }
  return settings;
}

// Maps a setting's word to its value. The match is exact, including case, and the error names both
// the setting and the word.
template <class Choice>
Choice choose(const Build::Settings& settings, const char* name,
              std::initializer_list<std::pair<const char*, Choice>> choices) {
  for (const auto& [word, choice] : choices) {
    if (settings.at(name) == word) return choice;
  }
  throw zarn::Error(std::string(name) + " can't be \"" + settings.at(name) + "\"");
}

// Lets the file give a bare host; an address that names its scheme stays as it is.
std::string withScheme(const std::string& address) {
  return address.find("://") == std::string::npos ? "http://" + address : address;
}

}  // namespace

Build::Build(const Settings& changes) {
  const Settings in = load(changes);
  version = in.at("version");
  env = choose<Environment>(in, "env", {{"product", APP_PRODUCT}, {"develop", APP_DEVELOP}});
  lang = in.at("lang");
  platform = in.at("platform");
  // Uses platform, so that has to be read first.
  patch_url = withScheme(in.at("server_ip")) + "/client/" + platform + ".conf";
  server_type = choose<ServerType>(in, "server_type",
                                   {{"local", SERVER_TYPE_LOCAL}, {"internet", SERVER_TYPE_INTERNET}});
  sdk_platform = in.at("sdk_platform");
  sdk_stat = in.at("sdk_stat");
  ios_app_id = in.at("ios_app_id");
  currency = in.at("currency");
  bbsurl = in.at("bbsurl");
  check_url = in.at("check_url");
  view = in.at("view");
  window = in.at("window");
  // In the product environment these three stay empty and may be missing from the file.
  if (env == APP_DEVELOP) {
    dev_account = in.at("dev_account");
    dev_password = in.at("dev_password");
    dev_server = in.at("dev_server");
  }
  debug_traceback = choose<bool>(in, "debug_traceback", {{"false", false}, {"true", true}});
  // An empty word means no override, which differs from "none", the pretence of having no network.
  network = choose<std::optional<NetworkType>>(in, "network",
                                               {{"", std::nullopt},
                                                {"wifi", NETWORK_WIFI},
                                                {"mobile", NETWORK_MOBILE},
                                                {"none", NETWORK_NONE},
                                                {"failed", NETWORK_FAILED}});
}
