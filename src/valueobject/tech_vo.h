#pragma once

#include <optional>
#include <string>

#include "data/territory.h"
#include "valueobject/jobtimer.h"
#include "valueobject/row.h"

namespace pb {
class Tech;
}

// A tech that the player researches in an institute of the territory.
struct InstituteTech {
  int id = 0, level = 0;
  JobTimer remain;  // of the research that runs

  void Update(const pb::Tech& message);

  std::optional<data::TechCost> GetNextCost() const;  // none at the highest level
  double GetEffect(int at_level) const;               // as its description tells it
  std::string GetFinalDesc() const;

  Row<data::TechRow> row;

 protected:
  explicit InstituteTech(const char* institute) : institute_(institute) {}

 private:
  const char* institute_;  // its row of manor_base
};

struct Vo_Lueduo_Class : InstituteTech {
  Vo_Lueduo_Class() : InstituteTech("plunder_institute") {}
};

struct Vo_Xueyuan_Class : InstituteTech {
  Vo_Xueyuan_Class() : InstituteTech("military_institute") {}

  std::string GetIcon() const;
};
