#pragma once

#include <functional>

#include "ui/basepane.h"
#include "valueobject/juese_vo.h"

// The character screen: a hero with what he wears, as he was when it opened.
class CharacterScreen : public BaseWindow {
 public:
  explicit CharacterScreen(Vo_Juese_Class hero);

  void offer(const char* button, std::function<void()> action);  // shows a way to another screen
  void Dismiss();                                                // with its attribute window, silently

 private:
  void showEquipment();
  void ShowMsg();

  const Vo_Juese_Class hero_;
  Weak<LiteFrame> attributes_;
};
