/*
 * Carries out the store's operations through static calls to the phone. Each returns whether the
 * call gave back a value, which says nothing of what the player then does; the outcome of a
 * purchase comes through the callback handed over with it.
 */
#include "config/build.h"
#include "config/store.h"
#include "isolated/phone.h"
#include "sdk/adapters.h"
#include "zarn/format.h"

static std::string link(const char* form) { return zarn::format(form, app->ios_app_id); }

bool IosStore::purchase(const StorePurchase& request) {
  return phone
      ->callStaticMethod("InAppPurchase", "purchase",
                         {{"type", request.item}, {"callback", request.callback}})
      .has_value();
}

bool IosStore::openReviews() {
  const auto version = phone->callStaticMethod("AppUtils", "getSystemVersion");
  // Compares numbers because as text "10.3" would sort before "7". atoi stops at the first dot, so
  // "10.3.1" gives 10 and "6.1.3" gives 6; without a version the older form is used.
  const bool modern = version && std::atoi(version->c_str()) >= 7;
  const char* form = modern ? PLATEFORM_IOS_REVIEWS_IOS7_URL : PLATEFORM_IOS_REVIEWS_URL;
  return phone->callStaticMethod("AppUtils", "openReviews", {link(form)}).has_value();
}

bool IosStore::openSoftware() {
  return phone
      ->callStaticMethod("AppUtils", "openSoftware",
                         {{"version", app->version}, {"url", link(PLATEFORM_IOS_SOFTWARE_URL)}})
      .has_value();
}

bool IosStore::openShop() {
  return phone->callStaticMethod("AppUtils", "openURL", {link(PLATEFORM_IOS_SHOP_URL)}).has_value();
}
