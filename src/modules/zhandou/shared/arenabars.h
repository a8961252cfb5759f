#pragma once

#include <string>

#include "modules/zhandou/shared/hudparts.h"

// The top of an arena battle: the player's hero on the left and the rival on the right. It places itself.
//
//   addChild(std::make_shared<ArenaBars>(fight.role, fight.enemy), ORDER_OBJECT_UI);
class ArenaBars : public BaseCustomPane {
 public:
  using Hero = std::shared_ptr<const struct Vo_Juese_Class>;

  // The bars follow the two records by themselves. The names are their nicks.
  ArenaBars(Hero left, Hero right);

  void SetNameLeft(int level, const std::string& name);
  void SetNameRight(int level, const std::string& name);

 private:
  struct Side {
    Hero hero;
    HealthBar hp, sp;
  };

  void tick();

  Side left_, right_;
};
