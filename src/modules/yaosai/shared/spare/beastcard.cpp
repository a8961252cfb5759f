/*
 * Builds the large cards of a beast from a pane layout and the figures of a BeastSheet. A kind and
 * a player's own beast share detailCard(): a kind is first turned into BeastDetails with its basic
 * aptitudes, an owned one has its aptitudes rounded. Material kinds get a smaller layout without
 * attributes. The builders return the card centred but unattached, and showBeastCard() puts it on
 * the screen.
 */
#include "modules/yaosai/shared/spare/beastcard.h"

#include <cmath>

#include "formula/share.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "modules/yaosai/spare/beastsheet.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

namespace {

std::shared_ptr<Pane> centred(const std::shared_ptr<Pane>& pane) {
  align(*pane);
  return pane;
}

void showLine(Node& row, const BeastSheet::Line& line) {
  setDisplayFrame(*row.get<Sprite>("m_commonSprite0"), line.icon);
  row.get<Label>("shuxing")->setString(say(line.caption));
  row.get<Label>("shuzhi")->setString(zarn::format("%s", line.value));
}

// With owned false the card describes a kind, so the level is blank and hidden and the experience
// reads 0.
std::shared_ptr<Pane> detailCard(const BeastDetails& beast, bool owned) {
  const BeastSheet sheet(beast);
  resourceProxy->LoadResourceByModule("yaosai");
  const auto card = uiManager->CreatePane("yaosai", "fort_monster_i");
  setDisplayFrame(*card->get<Sprite>("kapai.m_commonSprite1"),
                  IconManager::GetCardBgViaQuality(sheet.kind.quality));
  setDisplayFrame(*card->get<Sprite>("kapai.m_commonSprite0"), IconManager::GetCardBigIcon(beast.id));
  card->get<Label>("kapai.mingzi")->setString(say(sheet.kind.name));
  card->get<Label>("kapai.shuoming")->setString(say(sheet.kind.desc));
  card->get<Label>("zhanli")->setString(std::to_string(beast.power));
  card->get<Label>("wenzi")->setString(say("(作为升级材料经验 : %d)", sheet.materialExp));
  // One count runs through both lists: the six attributes take rows 1 to 6, the four aptitudes 7
  // to 10. The zero in the name is fixed, so the last row is "shuxing010".
  int number = 0;
  for (const auto& line : sheet.attributes) showLine(*card->find(zarn::format("shuxing0%d", ++number)), line);
  for (const auto& line : sheet.aptitudes) showLine(*card->find(zarn::format("shuxing0%d", ++number)), line);

  card->get<Label>("jishu")->setString(owned ? std::to_string(beast.level) : "");
  card->find("jishubg")->setVisible(owned);
  card->get<Label>("jinyan.jingyanshuzi")
      ->setString(owned ? zarn::format("%d/%d", beast.exp, sheet.expCap) : "0");
  card->get<LoadingBar>("jinyan.jyloading")->SetPercentage(shareOf(beast.exp, sheet.expCap));
  return centred(card);
}

}  // namespace

std::shared_ptr<Node> Class_Card_Normal(int kind, int level) {
  return detailCard(BeastSheet::ofKind(kind, level), false);
}

// Takes a copy, since the aptitudes are cut to two decimals: 1.139 becomes 1.13. This comes before
// the sheet is made, so the attributes multiplied from them agree with the aptitudes shown. The
// power stays as given.
std::shared_ptr<Node> Class_Card_User(BeastDetails beast) {
  constexpr double kSlack = 1e-9;  // 1.13 times 100 is a little less than 113
  for (double* aptitude :
       {&beast.hp_aptitude, &beast.attack_aptitude, &beast.defence_aptitude, &beast.resist_aptitude})
    *aptitude = std::floor(*aptitude * 100 + kSlack) / 100;
  return detailCard(beast, true);
}

std::shared_ptr<Node> Class_Card_Gray(int kind) {
  // The sheet outlives the temporary details, as it keeps computed values and a reference to the
  // kind's row in the data.
  const BeastSheet sheet(BeastSheet::ofKind(kind));
  const auto card = uiManager->CreatePane("yaosai", "fort_card_4");
  setDisplayFrame(*card->get<Sprite>("m_commonSprite0"), IconManager::GetCardBigIcon(kind));
  card->get<Label>("strokelabel1")->setString(say(sheet.kind.name));
  card->get<Label>("label1")->setString(say(sheet.kind.desc));
  card->get<Label>("exp")->setString(say("升级材料经验", sheet.materialExp));
  return centred(card);
}

std::shared_ptr<Node> fort_monster_info(int kind) {
  // The full card needs the kind's row, so a missing kind has to be caught here and gets a bare
  // pane with its name emptied.
  if (data::defense_beast_base_info().find(kind)) return Class_Card_Normal(kind, 1);
  const auto card = uiManager->CreatePane("yaosai", "fort_monster_i");
  card->get<Label>("kapai.mingzi")->setString("");
  card->find("jishu")->setVisible(false);
  return centred(card);
}

void showBeastCard(const std::shared_ptr<Node>& card) { showUntilTap(card, {.veil = COLOR_OPACTITY_DARK.a}); }
