/*
 * Fills a ready-made window once, on construction, with the caller's title and text and the
 * building's picture for its current level.
 */
#include "modules/lingdi/shared/buildinginfo.h"

#include "modules/lingdi/lingdi_m.h"
#include "util/pictures.h"

BuildingInfoWindow::BuildingInfoWindow(Manor building, const std::string& title, const std::string& text)
    : BaseWindow("lingdi", "manor_common_i") {
  SetTitleText(title);
  setDisplayFrame(*get<Sprite>("zipane01.m_commonSprite0"), manorModel->getManorIcon(building));
  get<Label>("zipane01.wenzi01")->setString(text);
}
