/*
 * Holds the switched-on functions and the opened groups, and explains a locked function through
 * the table row that lists it.
 */
#include "modules/jiesuo/jiesuo_m.h"

#include <algorithm>

#include "data/copy.h"
#include "data/unlock.h"
#include "zarn/say.h"

// Returns the first row that lists the function, or null if none does.
static const data::FunctionOpenRow* groupOf(int function) {
  for (const auto& group : data::function_open()) {
    if (std::ranges::count(group.func, function)) return &group;
  }
  return nullptr;
}

void FuncModel::SetFuncSwitch(int function, bool on) {
  if (on) {
    switchedOn_.insert(function);
  } else {
    switchedOn_.erase(function);
  }
}

std::vector<int> FuncModel::GetFuncs(int group) const {
  const auto* row = data::function_open().find(group);
  return row ? row->func : std::vector<int>();
}

int FuncModel::GetManorLeve(int function) const {
  const auto* group = groupOf(function);
  return group ? group->manor_level : 0;
}

std::string FuncModel::GetCopyName(int function) const {
  const auto* group = groupOf(function);
  // A function without a group and a group whose copy is not in the table both end in the nameless
  // text.
  const auto* copy = group ? data::copy_config().find(group->finish_copy) : nullptr;
  return copy ? say("通关第%s章%s开放", copy->chapter_id, say(copy->name)) : say("无名");
}

void FuncModel::clear() {
  switchedOn_.clear();
  groups_.clear();
  // Lets the next login switch its groups on.
  firstTime_ = true;
}
