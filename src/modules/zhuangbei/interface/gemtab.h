#pragma once

#include "modules/zhuangbei/interface/zhuangbeipane.h"
#include "util/taplock.h"

// The two holes of the selected piece. An empty one offers the first gem that fits it, a filled one the next
// level of its gem.
class GemTab : public Blacksmith {
 public:
  GemTab();

  void updateGemPane(bool withEffect);

 private:
  void drawPage() override;
  void drawHole(int hole);
  void drawOffer(int hole, const Vo_Baoshi_Class* mounted);
  std::shared_ptr<Node> paneOf(int hole) const;

  int worked_ = 0;         // the hole of the last request
  TapLock tapLock_{1500};  // or until its result
};
