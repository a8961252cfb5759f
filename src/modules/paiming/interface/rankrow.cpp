/*
 * Fills the cells of the ranking table and writes the value that a ranking is about. fillRankRow()
 * sets the place, then the mercenary or the player, and ends with showRankValue(), which the
 * window's header also uses for the player's own value. Parts that a kind does not use are hidden
 * or emptied on each call, so an item can be filled again with a different row.
 */
#include "modules/paiming/interface/rankrow.h"

#include "config/color.h"
#include "data/mercenary.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/qualitymgr.h"

namespace {

constexpr float kHead = 60;
constexpr std::array kMedals{"ui_shice_diyiming.png", "ui_shice_dierming.png", "ui_shice_disanming.png"};

// Needs a ranking of at least 1, as RankPage::number() gives it. Place 2 gets the background
// ui_shice_paihang02.png and the second medal; place 7 gets the background with 04 and the number
// 7 as text.
void showPlace(Node& item, int ranking) {
  const bool hasMedal = ranking <= std::ssize(kMedals);
  setSpriteFrame(*item.get<Sprite>("di"), zarn::format("ui_shice_paihang%02d.png", hasMedal ? ranking : 4));
  item.get<Label>("labelatlas2")->setString(hasMedal ? "" : std::to_string(ranking));
  item.get<Node>("m_commonSprite1")->setVisible(hasMedal);
  if (hasMedal) setDisplayFrame(*item.get<Sprite>("m_commonSprite1"), kMedals[ranking - 1]);
}

void showName(Label& label, const std::string& text, const RankRow& row) {
  label.setString(text);
  label.setColor(row.nick == roleModel->GetCurrentRole().nick ? config_color_orange1 : COLOR_WHITE);
}

void showPlayer(Node& content, const RankRow& row) {
  showName(*content.get<Label>("strokelabel4"), say("Lv.%d %s", row.level, row.nick), row);
  showIcon(*content.get<Sprite>("m_commonSprite5"), IconManager::GetHeroIcon(row.figure), kHead);
}

void showMercenary(Node& content, const RankRow& row, const std::string& kindName) {
  // For mercenaries tieBreak holds the quality, which decides the colour of the name and the frame
  // around the icon.
  const int quality = row.tieBreak;
  content.get<Label>("strokelabel2")->setString(say(kindName));
  content.get<Label>("strokelabel2")->setColor(qualitymgr::qualityToColor(quality));
  showName(*content.get<Label>("strokelabel3"), say("拥有者 : %s", row.nick), row);
  showIcon(*content.get<Sprite>("m_commonSprite5"), IconManager::GetMercenaryIcon(row.figure), kHead);
  setSpriteFrame(*content.get<Sprite>("effect"), IconManager::GetQualityImg(quality));
}

}  // namespace

void fillRankRow(Node& item, RankKind kind, const RankRow& row) {
  showPlace(item, row.ranking);
  const bool isMercenary = kind == RankKind::mercenary;
  // Looked up for mercenaries only, since for other kinds figure is a hero's class and could match
  // an unrelated row.
  const auto* mercenary = isMercenary ? data::mercenary_all_base().find(row.figure) : nullptr;
  const auto content = item.get<Node>("neirong");
  // A mercenary that the table does not know keeps its place in the list, but its content is
  // hidden.
  content->setVisible(!isMercenary || mercenary);
  for (const char* name : {"strokelabel2", "strokelabel3", "effect"})
    content->get<Node>(name)->setVisible(isMercenary);
  content->get<Node>("strokelabel4")->setVisible(!isMercenary);
  if (mercenary) showMercenary(*content, row, mercenary->name);
  if (!isMercenary) showPlayer(*content, row);
  showRankValue({.icon = *content->get<Sprite>("m_commonSprite3"),
                 .number = *content->get<Label>("labelatlas1"),
                 .text = *content->get<Label>("strokelabel5")},
                kind, row.value);
}

void showRankValue(const RankValuePlaces& places, RankKind kind, int value) {
  // A defence value of 12 reads "成功防御12次" with the number and icon cleared away; the other kinds
  // leave the text empty instead.
  const bool inWords = kind == RankKind::defence;
  places.text.setString(inWords ? say("成功防御%d次", value) : "");
  places.number.setString(inWords ? "" : std::to_string(value));
  places.icon.setVisible(!inWords);
  setSpriteFrame(places.icon, kind == RankKind::plunder ? "ui_shice_icon5.png" : "ui_shice_icon1.png");
}
