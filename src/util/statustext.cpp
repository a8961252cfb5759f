#include "util/statustext.h"

#include "data/texts.h"
#include "zarn/say.h"

std::string statusText(int code) {
  const data::ErrorRow* row = data::error_info().find(code);
  return row ? say(row->chiness) : say("操作失败（%d）", code);
}
