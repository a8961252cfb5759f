/*
 * Looks the code up in the error table; without a row, a general message shows the number.
 */
#include "util/statustext.h"

#include "data/texts.h"
#include "util/descmanager.h"
#include "zarn/say.h"

std::string statusText(int code) {
  const data::ErrorRow* row = data::error_info().find(code);
  return row ? sayFromTable(row->chiness) : say("操作失败（%d）", code);
}
