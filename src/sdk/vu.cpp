/*
 * Logs in at the store through the phone and has the center server confirm the account before
 * callPlatform hears of it.
 */
#include "engine/weak.h"
#include "isolated/callplatform.h"
#include "isolated/phone.h"
#include "sdk/adapters.h"
#include "sdk/storelogin.h"

static void finishLogin(const std::string& text) {
  const auto login = StoreLogin::read(text, StoreLogin::lettersAndDigits);
  if (!login) return;
  const StoreUser user{login->account, app->sdk_platform};
  // After a refusal the player begins the login again.
  verifyStoreLogin({{"act", "authVU"}, {"uid", login->account}, {"session", login->session}},
                   "CCenterServer.OnAuthVU", [user](bool accepted, int) {
                     // Captures only the user, so the verdict doesn't depend on the adapter still
                     // being there.
                     if (accepted) callPlatform->loginAccepted(user);
                   });
}

void VuStore::CallSdkLogin() {
  callPlatform->IsThirdPlatform = true;
  // Set before the call below, so that the login's result finds its receiver.
  phone->VuLoginComplete = finishLogin;
  phone->callStaticMethod("BvlKorrin", "vu_login");
}
