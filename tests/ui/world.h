#pragma once

#include <nlohmann/json.hpp>

#include "../engine/world.h"
#include "../support/temporaryfolder.h"
#include "data/tables.h"
#include "enginewrap/device.h"
#include "enginewrap/userdefault.h"
#include "ui/gamequeries.h"
#include "ui/layouts.h"
#include "util/sound.h"
#include "zarn/say.h"

// What widgets stand on: the engine, the tables and texts that ship, and a game that answers their questions.
// Each sheet loads when one of its pictures is asked for.
struct UiWorld : World {
  explicit UiWorld(int width = 800, int height = 480) : World(width, height) {
    owner.make<data::Tables>();
    owner.make<zarn::I18n>().load("zh");
    owner.make<UserDefault>(owner.make<TemporaryFolder>() / "settings");
    owner.make<Device>();
    owner.make<Audio>(Audio::Output::none);
    owner.make<Sound>();
    owner.make<GameQueries>();
    gameQueries->resource = [this](Resource kind) { return stock[kind]; };
    owner.make<Layouts>();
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
