/*
 * Finds a currency's table row by its id; a type word is first turned into an id, 0 when unknown.
 */
#include "valueobject/daibi_vo.h"

static int idOf(std::string_view type) {
  const data::TokenRow* row = data::token_of_type(type);
  return row ? row->id : 0;
}

Vo_Daibi_Class::Vo_Daibi_Class(int id)
    : id(id), row(rowOf(data::token_base(), id, "invalid token id : %s")) {}
Vo_Daibi_Class::Vo_Daibi_Class(std::string_view type) : Vo_Daibi_Class(idOf(type)) {}
