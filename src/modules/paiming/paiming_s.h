#pragma once

#include "engine/the.h"
#include "message/service.h"

// The "rank" namespace. Every request asks for the first page; a section is the players of one castle level.
class RankService : public BaseService {
 public:
  RankService();

  void GetPotencySection();
  void GetPotencyWhole();
  void GetPlunderSection();
  void GetPlunderWhole();
  void GetDefenceSection();
  void GetMercenaryRank();
  void GetBeastWhole();
};

inline constexpr The<RankService> rankService;
