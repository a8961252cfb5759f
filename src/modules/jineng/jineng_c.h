#pragma once

#include "modules/jineng/events.h"
#include "proxy/guide.h"

class TrainingCamp;

// Opens the training camp and sends the trainings that the player can pay for.
class SkillController : public GuidedController {
 public:
  SkillController();

 private:
  void open(const SkillShow& show);
  void train(const SkillUpgrade& asked);
  void closed(const SkillShow& show);
  void answerProbes();

  Weak<TrainingCamp> camp_;
};
