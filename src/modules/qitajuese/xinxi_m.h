#pragma once

#include <view.pb.h>

#include <memory>
#include <string>

#include "valueobject/juese_vo.h"
#include "zarn/model.h"

// The profile of the player who was looked up last.
class ViewModel : public BaseModel {
 public:
  // What the reply lacks stays as it was. A hero of an unknown class raises an error and changes nothing.
  void Update(const pb::view::onSearch& reply);

  std::shared_ptr<const Vo_Juese_Class> GetCurrentRole() const { return hero_; }  // with equipment and skills

  void clear() override {}  // a profile stays until the next replaces it

 private:
  std::shared_ptr<Vo_Juese_Class> hero_ = std::make_shared<Vo_Juese_Class>();
  std::string nick_;
};

inline constexpr The<ViewModel> viewModel;
