/*
 * Remembers which copy and which part of it is being played, and looks up the guide's words. The
 * controller sets both on entering a part and asks here whether another one follows.
 */
#pragma once

#include <optional>
#include <string>

#include "data/guide.h"
#include "engine/the.h"
#include "valueobject/fuben_vo.h"
#include "zarn/model.h"
#include "zarn/say.h"

// Which part of the first battle is being played.
class NewbieModel : public BaseModel {
 public:
  static std::string GetNewbieWord(const std::string& key) {
    const data::GuideWordRow* word = data::guidewords().find(key);
    // An unknown key is shown as it is.
    return word ? say(word->text) : key;
  }

  void SetCurrentCopy(const std::optional<Vo_Fuben_Class>& copy, int sub) {
    copy_ = copy;
    sub_ = sub;
  }
  const std::optional<Vo_Fuben_Class>& GetCurrentCopy() const { return copy_; }
  int GetNextCopySubId() const { return sub_ + 1; }
  // With three parts, part 2 still leads on and part 3 is the last. Without a copy the answer is
  // false.
  bool HasFinishedAllSubCopy() const { return copy_ && copy_->GetSubTotal() == sub_; }

  void clear() override { SetCurrentCopy({}, 0); }

 private:
  std::optional<Vo_Fuben_Class> copy_;
  int sub_ = 0;
};

inline constexpr The<NewbieModel> newbieModel;
