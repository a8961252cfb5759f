#pragma once

#include "engine/layer.h"
#include "engine/sprite.h"
#include "ui/number.h"
#include "ui/widgetskin.h"
#include "zarn/format.h"

struct ResourceCountOptions {
  WidgetSkin skin;  // its icon and its font
  float iconScale = 1;
  bool iconIsRight = true;
};

// An amount with the picture of what it counts, placed by its middle.
class ResourceCount : public Layer {
 public:
  static std::shared_ptr<ResourceCount> create(const zarn::Arg& value = 0,
                                               const ResourceCountOptions& options = {}) {
    return std::make_shared<ResourceCount>(value, options);
  }

  ResourceCount(const zarn::Arg& value, const ResourceCountOptions& options);

  void SetText(const zarn::Arg& value);  // a number or any text
  void setString(const zarn::Arg& value) { SetText(value); }
  void SetSkin(const WidgetSkin& skin);  // changes what it names
  void SetFont(const std::string& file);
  void ChangeIcon(const std::string& frame);
  void SetIconDistance(float gap);
  void SetIconIsRight(bool right = true);
  void SetIconScale(float x, float y) { icon_->setScale(x, y); }  // its place stays as wide as ever
  void SetIconVis(bool visible) { icon_->setVisible(visible); }   // the same
  void AddWord(const std::string& word);                          // behind the number
  const std::shared_ptr<Sprite>& GetIcon() const { return icon_; }

 private:
  void place();

  std::shared_ptr<Label> number_;
  std::shared_ptr<Sprite> icon_;
  float gap_ = 0;
  bool iconIsRight_ = true;
};
