// Figures on the screens: heroes, the giants that they turn into, mercenaries, effects.
#include "data/body.h"
#include "data/giant.h"
#include "data/mercenary.h"
#include "native/hero.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "zarn/log.h"

// The new figure is used unchecked, unlike the one in newStudioCharacter(), which may be null.
std::shared_ptr<EffectFigure> UIManager::newStudioAnimation(const std::string& effect, Point place) {
  vellog("UIManager create:", effect);
  auto figure = powerArmature->createEffect(effect);
  figure->setPosition(place);
  return figure;
}

// Gives null when no hero can be made of the skeleton. Both functions below pass that on, so their
// callers have to check too.
std::shared_ptr<PowerHero> UIManager::newStudioCharacter(const std::string& skeleton, Point place) {
  vellog("UIManager create character:", skeleton);
  auto figure = PowerHero::createWithCharacter(skeleton);
  if (figure) figure->setPosition(place);
  return figure;
}

// Puts the textures of a dress-up on a figure that exists already. An unknown `dressup` leaves it
// as it was.
void UIManager::changeCharacterDisplay(Figure& character, int dressup) {
  const auto* row = data::dressup_base().find(dressup);
  if (!row) return;
  // The frames must be in memory before replaceTexture() asks for them, even while other resources
  // are only being announced. It holds until the function returns.
  const ResourceProxy::AtOnce now;
  for (const auto& skeleton : row->resource) resourceProxy->LoadCharacterResource(skeleton);
  for (const auto& [part, frame] : row->info) {
    // A part that can't be changed is logged, and the rest of the dress-up still goes on.
    if (!character.replaceTexture(part, frame)) vellog("Error: in changeDisplay", frame);
  }
}

std::shared_ptr<PowerHero> UIManager::CreateGiantShow(int hero, int level) {
  const auto* row = data::gaint_config_base().find(hero);
  auto giant = row ? newStudioCharacter(row->avatar) : nullptr;
  if (!giant) return nullptr;
  // Without an entry for this level the giant keeps its plain look and size.
  if (const auto* look = data::nth(row->level_change, level)) {
    changeCharacterDisplay(*giant, look->changed_id);
    // `zoom` is in percent: 150 gives a scale of 1.5.
    giant->setScale(static_cast<float>(look->zoom) / 100);
  }
  return giant;
}

std::shared_ptr<PowerHero> UIManager::CreateBeastShow(int mercenary, float scale) {
  const auto* row = data::mercenary_all_base().find(mercenary);
  auto beast = row ? newStudioCharacter(row->avatar) : nullptr;
  if (!beast) return nullptr;
  changeCharacterDisplay(*beast, row->changed_id);
  // The caller's scale multiplies the percentage of the table: 0.5 with a zoom of 80 gives 0.4.
  beast->setScale(scale * static_cast<float>(row->zoom) / 100);
  beast->flipSpriteForVelocity({-1, 0});
  return beast;
}
