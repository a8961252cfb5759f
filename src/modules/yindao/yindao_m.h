#pragma once

#include "data/guide.h"
#include "engine/the.h"
#include "zarn/model.h"

// Where the tutorial stands. The step that the server has recorded is roleModel->GetNodeId().
class GuideModel : public BaseModel {
 public:
  const data::GuideRow* GetCurrentNode() const { return current_; }  // null for none
  void SetCurrentNode(const data::GuideRow* step) { current_ = step; }

  bool GetIsGuide() const { return guiding_; }
  void SetIsGudie(bool guiding) { guiding_ = guiding; }

  void clear() override { current_ = nullptr; }  // the flag stays until the next start

 private:
  const data::GuideRow* current_ = nullptr;
  bool guiding_ = false;
};

inline constexpr The<GuideModel> guideModel;
