#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/layer.h"

// Scenes that show every kind of node and action at work, to be looked at.
std::shared_ptr<Scene> galleryTexts();
std::shared_ptr<Scene> galleryPictures();
std::shared_ptr<Scene> galleryActions();
std::shared_ptr<Scene> galleryScenery();

struct GalleryScene {
  std::string name;
  std::shared_ptr<Scene> (*make)();
};
std::vector<GalleryScene> galleryScenes();
