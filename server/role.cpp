/*
 * Brings an account to its player: query tells whether there is one, create makes one and login
 * binds the connection to it. All three turn the token into an account through playerOf, which
 * also refuses accounts that the server doesn't admit. New players come from makeHero, which
 * script orders use too, so the checks of the nick stand in create and not there.
 */
#include <role.pb.h>

#include <algorithm>

#include "allowance.h"
#include "center.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/hero.h"
#include "data/login.h"
#include "data/tables.h"
#include "data/texts.h"
#include "engine/files.h"
#include "engine/random.h"
#include "engine/utf8.h"
#include "game.h"
#include "hero.h"
#include "money.h"
#include "valueobject/juese_vo.h"

namespace {

// Null for an account that has no hero here yet.
Player* playerOf(const ClientConnection& client, const std::string& token) {
  // The order decides which status the client sees: a bad token first, then a server that doesn't
  // admit the account, then a full one.
  const std::string account = center->accountOf(token);
  need(!account.empty(), status::INVALID_TOKEN);
  need(client.server.row.admits(account), status::SERVER_MAINTAIN);
  Player* const player = client.server.find(account);
  // With flow "2" an account that already has a player still gets in; only one without a player is
  // refused.
  need(player || client.server.row.flow != "2", status::SERVER_FULL);
  return player;
}

struct BannedWord {
  std::string id;
};

void read(data::Cells& in, BannedWord& row) { in("id", row.id); }

// A nick is banned when a listed word occurs anywhere inside it, byte for byte, so upper and lower
// case count as different.
bool isBanned(const std::string& nick) {
  const auto& words = data::tables->get<BannedWord>("server/filter");
  return std::ranges::any_of(words, [&](const BannedWord& word) { return nick.find(word.id) != nick.npos; });
}

void checkNick(GameServer& server, const std::string& nick) {
  need(!nick.empty(), status::NICK_IS_NULL);
  // The second search is for the wide space of Chinese text. The test of bytes below would let it
  // through.
  need(nick.find(' ') == nick.npos && nick.find("　") == nick.npos, status::NICK_INCLUDE_SPACE);
  need(characters(nick).size() <= kLongestHeroName, status::NAME_TOO_LONG);
  // Bytes from 128 up belong to UTF-8 characters beyond ASCII and pass; of ASCII only letters and
  // digits do. Taking the byte as unsigned keeps it in the range that isalnum accepts.
  const auto fits = [](unsigned char c) { return c >= 128 || std::isalnum(c); };
  need(std::all_of(nick.begin(), nick.end(), fits) && !isBanned(nick), status::INVALID_NAME);
  need(!server.named(nick), status::ROLE_EXIST);
}

// Draws again while the name is taken. Nothing reserves the result, so create checks it once more.
std::string proposeNick(GameServer& server, int hero_id) {
  const auto word = [](const char* kind) { return chance->pick(data::cnword().find(kind)->words); };
  std::string nick;
  do {
    nick = word("surname") + word(hero_id == 1003 ? "female" : "male");
  } while (server.named(nick));
  return nick;
}

// What those who come from the earlier edition were promised.
void compensate(Player& player, int level) {
  // Both ends of a row's range count, and the loop doesn't stop at the first match: a level that
  // lies in two rows gets the rewards of both.
  for (const auto& row : data::compensation()) {
    if (level < row.min_level || level > row.max_level) continue;
    for (const auto& reward : row.reward) give(player, reward);
  }
}

pb::role::onQuery query(ClientConnection& client, const pb::role::Query& query) {
  // Taken out before it is used, so it serves one query at most, even when the account turns out
  // to have a player already.
  const auto makeNextHero = std::exchange(game->makeNextHero, nullptr);
  if (makeNextHero && !playerOf(client, query.token()))
    makeNextHero(client.server, center->accountOf(query.token()));
  // Looked up afresh, because makeNextHero may just have added the player.
  Player* const player = playerOf(client, query.token());
  pb::role::onQuery reply;
  reply.set_retcode(player ? status::SUCCESS : status::FAIL);
  if (!player) return reply;
  auto& role = *reply.add_role_list();
  role.set_nick(player->role().nick());
  role.set_level(player->role().hero().level());
  role.set_role_id(player->id);
  return reply;
}

pb::role::onCreate create(ClientConnection& client, const pb::role::Create& create) {
  need(create.device_code().size() <= kLongestIdentifier, status::PARAM_WRONG);
  need(!playerOf(client, create.token()), status::ROLE_EXIST);
  checkNick(client.server, create.nick());
  const std::string account = center->accountOf(create.token());
  Player& player = makeHero(client.server, account, create.nick(), create.hero_id());
  compensate(player, center->earlierLevel(account));
  auto reply = success<pb::role::onCreate>();
  reply.set_role_id(player.id);
  return reply;
}

void login(ClientConnection& client, const pb::role::Login& login) {
  need(login.device_code().size() <= kLongestIdentifier, status::PARAM_WRONG);
  Player* const player = playerOf(client, login.token());
  // The role_id is optional, but one that is sent has to be that of the account's own player.
  need(player && (!login.has_role_id() || login.role_id() == player->id), status::NOT_EXIST_HEROID);
  // Another connection that still holds this player loses him before the new one enters. A second
  // login on the same connection kicks nobody.
  if (player->client != &client) player->kick();
  client.enter(*player);
  // These run before the mirrored state is sent, so that it already holds what they change. The
  // onLogin hooks come after it, and their messages reach a client that has the state.
  for (const auto& prepare : game->beforeLogin) prepare(*player);
  client.send(success<pb::role::onLogin>());
  client.send(player->mirrored());
  for (const auto& tell : game->onLogin) tell(*player);
}

// Counts down the shield, and the wait until he can buy the next one.
void wearOutShield(Player& player, std::int64_t seconds) {
  // Without this check mutable_protected_ would create a shield for a player who has none.
  if (!player.role().has_protected_()) return;
  auto& shield = *player.role().mutable_protected_();
  shield.set_remain(secondsLeft(shield.remain(), seconds));
  shield.set_cdtime(secondsLeft(shield.cdtime(), seconds));
}

}  // namespace

