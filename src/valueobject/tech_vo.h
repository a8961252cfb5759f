#pragma once

#include <optional>
#include <string>

#include "common.pb.h"
#include "data/territory.h"
#include "valueobject/row.h"

// A tech that the player researches in an institute of the territory.
struct InstituteTech {
  int id = 0, level = 0;
  int remain = 0;  // seconds of the research that runs

  void Update(const pb::Tech& message);

  std::optional<data::TechCost> GetNextCost() const;  // none at the highest level
  double GetEffect() const;                           // as its description tells it
  std::string GetFinalDesc() const;

  Row<data::TechRow> row;
};

struct Vo_Lueduo_Class : InstituteTech {};  // of the plunder institute

struct Vo_Xueyuan_Class : InstituteTech {  // of the military institute
  std::string GetIcon() const;
};
