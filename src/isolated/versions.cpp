#include "isolated/versions.h"

#include "config/build.h"
#include "native/updater.h"

// The application's version is recorded last, so a start that is cut off before that is repeated by the next.
void dropOldPackages() {
  if (get_apk_record() == app->version) return;
  set_current_version("");
  set_current_res_version("");
  powerDownload->Reset();
  set_apk_record(app->version);
}
