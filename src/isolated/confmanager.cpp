/*
 * Fetches the configuration document, keeps the last usable one and answers questions about it.
 * DownConf hands the text to SetConf, which replaces conf_ only with an object. The lookups read
 * conf_, and the server index selects the part that the addresses come from.
 */
#include "isolated/confmanager.h"

#include <utility>

#include "zarn/log.h"

void ConfManager::DownConf(PowerDownload::Failure failure, PowerDownload::Progress progress,
                           PowerDownload::Success success) {
  // The lambda copies failure, because the parameter itself is moved into the download below.
  const auto read = [this, failure, success = std::move(success)](const std::string& document) {
    if (SetConf(document)) {
      success();
    } else {
      failure(badDocument);
    }
  };
  powerDownload->downloadFile(app->patch_url, std::move(failure), std::move(progress), read);
}

bool ConfManager::SetConf(const std::string& document) {
  Json conf = serverjson::parse(document);
  if (!conf.is_object()) {
    vellog("the configuration document is no JSON object");
    return false;
  }
  conf_ = std::move(conf);
  return read_ = true;
}

bool ConfManager::IsOpen(const std::string& feature) const {
  const auto found = conf_.find(feature);
  // Only the number 1 turns a feature on; true, "1" or a missing field leaves it off.
  return found != conf_.end() && found->is_number() && *found == 1;
}

void ConfManager::SetServerIndex(int index) {
  index_ = index == SERVER_TYPE_LOCAL ? SERVER_TYPE_LOCAL : SERVER_TYPE_INTERNET;
}

const ConfManager::Json& ConfManager::server() const {
  if (index_ == SERVER_TYPE_LOCAL) return serverjson::object(conf_, "inner_network");
  // This version's "testserver" names another field of the document, which goes before
  // "outer_network" unless it is missing or empty.
  const Json& test = serverjson::object(conf_, serverjson::text(GetVersion(), "testserver"));
  return test.empty() ? serverjson::object(conf_, "outer_network") : test;
}
