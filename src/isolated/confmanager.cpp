#include "isolated/confmanager.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "engine/files.h"
#include "zarn/log.h"

static constexpr std::size_t kMostBytes = 2 << 20;
static constexpr int kMostLevels = 32;  // copying a value takes a call for each

static bool isDeeper(const nlohmann::json& part, int levels) {
  if (!part.is_structured()) return false;
  const auto deeper = [levels](const auto& inner) { return isDeeper(inner, levels - 1); };
  return levels == 0 || std::any_of(part.begin(), part.end(), deeper);
}

void ConfManager::DownConf(PowerDownload::Failure failure, PowerDownload::Progress progress,
                           PowerDownload::Success success) {
  const char* const name = "patch-temp.conf";
  const auto read = [this, name, failure, success = std::move(success)] {
    const std::filesystem::path file = files->writable() / name;
    const std::string document = readFile(file).value_or("");
    std::error_code error;
    std::filesystem::remove(file, error);
    SetConf(document) ? success() : failure(badDocument);
  };
  powerDownload->downloadFile(app->patch_url, files->writable(), name, kMostBytes, std::move(failure),
                              std::move(progress), read);
}

bool ConfManager::SetConf(const std::string& document) {
  Json conf = parse(document);
  if (!conf.is_object()) {
    vellog("the configuration document is no JSON object");
    return false;
  }
  conf_ = std::move(conf);
  return read_ = true;
}

bool ConfManager::IsOpen(const std::string& feature) const {
  const auto found = conf_.find(feature);
  return found != conf_.end() && found->is_number() && *found == 1;
}

void ConfManager::SetServerIndex(int index) {
  index_ = index == SERVER_TYPE_LOCAL ? SERVER_TYPE_LOCAL : SERVER_TYPE_INTERNET;
}

const ConfManager::Json& ConfManager::server() const {
  if (index_ == SERVER_TYPE_LOCAL) return object(conf_, "inner_network");
  const Json& test = object(conf_, text(GetVersion(), "testserver"));
  return test.empty() ? object(conf_, "outer_network") : test;
}

ConfManager::Json ConfManager::parse(const std::string& text) {
  if (text.size() > kMostBytes) return nullptr;
  Json document = Json::parse(text, nullptr, /*allow_exceptions=*/false);
  if (isDeeper(document, kMostLevels)) return nullptr;
  return document;
}

std::string ConfManager::text(const Json& part, const std::string& key) {
  const auto found = part.find(key);
  return found != part.end() && found->is_string() ? found->get<std::string>() : "";
}

const ConfManager::Json& ConfManager::object(const Json& part, const std::string& key) {
  static const Json none = Json::object();
  const auto found = part.find(key);
  return found != part.end() && found->is_object() ? *found : none;
}