// The hero_id must have a row in hero_base, since the row is used unchecked here; makeHero makes
// sure of it.
void fillNewPlayer(Player& player, const std::string& nick, int hero_id) {
  const data::HeroRow* hero = data::hero_base().find(hero_id);
  // Loaded first, so that the nick and the hero's id are set on top of what the file brings.
  player.parts.load(parseCommented(files->read("resource/newcomer.json").value()));
  player.role().set_nick(nick);
  player.role().mutable_hero()->set_id(hero_id);
  for (const int id : hero->skills) {
    auto& skill = *player.role().mutable_hero()->add_skills();
    skill.set_id(id);
    skill.set_level(1);
  }
  for (const int id : hero->equips) {
    auto& equip = *player.role().mutable_hero()->add_equips();
    equip.set_id(id);
    equip.set_level(1);
    equip.set_quality(1);
    equip.set_prefix(1);
    equip.set_normal_attack_rand(1);
    equip.set_normal_defence_rand(1);
    equip.set_skill_attack_rand(1);
    equip.set_skill_defence_rand(1);
    equip.set_hp_rand(1);
  }
}

Player& makeHero(GameServer& server, const std::string& account, const std::string& nick, int hero_id) {
  // Checked before the server adds the player, so that an unknown class leaves no empty player
  // behind.
  need(data::hero_base().find(hero_id), status::NOT_EXIST_HEROID);
  Player& player = server.add(account);
  fillNewPlayer(player, nick, hero_id);
  return player;
}

// The power isn't stored: it is worked out anew from the hero at each call, and its fraction is
// cut off.
int powerOf(Player& player) {
  Vo_Juese_Class hero;
  hero.UpdateHero(player.role().hero());
  return static_cast<int>(hero.power);
}

void serveRole() {
  game->answer<pb::role::Query>(query);
  game->answer<pb::role::GetNick>([](ClientConnection& client, const pb::role::GetNick& ask) {
    pb::role::onGetNick reply;
    reply.set_nick(proposeNick(client.server, ask.hero_id()));
    return reply;
  });
  game->answer<pb::role::Create>(create);
  game->answer<pb::role::Login>(login);
  game->onElapsed(wearOutShield);
}
