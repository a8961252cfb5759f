#pragma once

#include <string>

#include "config/build.h"
#include "engine/the.h"
#include "isolated/serverjson.h"
#include "native/updater.h"

// The client-configuration document: which servers to talk to, which packages to install, which features are
// on.
class ConfManager {
 public:
  using Json = nlohmann::json;
  enum Code { badDocument = 101, circularChain };  // of failures, beside those of the updater

  // Fetches the document again. It is in use before the success is reported; after a failure the earlier one
  // stays in use.
  void DownConf(PowerDownload::Failure failure, PowerDownload::Progress progress,
                PowerDownload::Success success);
  bool SetConf(const std::string& document);

  bool IsSuccessConf() const { return read_; }
  const Json& GetConf() const { return conf_; }
  // What it says of this version of the application.
  const Json& GetVersion() const { return serverjson::object(conf_, app->version); }

  // Whether a feature is on: "activity", "charge", "fengce" or "review".
  bool IsOpen(const std::string& feature) const;
  bool IsOpenActivity() const { return IsOpen("activity"); }

  // Which servers count: those of the developers' network or those that all can reach.
  void SetServerIndex(int index);
  int GetServerIndex() const { return index_; }

  // Their addresses; "" when there is none. The data center gives the login's notice and takes the
  // statistics.
  std::string Get_Center_server_Url() const { return serverjson::text(server(), "center"); }
  std::string Get_Login_Notice_Server() const { return serverjson::text(server(), "datacenter"); }

 private:
  const Json& server() const;

  Json conf_ = Json::object();
  bool read_ = false;
  int index_ = app->server_type;
};

inline constexpr The<ConfManager> confManager;
