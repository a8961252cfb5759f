/*
 * Keeps the lit red dots of a player and tells the client what changed. setRedpoint edits the
 * stored list and sends nothing itself; after a change, tellChangedDots compares that list with
 * the told one and sends one message for each dot that differs. At login the whole list goes out
 * instead.
 */
#include "redpoint.h"

#include <redpoint.pb.h>
#include <redpoint_state.pb.h>

#include <algorithm>

#include "data/redpoint.h"
#include "game.h"

namespace {

using Ids = google::protobuf::RepeatedField<int>;

int idOf(const std::string& name) {
  const auto* row = data::redpoint_named(name);
  if (!row) throw std::runtime_error("no red dot is called " + name);
  return row->id;
}

bool contains(const Ids& ids, int id) { return std::ranges::count(ids, id) > 0; }

void tellChangedDots(Player& player) {
  const Ids& lit = player.get<pb::redpoint::Redpoints>().id_list();
  Ids& told = *player.get<pb::state::Redpoints>().mutable_told();
  for (const auto& dot : data::redpoint()) {
    if (contains(lit, dot.id) == contains(told, dot.id)) continue;
    pb::redpoint::SingleInfo change;
    change.set_mid(dot.id);
    change.set_is_redden(contains(lit, dot.id));
    player.send(change);
  }
  // Without this copy the same differences would go out again after the next change.
  told = lit;
}

}  // namespace

void setRedpoint(Player& player, const std::string& name, bool lit) {
  Ids& ids = *player.get<pb::redpoint::Redpoints>().mutable_id_list();
  const int id = idOf(name);
  if (!lit) ids.erase(std::remove(ids.begin(), ids.end(), id), ids.end());
  if (lit && !contains(ids, id)) ids.Add(id);
}

void serveRedpoint() {
  game->afterChange(tellChangedDots);
  game->onLogin.emplace_back([](Player& player) { player.send(player.get<pb::redpoint::Redpoints>()); });
}
