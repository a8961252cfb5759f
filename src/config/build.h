#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/the.h"

enum Environment { APP_PRODUCT = 1, APP_DEVELOP };
enum ServerType { SERVER_TYPE_LOCAL = 1, SERVER_TYPE_INTERNET };
enum NetworkType { NETWORK_FAILED = -1, NETWORK_NONE, NETWORK_MOBILE, NETWORK_WIFI };

// What differs between builds of the client: resource/conf.json, where each setting is explained. Made before
// the patch folder joins the search paths, so an update never changes it.
struct Build {
  using Settings = std::map<std::string, std::string>;

  // `changes` replace settings of the file; an unknown name is an error.
  explicit Build(const Settings& changes = {});

  std::string version;
  Environment env;
  std::string lang, platform;
  std::string patch_url;  // of the configuration document
  ServerType server_type;
  std::string sdk_platform, sdk_stat, ios_app_id, currency, bbsurl;
  std::string check_url;
  std::string view, window;                           // what a developer's start opens
  std::string dev_account, dev_password, dev_server;  // empty outside of the development environment
  bool debug_traceback;
  std::optional<NetworkType> network;  // the type of network that the game assumes, instead of the real one
};

inline constexpr The<Build> app;
