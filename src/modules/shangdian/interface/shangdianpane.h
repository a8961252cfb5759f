#pragma once

#include <functional>
#include <string>

#include "modules/shangdian/interface/shoppage.h"

// The shop's main layer, and the one page that is open in its place. It hides only while a page is there, so
// a page that fails to open leaves it in sight.
class ShopPane : public BaseWindow {
 public:
  ShopPane();

  void changeOtherView(const std::string& item);  // an unknown name changes nothing
  void refreshOnce();
  void ClearUp();  // removes the page and itself, and tells nobody

  const Weak<ShopPage>& page() const { return page_; }

 private:
  void showPage(const Weak<ShopPage>& page);

  Weak<ShopPage> page_;
};
