#pragma once

#include <set>
#include <string>
#include <utility>
#include <vector>

#include "zarn/model.h"

// Which functions of the game the player may use. The server opens them in groups, the rows of
// function_open(); screens read the switch of one function.
//
//   sweep->setEnabled(funcModel->GetFuncSwitch(kSweepFunction));
class FuncModel : public BaseModel {
 public:
  bool GetFuncSwitch(int function) const { return switchedOn_.contains(function); }
  void SetFuncSwitch(int function, bool on = true);

  std::vector<int> GetFuncs(int group) const;  // none for a group that the table lacks

  // Why a function is still locked.
  int GetManorLeve(int function) const;         // the castle level that opens it, or 0
  std::string GetCopyName(int function) const;  // a sentence that names the copy

  // The groups opened so far, in the order of their arrival.
  const std::vector<int>& GetFuncLists() const { return groups_; }
  void SetFuncLists(std::vector<int> groups) { groups_ = std::move(groups); }
  void InsertFunc(int group) { groups_.push_back(group); }

  // True until the groups that were open at the login have been switched on.
  bool GetIsFirstTime() const { return firstTime_; }
  void SetIsFirstTime(bool first) { firstTime_ = first; }

  void clear() override;

 private:
  std::set<int> switchedOn_;
  std::vector<int> groups_;
  bool firstTime_ = true;
};

inline constexpr The<FuncModel> funcModel;
