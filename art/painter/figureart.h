#pragma once
#include <cairo.h>

#include <functional>
#include <string>

#include "figure.h"
#include "studio.h"

// Draws the figure in a pose, looking right, so that it fills w x h points: all of it, its "bust" or "head".
void portray(cairo_t* c, const Studio& studio, const Figure& figure, const std::string& view,
             const std::string& pose, double w, double h);

// One part alone, its joint at the origin, in points, as the figure's sheet holds it.
void drawPart(cairo_t* c, const Studio& studio, const Figure& figure, const Part& part);

// The box that a drawing fills, found by drawing it without keeping the picture.
cairo_rectangle_t inkOf(const std::function<void(cairo_t*)>& draw);

// How far a pose reaches below the ground, in units of the drawings, not counting what is held or hangs down.
double depthOf(const Figure& figure, const std::string& pose, const Studio& studio);
