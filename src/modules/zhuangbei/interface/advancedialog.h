#pragma once

#include <functional>

#include "ui/basepane.h"

struct Vo_Zhuangbei_Class;

// Compares a worn piece with what it would be after an advance. `confirm` gets the price in coins.
class AdvanceDialog : public BaseWindow {
 public:
  AdvanceDialog(const Vo_Zhuangbei_Class& worn, const Vo_Zhuangbei_Class& after,
                const std::function<void(int cost)>& confirm);

 private:
  void compareAttributes(const Vo_Zhuangbei_Class& worn, const Vo_Zhuangbei_Class& after);
};

// The four qualities of a piece, for one that cannot be used yet.
class AdvanceRoute : public BaseWindow {
 public:
  explicit AdvanceRoute(const Vo_Zhuangbei_Class& piece);
};
