#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/layer.h"
#include "engine/menu.h"
#include "native/physics.h"

// What the gallery's scenes have in common.

// A scene with a dark ground and a title. The sheets that the gallery shows are loaded.
std::shared_ptr<Scene> galleryStage(const std::string& title);

// Adds a node with a caption below it.
void exhibit(Node& scene, const std::shared_ptr<Node>& node, Point place, const std::string& caption,
             float below = 40);

// A panel, with a text when there is one, and a button.
std::shared_ptr<Node> galleryPanel(const std::string& frame, Size size, const std::string& text = {});
std::shared_ptr<MenuItem> galleryButton(const std::string& text, Size size,
                                        std::function<void()> tapped = nullptr);

// Ground for figures to stand on: lines of points as the physics world takes them. Skeletons load when asked
// for.
std::shared_ptr<PowerBoxWorld> galleryGround(Scene& scene, const std::vector<std::string>& outlines);
