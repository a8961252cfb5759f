#include "modules/yindao/shared/tutordialogue.h"

#include "engine/nineslice.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

TutorDialogue::TutorDialogue(const std::string& line) : BaseCustomPane("yindao", "guide_npcduihua") {
  align(*this);
  uiManager->SetRelativeScaleX(*get<NineSlice>("m_commonSprite0"));
  get<Label>("duihua")->setString(line);
}

void TutorDialogue::setPortrait(const std::string& frame) {
  setDisplayFrame(*get<Sprite>("m_commonSprite1"), frame);
}
