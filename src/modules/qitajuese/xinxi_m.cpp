#include "modules/qitajuese/xinxi_m.h"

void ViewModel::Update(const pb::view::onSearch& reply) {
  if (reply.has_hero()) {
    const auto hero = std::make_shared<Vo_Juese_Class>();
    hero->UpdateHero(reply.hero());
    hero_ = hero;
  }
  if (reply.has_nick()) nick_ = reply.nick();
  if (reply.has_town_level()) townLevel_ = reply.town_level();
  hero_->nick = nick_.value_or("");
}
