/*
 * Fills a window with the strength advice of one chapter: a table names the pane, title,
 * background and source list of each column, and one loop fills them. The constructor hides the
 * links and lowers the columns; a host that wants links shows the public buttons itself and calls
 * makeRoomForLinks once.
 */
#include "modules/zhandou/shared/powerguide.h"

#include "data/chapter.h"
#include "engine/nineslice.h"
#include "proxy/resourceproxy.h"
#include "util/pictures.h"
#include "valueobject/row.h"

namespace {

// The last member picks a list out of the guide row, so one loop can serve all three columns.
constexpr struct {
  const char *pane, *title, *background;
  std::vector<data::FightAdvice> data::FightGuideRow::*advice;
} kColumns[] = {{"tiaojian01", "普通关卡", "ui_checkpoint_znbg.png", &data::FightGuideRow::normal},
                {"tiaojian02", "精英关卡", "ui_checkpoint_znbg2.png", &data::FightGuideRow::elite},
                {"tiaojian03", "魔王关卡", "ui_checkpoint_znbg3.png", &data::FightGuideRow::boss}};

constexpr float kLinksRoom = 24;  // how much lower the columns are without links
constexpr const char* kLinksCaption = "m_commonSprite0";

void fillColumn(Node& column, const std::vector<data::FightAdvice>& advice) {
  std::size_t index = 0;
  for (const char* name : {"tiaoj01", "tiaoj02", "tiaoj03"}) {
    const auto row = column.get<Node>(name);
    // Spare rows are hidden: with two pieces of advice the third row vanishes. A fourth piece
    // would have no row and is not shown.
    row->setVisible(index < advice.size());
    if (index >= advice.size()) continue;
    const auto& [desc, icon] = advice[index++];
    row->get<Label>("wenzi")->setString(say(desc));
    setDisplayFrame(*row->get<Sprite>("m_commonSprite1"), icon);
  }
}

}  // namespace

bool PowerGuide::knows(int key) { return data::fight_guide().find(key) != nullptr; }

PowerGuide::PowerGuide(int key)
    : BaseWindow("zhandou", "checkpoint_zhinan"),
      strongBtn(get<TextButton>("qianghua")),
      stoneBtn(get<TextButton>("baoshi")),
      skillBtn(get<TextButton>("qianghua02")),
      levelBtn(get<TextButton>("tisheng")) {
  resourceProxy->LoadResourceByModule("zhandou");
  get<Label>("biaoti")->setString(say("本章战力指南"));
  for (const auto& link : {strongBtn, stoneBtn, skillBtn, levelBtn}) link->setVisible(false);
  // This is the caption of the window itself; each column has a background of the same name,
  // reached through the column.
  get<Node>(kLinksCaption)->setVisible(false);
  moveColumns(-kLinksRoom);

  const auto guide = rowOf(data::fight_guide(), key, "no power guide %s");
  for (const auto& [pane, title, background, advice] : kColumns) {
    const auto column = get<Node>(pane);
    column->get<Label>("leixing")->setString(say(title));
    setDisplayFrame(*column->get<NineSlice>("m_commonSprite0"), background);
    fillColumn(*column, (*guide).*advice);
  }
}

void PowerGuide::makeRoomForLinks() {
  get<Node>(kLinksCaption)->setVisible(true);
  // Undoes the shift of the constructor. The move is relative, so a second call would lift the
  // columns another 24.
  moveColumns(kLinksRoom);
}

void PowerGuide::moveColumns(float up) {
  for (const auto& column : kColumns) {
    const auto pane = get<Node>(column.pane);
    pane->setPosition(pane->getPosition() + Point{0, up});
  }
}
