#pragma once

#include <functional>

#include "ui/basepane.h"
#include "valueobject/juese_vo.h"

// The character screen: a hero with what he wears, as he was when it opened.
class CharacterScreen : public BaseWindow {
 public:
  explicit CharacterScreen(Vo_Juese_Class hero);

  // Shows a way to another screen, grey while it is not open yet.
  void offer(const char* button, bool isOpen, std::function<void()> action);
  void Dismiss();  // with its attribute window, silently

 private:
  void showEquipment();
  void ShowMsg();

  const Vo_Juese_Class hero_;
  Weak<LiteFrame> attributes_;
};
