/*
 * Fills a new hero before it replaces the old one, so an error in UpdateHero leaves the old one in
 * place.
 */
#include "modules/qitajuese/xinxi_m.h"

void ViewModel::Update(const pb::view::onSearch& reply) {
  if (reply.has_hero()) {
    const auto hero = std::make_shared<Vo_Juese_Class>();
    hero->UpdateHero(reply.hero());
    hero_ = hero;
  }
  if (reply.has_nick()) nick_ = reply.nick();
  hero_->nick = nick_;
}
