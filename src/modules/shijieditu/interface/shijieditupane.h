#pragma once

#include <functional>
#include <map>

#include "modules/shijieditu/interface/copyicons.h"
#include "modules/shijieditu/interface/mapscroller.h"
#include "modules/shijieditu/interface/mapshows.h"
#include "util/guidecomponent.h"
#include "zarn/subject.h"

class RandomCopyButton;

// The world map: a page for each chapter with its copies and its star box, and the controls that stay in
// place above them. It reports EVENT_CLICK, EVENT_EXPLORE_FIGHT_ENTER and the events of its own feature.
class WorldmapScreen : public Layer, public subject {
 public:
  explicit WorldmapScreen(int newest);  // the normal copy after the last one won

  void PlayNewOpen();
  void DeleteAni();
  void ShowRewardStarEffect();  // a star flies to the box if the last battle won any
  void CreateTaskCopy(int copy);

  void refreshStarBoxes();
  void askForExplorations();
  void refreshReward() { icons_->refreshCooldown(); }

  // For the tutorial.
  std::optional<GuideComponentInfo> locateCopy(int copy) const;
  std::shared_ptr<Node> starBox(int chapter) const;  // null until its page is built
  std::shared_ptr<Node> getSwitchCopyBtn() const;

 private:
  void listenToScroller();
  void addControls();
  void buildPagesInView();
  void buildPage(int page);
  void refreshStarBox(int chapter);
  void turnTo(int page);
  void showArrows(int lastPage);
  void switchView();
  void applyView();
  void tapCopy(int copy);

  const int newest_;
  const std::shared_ptr<MapScroller> scroller_;
  const std::shared_ptr<CopyIcons> icons_;
  std::map<int, std::shared_ptr<Node>> starBoxes_;  // of the pages that are built
  Weak<RandomCopyButton> explore_;
  Weak<Sprite> pressed_;
  Weak<UnlockShow> unlock_;
};
