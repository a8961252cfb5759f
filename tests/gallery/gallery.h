/*
 * Declares one function per gallery scene, and galleryScenes, which lists them by name. The
 * functions take no arguments and return a newly built scene that is not yet shown; the caller
 * hands it to the director. The director must exist before the call, since scenes are laid out by
 * its size.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/layer.h"

// Scenes that show every kind of node, action and control at work, to be looked at.
std::shared_ptr<Scene> galleryTexts();
std::shared_ptr<Scene> galleryPictures();
std::shared_ptr<Scene> galleryActions();
std::shared_ptr<Scene> galleryScenery();
std::shared_ptr<Scene> galleryControls();
std::shared_ptr<Scene> galleryLists();
std::shared_ptr<Scene> galleryFigures();
std::shared_ptr<Scene> galleryEffects();
std::shared_ptr<Scene> galleryPhysics();
std::shared_ptr<Scene> galleryDuel();

// The same for widgets.
std::shared_ptr<Scene> galleryWindow();
std::shared_ptr<Scene> gallerySmallWindow();
std::shared_ptr<Scene> galleryOlderWindow();
std::shared_ptr<Scene> gallerySideWindow();
std::shared_ptr<Scene> galleryMessages();
std::shared_ptr<Scene> galleryVeil();
std::shared_ptr<Scene> galleryButtons();
std::shared_ptr<Scene> galleryCounters();
std::shared_ptr<Scene> galleryNumbers();
std::shared_ptr<Scene> galleryLabels();
std::shared_ptr<Scene> galleryAids();
std::shared_ptr<Scene> galleryLongQuestion();

// And for the services.
std::shared_ptr<Scene> galleryLoading();
std::shared_ptr<Scene> galleryRewards();
std::shared_ptr<Scene> galleryShows();
std::shared_ptr<Scene> galleryQuestions();

struct GalleryScene {
  std::string name;
  // A plain function pointer, so the functions above fit without a wrapper and a scene is built
  // only when make is called.
  std::shared_ptr<Scene> (*make)();
};
std::vector<GalleryScene> galleryScenes();
