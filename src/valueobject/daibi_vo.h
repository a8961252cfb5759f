#pragma once

#include <string_view>

#include "data/token.h"
#include "valueobject/row.h"

// A currency, by its id or by the word that costs and rewards use: Vo_Daibi_Class("gold").
struct Vo_Daibi_Class {
  int id = 0;

  explicit Vo_Daibi_Class(int id);
  explicit Vo_Daibi_Class(std::string_view type);

  Row<data::TokenRow> row;
};
