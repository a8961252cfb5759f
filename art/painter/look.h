#pragma once
#include <set>
#include <string>
#include <vector>

#include "studio.h"

struct Chart;
struct Step;

// One frame while it is painted: a transparent picture, w x h points with the origin at the upper left.
class Easel {
 public:
  Easel(const Studio& studio, std::string name, double width, double height, int density);
  ~Easel();
  Easel(const Easel&) = delete;
  Easel& operator=(const Easel&) = delete;

  // Paints a look: steps with a + between them. A step is a named look of the tables, a drawing, or one of
  // the painter's own steps, then its arguments; key=value arguments may stand anywhere. Any step takes
  //   in=X,Y,W,H   this part of the frame is its frame
  //   alpha=A      its opacity, from 0 to 1
  //   haze=COLOUR  it looks far away, behind mist of this colour
  void paint(const std::string& look);

  Colour colour(std::string_view ink) const { return studio.palette.get(ink); }
  // The point that at=X,Y names in parts of the frame; its middle when nothing is said.
  std::pair<double, double> place(const Step& step) const;
  void setInk(std::string_view ink) const;

  const Studio& studio;
  const std::string name;
  double w, h;
  cairo_surface_t* surface;
  cairo_t* c;
  unsigned seed;                 // from the name, so that chance paints the same picture every time
  std::shared_ptr<Chart> chart;  // of a page of the world map

 private:
  void run(const Step& step);
};

// The arguments of a step.
struct Step {
  explicit Step(const std::string& text);
  std::string at(size_t i, std::string fallback = "") const;
  double number(size_t i, double fallback) const;
  std::string option(const std::string& key, std::string fallback = "") const;
  double option(const std::string& key, double fallback) const;
  bool has(const std::string& key) const;

  // What nothing has read yet, from that argument on, as a step of its own.
  std::string rest(size_t first) const;

  // After the step has been done: throws when it has a word that nothing has read, such as "siez=0.3".
  void finish() const;

  std::string verb;
  std::vector<std::string> arguments;
  std::map<std::string, std::string, std::less<>> options;

 private:
  mutable size_t read_ = 0;  // arguments
  mutable std::set<std::string, std::less<>> readOptions_;
};

// Throws when two of the looks, drawings and steps have the same name, because only one of them could be
// used.
void checkNames(const Studio& studio);

using Steps = std::map<std::string, void (*)(Easel&, const Step&), std::less<>>;
extern const Steps basicSteps, scenerySteps, effectSteps, chartSteps;
