#pragma once

#include "../ui/world.h"
#include "message/codec.h"
#include "message/router.h"
#include "native/figures.h"
#include "proxy/services.h"
#include "zarn/facade.h"

// The game as screens find it: with every service, and without any feature.
struct GameWorld : UiWorld {
  explicit GameWorld(int width = 800, int height = 480) : UiWorld(width, height) {
    owner.make<zarn::Facade>();
    owner.make<Codec>().register_all();
    owner.make<Router>();
    makeFigures(owner);
    makeServices(owner);
  }

  static void frames(int count) {
    while (count-- > 0) director->step();
  }
};
