#include "keeper.h"

#include <utility>

#include "agenda.h"
#include "center.h"
#include "engine/entry.h"
#include "engine/files.h"
#include "engine/log.h"
#include "game.h"
#include "link.h"

Keeper::Keeper(std::filesystem::path file) : file_(std::move(file)) {
  if (const auto kept = readFile(file_)) {
    const Json all = Json::parse(*kept);
    center->load(all.at("accounts"));
    game->load(all.at("players"));
    game->loadShared(all.value("servers", Json::object()));
  }
  game->onPaid.emplace_back([this](Player&, const std::string&, std::int64_t) { noteTrade(); });
  game->onGiven.emplace_back([this](Player&, const data::Reward&) { noteTrade(); });
  writeRegularly();
}

Keeper::~Keeper() { write(); }

// The file is written once the running rule has ended, so it never holds half of a trade.
void Keeper::noteTrade() {
  if (std::exchange(hasTrade_, true)) return;
  asio::post(*io, [this] {
    enter("keeper", [this] { write(); });
    hasTrade_ = false;
    for (const auto& send : std::exchange(waiting_, {})) send();
  });
}

void Keeper::writeRegularly() {
  constexpr double kSeconds = 5;
  write();
  agenda->in(kSeconds, [this] { writeRegularly(); });
}

void Keeper::write() {
  const Json all{{"accounts", center->save()}, {"players", game->save()}, {"servers", game->saveShared()}};
  std::string text = all.dump(1, ' ', false, Json::error_handler_t::replace);
  if (text == written_) return;
  if (!replaceFile(file_, text)) return logLine("can't write " + file_.string());
  written_ = std::move(text);
}
