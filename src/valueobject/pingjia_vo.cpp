/*
 * Ties an awakening grade to its row and throws without one.
 */
#include "valueobject/pingjia_vo.h"

Vo_Pingjia_Class::Vo_Pingjia_Class(int id)
    : id(id), row(rowOf(data::giant_cond(), id, "id %s not found in condvo")) {}
