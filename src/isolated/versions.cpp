#include "isolated/versions.h"

#include "config/build.h"
#include "native/updater.h"

// The application goes on record last: what is cut off here is made up for by the next start.
void dropOldPackages() {
  if (get_apk_record() == app->version) return;
  set_current_version("");
  set_current_res_version("");
  powerDownload->Reset();
  set_apk_record(app->version);
}
