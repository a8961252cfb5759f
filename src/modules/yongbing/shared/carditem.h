#pragma once

#include "modules/yongbing/yongbing_m.h"
#include "ui/basepane.h"

// A card as lists show it. Each call sets all that it shows, so a list can reuse it for any other card.
class MercenaryItem : public BaseCustomPane {
 public:
  enum class Form {
    picker,   // with the card's stars
    library,  // with a line for the number of like cards
  };

  static std::shared_ptr<MercenaryItem> Create(Form form = Form::picker) {
    return std::make_shared<MercenaryItem>(form);
  }

  explicit MercenaryItem(Form form);

  void Update(int uid);  // an owned card; nothing changes when the model has none
  void ShowKind(int kind);
  void SetCount(int count);  // of the library's form; 0 hides it
  // Of the picker's form: the coins that this card costs in a raid.
  void ShowRaidFee(int uid, bool isPaid);
  void SetSelected(bool selected);

 private:
  void showFace(const Vo_YongbingXin_Class& kind, int power);
};
