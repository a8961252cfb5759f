/*
 * Each of the two functions builds a value object from a table id, takes icon, name and texts from
 * it and opens the shared popup with them. The popup fills its widgets once, in its constructor,
 * and keeps no copy of the content.
 */
#include "modules/yongbing/shared/cardtips.h"

#include "ui/basepane.h"
#include "util/pictures.h"
#include "valueobject/jineng_vo.h"
#include "valueobject/tianfu_vo.h"

namespace {

struct TipContent {
  std::string icon, name, effect, hint;
};

// The two tips are the same, except that a talent also has a power.
class Tip : public BaseWindow {
 public:
  Tip(const std::string& layout, const TipContent& content) : BaseWindow("yongbing", layout) {
    SetClose(false);
    setDisplayFrame(*get<Sprite>("m_commonSprite0"), content.icon);
    get<Label>("mingcheng")->setString(content.name);
    get<Label>("wenzi01")->setString(content.effect);
    get<Label>("wenzi02")->setString(content.hint);
  }
};

}  // namespace

void showMercenarySkill(int skill, int z) {
  const Vo_Jineng_Class vo(skill);
  openWindow<Tip>(z, "role_mercenaryskill_i",
                  TipContent{vo.GetIcon(), say(vo.row->name), vo.GetFullDesc(), say("佣兵技能提示")});
}

void showMercenaryTalent(int talent, int star, int z) {
  const Vo_Tianfu_Class vo(talent);
  const auto tip = openWindow<Tip>(
      z, "role_mercenarytalent_i",
      TipContent{vo.GetIcon(), say(vo.row->talent_name), vo.GetFullDesc(star), say("佣兵天赋提示")});
  // The shared constructor doesn't know this label, so it is filled afterwards. The power comes
  // straight from the table row and, unlike the effect text, doesn't depend on the star.
  tip->get<Label>("zhanli")->setString(std::to_string(vo.row->power));
}
