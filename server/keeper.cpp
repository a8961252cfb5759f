#include "keeper.h"

#include <chrono>
#include <stdexcept>
#include <utility>

#include "agenda.h"
#include "center.h"
#include "engine/entry.h"
#include "engine/files.h"
#include "game.h"

static std::filesystem::path lockOf(std::filesystem::path file) { return file += ".lock"; }

Keeper::Keeper(std::filesystem::path file, std::function<void()> onLost)
    : file_(std::move(file)), lock_(lockOf(file_)), onLost_(std::move(onLost)) {
  if (lock_.isTaken())
    throw std::runtime_error("The game is open already: another server uses " + file_.string() + ".");
  if (lock_.error()) throw std::system_error(lock_.error(), "can't write " + file_.string());
  load();
  game->onPaid.emplace_back([this](Player&, const std::string&, std::int64_t) { writeFirst(); });
  game->onGiven.emplace_back([this](Player&, const data::Reward&) { writeFirst(); });
  writeRegularly();
}

void Keeper::finish() {
  if (write()) return;
  throw std::runtime_error(lock_.isHeld() ? "The latest progress is lost, because it couldn't be written."
                                          : "The game has ended, because its folder was deleted or moved.");
}

void Keeper::load() {
  const auto kept = readIfThere(file_);
  if (!kept) return;
  try {
    const Json all = parseCommented(*kept);
    center->load(all.at("accounts"));
    game->load(all.at("players"));
    game->loadShared(all.value("servers", Json::object()));
  } catch (const std::exception& error) {
    throw std::runtime_error(file_.string() + " is damaged: " + error.what() +
                             "\nMend it, or move it away to begin without any accounts.");
  }
}

// The file is written once the running rule has ended, so it never holds half of a trade.
void Keeper::writeFirst() {
  if (!std::exchange(isBehind_, true)) asio::post(*io, [this] { catchUp(); });
}

void Keeper::catchUp() {
  bool written = false;
  enter("keeper", [&] { written = write(); });
  if (!written) {
    retry_.expires_after(std::chrono::milliseconds(250));
    return retry_.async_wait([this](std::error_code) { catchUp(); });
  }
  isBehind_ = false;
  for (const auto& send : std::exchange(waiting_, {})) send();
}

void Keeper::writeRegularly() {
  constexpr double kSeconds = 5;
  if (!write()) writeFirst();
  agenda->in(kSeconds, [this] { writeRegularly(); });
}

bool Keeper::write() {
  if (!lock_.isHeld()) {
    tellListener(onLost_);
    return false;
  }
  const Json all{{"accounts", center->save()}, {"players", game->save()}, {"servers", game->saveShared()}};
  std::string text = all.dump(1, ' ', false, Json::error_handler_t::replace);
  if (text == written_) return true;
  hasFailed_ = !replaceFile(file_, text, /*logs=*/!hasFailed_);
  if (hasFailed_) return false;
  written_ = std::move(text);
  return true;
}
