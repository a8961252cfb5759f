#pragma once
#include <string>
#include <vector>

#include "look.h"

// A page of the world map while it is planned: its road, its waters, and what will stand on it.
struct Chart {
  struct Place {
    double x = 0, y = 0;
  };
  struct Stroke {  // of a round brush
    std::vector<Place> line;
    double radius = 0;

    double distance(Place place) const;  // distance to its edge; below 0 inside
  };
  struct Thing {
    Place foot;
    double wide = 0, high = 0;
    std::string look;
    bool flat = false;  // lies on the ground, and casts no shadow
  };

  // How far a place lies inland; below 0 in the water.
  double inland(Place place) const;
  // From -1 to 1. It changes smoothly over `scale` points.
  double noise(Place place, double scale) const;

  unsigned seed = 0;
  double rough = 0;  // points by which the coast is uneven
  Stroke road;
  std::vector<Place> stops;
  std::vector<Stroke> land, water;
  std::vector<Thing> things;
};

void paintTerrain(Easel& e, const Step& step);
