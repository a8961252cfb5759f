#pragma once

#include "engine/bar.h"
#include "ui/widgetskin.h"

struct LoadingBarOptions {
  WidgetSkin skin;
  float width = 513, height = 48;
  Point place;  // of the bars in the whole
};

// A bar that fills, placed by its middle. Its skin may stack several pictures, so that it shows several
// values; they are counted from 1, the lowest first.
class LoadingBar : public Bar {
 public:
  static std::shared_ptr<LoadingBar> create(const LoadingBarOptions& options = {}) {
    return std::make_shared<LoadingBar>(options);
  }

  explicit LoadingBar(const LoadingBarOptions& options);

  void SetPercentage(double fraction = 1);  // of all, from 0 to 1
  void SetPercentage(double fraction, int index);
  void SetSize(float width, float height);  // of the ground and of full bars
  void SetBarSize(float width, float height) { setFullSize({width, height}); }
  void SetSizeByBackground(float width, float height);
  void SetIndentRight() { setIndentRight(); }  // the right ends stay where they are
  void SetPositionByProgress(float x, float y);
  void SetPositionByProgress(float x, float y, int index);

 private:
  std::shared_ptr<Node> ground_;  // if there is one
  int count_ = 0;
};

// A single picture of which a share shows, without being squeezed. It grows from its anchor.
class FillingBar : public ProgressSprite {
 public:
  // Null when the picture is missing.
  static std::shared_ptr<FillingBar> create(const WidgetSkin& skin = {}, Point anchor = {0, 0.5F});

  void SetScale(float x = 1, float y = 1) { setFraction(x, y); }
  void SetAnchorPoint(float x, float y);
  void SetSize(float width, float height);
};
