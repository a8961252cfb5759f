#include "modules/yindao/shared/tutordialogue.h"

#include "proxy/uimanager.h"

TutorDialogue::TutorDialogue(const std::string& line) : BaseCustomPane("yindao", "guide_npcduihua") {
  align(*this);
  uiManager->SetRelativeScaleX(*get<NineSlice>("m_commonSprite0"));
  get<Label>("duihua")->setString(line);
}

void TutorDialogue::setPortrait(const std::string& frame) {
  display::setDisplayFrame(*get<Sprite>("m_commonSprite1"), frame);
}
