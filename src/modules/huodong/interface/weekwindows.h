#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "modules/huodong/interface/tierpage.h"
#include "ui/tabgroup.h"

struct PaidActivity;

// A window with a page of tiers behind each tab. A page is built at the first choice of its tab, and kept.
class TierWindow : public BaseWindow {
 protected:
  explicit TierWindow(const std::string& layout) : BaseWindow("huodong", layout) {}

  // `build` ends with a call of addPage() or addClaims(), unless the page cannot be had.
  void addTab(const std::string& button, std::function<void()> build);
  void choose(const std::string& button);

  void addPage(const std::string& button, const std::shared_ptr<TierPage>& page);
  void addClaims(const std::string& button, const PaidActivity& activity, const std::vector<bool>& able);

 private:
  struct Tab {
    std::function<void()> build;
    Weak<TierPage> page;
  };

  std::map<std::string, Tab> tabs_;  // by button
  TabGroup buttons_;
};

// The rewards for recharging, spending and staying online. Each tab asks the server for its own status.
class SupremeWeekWindow : public TierWindow {
 public:
  explicit SupremeWeekWindow(const std::string& tab);  // as in WeekActivityShow

 private:
  void askStatus(const std::string& button, const PaidActivity& activity);
};

// The events of a server's first week: single payments, and four rankings that only inform.
class PaymentWeekWindow : public TierWindow {
 public:
  explicit PaymentWeekWindow(const std::vector<bool>& able);  // by position
};
