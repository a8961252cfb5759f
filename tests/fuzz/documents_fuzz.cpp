/*
 * Drives arbitrary text through the readers of store logins, of the center's reply and of the
 * configuration, asking only that they return. The engine's parts are made on the first input and
 * kept for the rest. The getters and the chain of packages get their turn only once SetConf has
 * accepted the text.
 */
#include "engine/files.h"
#include "engine/log.h"
#include "isolated/center.h"
#include "isolated/chain.h"
#include "isolated/confmanager.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "sdk/storelogin.h"
#include "zarn/format.h"

// What servers and stores send before the game begins may say anything.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
  static Owner owner;
  if (!files) {
    setLogSink([](std::string_view) {});
    owner.make<Files>(std::filesystem::temp_directory_path());
    for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
    owner.make<Build>();
    owner.make<ConfManager>();
  }
  const std::string text(reinterpret_cast<const char*>(data), size);
  for (const auto form : {StoreLogin::lettersAndDigits, StoreLogin::everything}) StoreLogin::read(text, form);
  if (const auto reply = readCenterReply(200, text)) readServers(reply->param, "serverList");
  if (!confManager->SetConf(text)) return 0;
  for (const int index : {SERVER_TYPE_LOCAL, SERVER_TYPE_INTERNET}) {
    confManager->SetServerIndex(index);
    confManager->Get_Center_server_Url();
  }
  confManager->IsOpenActivity();
  zarn::dump(confManager->GetConf());
  const auto& chain = serverjson::object(confManager->GetVersion(), "res");
  for (const char* installed : {"", "unknown"}) pendingPackages(chain, installed);
  // Each key of the chain also takes its turn as what is installed, so the search starts from
  // every entry.
  for (const auto& entry : chain.items()) pendingPackages(chain, entry.key());
  return 0;
}
