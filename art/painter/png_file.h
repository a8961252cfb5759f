#pragma once
#include <cairo.h>

#include <filesystem>

// Writes the picture as a PNG that tells the game its density: its number of pixels per point.
void writePng(cairo_surface_t* picture, int density, const std::filesystem::path& file);
