#include "proxy/sheetindex.h"

#include <set>
#include <utility>

#include "data/sheets.h"
#include "engine/spriteframes.h"
#include "proxy/resourceproxy.h"
#include "zarn/log.h"

SheetIndex::SheetIndex() {
  spriteFrames->onMissing = [this](const std::string& frame) { return SafeFrame(frame); };
}

bool SheetIndex::SafeFrame(const std::string& frame) {
  ParseAllPlist();
  const auto found = sheets_.find(frame);
  if (found == sheets_.end()) {
    vellog("Error: 没有 %s", frame);
    return false;
  }
  const std::string& sheet = found->second;
  vellog("Warning: %s 在 %s 没有提前加载。", frame, sheet);
  const ResourceProxy::AtOnce now;
  resourceProxy->LoadPlist(sheet);
  // Another sheet had a picture of that name and took it along when it went.
  if (!spriteFrames->find(frame)) spriteFrames->addSheet("resource/" + sheet);
  return true;
}

void SheetIndex::ParseAllPlist() {
  if (std::exchange(parsed_, true)) return;
  std::set<std::string> known;
  for (const auto& module : data::cfg_res()) {
    for (const auto& sheet : module.sheets) {
      if (!known.insert(sheet).second) continue;
      for (const auto& frame : SpriteFrames::names("resource/" + sheet)) {
        const auto [first, isNew] = sheets_.emplace(frame, sheet);
        if (!isNew) vellog("%s is in %s and in %s", frame, first->second, sheet);
      }
    }
  }
}
