#pragma once

#include <vector>

#include "engine/sprite.h"

// A picture of which only a share shows, the rest cut off: a bar that fills, placed by its lower left corner.
class ProgressSprite : public Sprite {
 public:
  static std::shared_ptr<ProgressSprite> create(const std::string& frame);

  // Shares of the width and of the height, from 0 to 1.
  void setFraction(float x, float y = 1);
  // Where the share that shows begins: {0, 0} at the lower left, {1, 0} fills from the right.
  void setStart(Point start) { start_ = start; }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  Point start_;
  float x_ = 1, y_ = 1;
};

// Pictures over each other, each squeezed to a share of its full width: several values in one bar.
class Bar : public Node {
 public:
  static std::shared_ptr<Bar> create(Size size);

  // Later ones lie above. False when the frame is missing.
  bool addPicture(const std::string& frame, Point place = {});

  void setFraction(float fraction = 1);  // of every picture
  void setFraction(float fraction, std::size_t index);
  void setFullSize(Size size);  // of every picture at 1; at first its own
  void setFullPosition(Point place, std::size_t index);
  void setIndentRight();  // from now on the right ends stay, not the left ones

 private:
  struct Part {
    std::shared_ptr<Sprite> sprite;
    Point place;
    Size full;
    float fraction = 1;
  };
  void fit(const Part& part) const;

  std::vector<Part> parts_;
  bool indentRight_ = false;
};
