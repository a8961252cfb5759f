#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

// Places and sizes are in points of the design screen, 480 high, origin at the bottom left, y upwards.

struct Point {
  float x = 0, y = 0;

  friend constexpr Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Point operator*(Point a, float k) { return {a.x * k, a.y * k}; }
  friend constexpr bool operator==(Point, Point) = default;
  float length() const { return std::hypot(x, y); }
};

struct Size {
  float width = 0, height = 0;

  friend constexpr bool operator==(Size, Size) = default;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr float right() const { return x + width; }
  constexpr float top() const { return y + height; }
  constexpr Point center() const { return {x + width / 2, y + height / 2}; }
  constexpr Size size() const { return {width, height}; }
  constexpr bool contains(Point p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
  constexpr bool meets(const Rect& r) const {
    const Rect both = common(*this, r);
    return both.width > 0 && both.height > 0;
  }
  friend constexpr bool operator==(const Rect&, const Rect&) = default;

  // What both cover; without any size when they don't meet.
  friend constexpr Rect common(const Rect& p, const Rect& q) {
    const float x = std::max(p.x, q.x), y = std::max(p.y, q.y);
    return {x, y, std::max(0.0F, std::min(p.right(), q.right()) - x),
            std::max(0.0F, std::min(p.top(), q.top()) - y)};
  }

  // The smallest that holds both.
  friend constexpr Rect enclosing(const Rect& p, const Rect& q) {
    const float x = std::min(p.x, q.x), y = std::min(p.y, q.y);
    return {x, y, std::max(p.right(), q.right()) - x, std::max(p.top(), q.top()) - y};
  }
};

struct Color {
  std::uint8_t r = 255, g = 255, b = 255, a = 255;

  friend constexpr bool operator==(Color, Color) = default;
};

// Whole number nearest to `value`, halves upwards for negative numbers too.
inline double roundHalfUp(double value) { return std::floor(value + 0.5); }

// Turns points of a node's own space into those of the space around it: x' = a x + c y + tx, y' = b x + d y +
// ty.
struct Transform {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  constexpr Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

  // Lays `from` over `to`.
  static constexpr Transform between(const Rect& from, const Rect& to) {
    const float x = to.width / from.width, y = to.height / from.height;
    return {x, 0, 0, y, to.x - from.x * x, to.y - from.y * y};
  }

  // First `inner`, then `outer`.
  friend constexpr Transform operator*(const Transform& outer, const Transform& inner) {
    return {outer.a * inner.a + outer.c * inner.b,
            outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d,
            outer.b * inner.c + outer.d * inner.d,
            outer.a * inner.tx + outer.c * inner.ty + outer.tx,
            outer.b * inner.tx + outer.d * inner.ty + outer.ty};
  }

  // The way back; for a transform that squeezes everything into a line, one that leads far outside.
  Transform inverse() const;

  // The smallest upright rectangle around the transformed one.
  Rect bounds(const Rect& r) const;
};
