#pragma once

#include <set>
#include <string_view>
#include <vector>

#include "zarn/model.h"

// The red dots that the server has lit. Their ids and names are the rows of redpoint().
//
//   dot->setVisible(redpointModel->IsReddenByName("mail"));
class RedpointModel : public BaseModel {
 public:
  bool IsReddenByName(std::string_view name) const;

  void InitRedList(const std::vector<int>& ids) { lit_ = {ids.begin(), ids.end()}; }
  void UpdateRedById(int id, bool lit);
  void UpdateRedByName(std::string_view name, bool lit);  // nothing for a name that the table lacks
  void clear() override { lit_.clear(); }

 private:
  std::set<int> lit_;
};

inline constexpr The<RedpointModel> redpointModel;
