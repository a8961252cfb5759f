#include "proxy/sheetindex.h"

#include "data/sheets.h"
#include "engine/spriteframes.h"
#include "proxy/resourceproxy.h"
#include "util/paths.h"
#include "zarn/log.h"

SheetIndex::SheetIndex() {
  spriteFrames->onMissing = [this](const std::string& frame) { return SafeFrame(frame); };
}

bool SheetIndex::SafeFrame(const std::string& frame) {
  if (!sheets_.contains(frame)) ParseAllPlist();
  const auto found = sheets_.find(frame);
  if (found == sheets_.end()) {
    vellog("Error: 没有 %s 用 xxxxx.png 替换。", frame);
    return false;
  }
  const std::string& sheet = found->second.front();
  vellog("Warning: %s 在 %s 没有提前加载。", frame, sheet);
  if (found->second.size() > 1) {
    vellog("%s 在以下的plist里都有，请解决冲突：", frame);
    for (const auto& holder : found->second) vellog(holder);
  }
  const ResourceProxy::AtOnce now;
  resourceProxy->LoadPlist(sheet);
  // The sheet counts as loaded, but the picture is missing when another sheet with a picture of that name was
  // removed. Reading the sheet again brings it back.
  if (!spriteFrames->find(frame)) spriteFrames->addSheet(GetFullPlistPath(sheet));
  return true;
}

void SheetIndex::ParsePlist(const std::string& sheet) {
  if (!parsed_.insert(sheet).second) return;
  for (const auto& frame : SpriteFrames::names(GetFullPlistPath(sheet))) sheets_[frame].push_back(sheet);
}

void SheetIndex::ParseAllPlist() {
  for (const auto& module : data::cfg_res()) {
    for (const auto& sheet : module.sheets) ParsePlist(sheet);
  }
}
