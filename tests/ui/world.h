#pragma once

#include <unistd.h>

#include <nlohmann/json.hpp>

#include "../engine/world.h"
#include "data/tables.h"
#include "engine/nineslice.h"
#include "enginewrap/userdefault.h"
#include "ui/asks.h"
#include "ui/number.h"
#include "util/sound.h"
#include "zarn/say.h"

// The player's settings, as long as the test runs.
struct PassingSettings {
  ~PassingSettings() { std::filesystem::remove(file); }

  const std::filesystem::path file =
      std::filesystem::temp_directory_path() / ("settings-" + std::to_string(getpid()));
};

// The strip along the lower edge of windows.
inline std::shared_ptr<Node> resourceStrip() {
  auto strip = Layer::create({790.6F, 46});
  const auto add = [](Node& parent, const std::shared_ptr<Node>& node, Point place, const std::string& name) {
    node->setPosition(place);
    node->setName(name);
    parent.addChild(node);
  };
  add(*strip, NineSlice::create("ui_bg_decoration.png", {790.6F, 46}), {395.3F, 23}, "m_commonSprite0");
  int place = 0;
  for (const float x : {52.5F, 193.5F, 475.5F, 334.5F, 614.5F}) {
    const auto slot = Layer::create({133, 33});
    add(*slot, Sprite::create("ui_ziyuan_bg.png"), {66.5F, 13.5F}, "m_commonSprite0");
    add(*slot, Sprite::create("ui_main_up_resources_icon03.png"), {15, 16.5F}, "m_commonSprite1");
    add(*slot, ui_label("territory"), {31.95F, 5.2F}, "shuzi");
    add(*strip, slot, {x, 9.5F}, "subpane" + std::to_string(++place));
  }
  return strip;
}

// What widgets stand on: the engine, the tables and texts that ship, and a game that answers their questions.
// Each sheet loads when one of its pictures is asked for.
struct UiWorld : World {
  explicit UiWorld(int width = 800, int height = 480) : World(width, height) {
    owner.make<data::Tables>();
    owner.make<zarn::I18n>().load("zh");
    const auto& settings = owner.make<PassingSettings>();
    owner.make<UserDefault>(settings.file);
    owner.make<Audio>(Audio::Output::none);
    owner.make<Sound>();
    owner.make<Asks>();
    asks->createPane = [](const auto&, const auto&) { return resourceStrip(); };
    asks->resource = [this](Resource kind) { return stock[kind]; };
    const auto index = nlohmann::json::parse(files->read("resource/frames.json").value_or("{}"));
    spriteFrames->onMissing = [index](const std::string& frame) {
      const auto sheet = index.find(frame);
      if (sheet == index.end()) return false;
      spriteFrames->addSheet("resource/" + sheet->get<std::string>());
      return true;
    };
  }

  std::map<Resource, int> stock;  // what the player has
};
