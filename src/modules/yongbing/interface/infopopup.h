#pragma once

#include "modules/yongbing/yongbing_m.h"
#include "ui/basepane.h"

// A card's face beside two pages: attributes and aptitudes, skills and talents.
class MercenaryInfoPopup : public BaseWindow {
 public:
  enum class Source {
    owned,     // the strongest one has the appraisal button
    drawn,     // a candidate of the tavern
    handbook,  // a kind, which has the first page only
  };

  MercenaryInfoPopup(const MercenaryCard& card, Source source);

 private:
  void fillAttributes(const MercenaryCard& card, const Vo_YongbingXin_Class& vo);
  void fillSkills(const Vo_YongbingXin_Class& vo);
  void fillTalents(const MercenaryCard& card);
  void offerAppraisal();
  void showPage(bool skills);

  const Weak<Node> content_ = get<Node>("zipane01");
};
