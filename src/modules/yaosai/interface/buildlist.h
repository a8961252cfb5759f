#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <vector>

#include "modules/yaosai/interface/buildcard.h"
#include "modules/yaosai/yaosai_m.h"
#include "ui/customtableview.h"
#include "util/guidecomponent.h"

// A row of building cards to choose from: the catalogue, or the repository with its four tabs.
class BuildListWindow : public BaseWindow {
 public:
  // The window has closed by then.
  using OnSelect = std::function<void(const BuildOffer& offer, int position)>;

  explicit BuildListWindow(OnSelect onSelect);  // the catalogue
  BuildListWindow(OnSelect onSelect, std::vector<StoredBuildings> stored);

  // For the tutorial: that card of the catalogue.
  std::optional<GuideComponentInfo> get_build_spider(int position) const;

 private:
  void reloadList(int tab);
  void list(std::vector<BuildOffer> offers);
  void fill(BuildCard& card, int position);
  void touchBuild(BuildCard& card, int position);

  const OnSelect onSelect_;
  const std::vector<StoredBuildings> stored_;
  const Weak<CustomTableView> table_ = get<CustomTableView>("customtableview1");
  std::vector<BuildOffer> offers_;
  std::set<int> turned_;
  std::map<int, Weak<Node>> cards_;  // by position, as last filled
};
