#pragma once

#include "engine/node.h"
#include "ui/widgetskin.h"

// Stars in a row. The first has its middle at the row's origin.
class StarShow : public Node {
 public:
  static std::shared_ptr<StarShow> create(int count = 1, const WidgetSkin& skin = {}) {
    return std::make_shared<StarShow>(count, skin);
  }

  StarShow(int count, const WidgetSkin& skin);

  void SetNum(int count);
  void SetInterval(float gap);
  void SetScale(float scale) { setScale(scale); }

 private:
  std::string frame_;
  int count_ = 0;
  float gap_ = 0;
};
