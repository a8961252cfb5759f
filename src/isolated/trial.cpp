/*
 * Counts failed starts by the length of a file. begin adds a byte, rest takes it back, and pass
 * approves the packages and removes the file. In development begin does nothing, so atRisk_ stays
 * false.
 */
#include "isolated/trial.h"

#include <fstream>

#include "config/build.h"
#include "isolated/versions.h"

static std::uintmax_t sizeOf(const std::filesystem::path& file) {
  std::error_code error;
  const std::uintmax_t size = std::filesystem::file_size(file, error);
  return error ? 0 : size;
}

bool Trial::hasFailed() const { return sizeOf(file_) >= 2; }

void Trial::begin() {
  if (app->env == APP_DEVELOP) return;  // whose game may well die of something else
  // A rest or pass still waiting from before would otherwise take away the byte of this attempt.
  timers->cancel(std::exchange(timer_, 0));
  if (!std::exchange(atRisk_, true)) std::ofstream(file_, std::ios::app) << '.';
}

void Trial::rest() {
  std::error_code error;
  const std::uintmax_t size = sizeOf(file_);
  // Only the present start's byte goes: 2 bytes become 1, so an earlier failure still counts.
  if (std::exchange(atRisk_, false) && size > 0) std::filesystem::resize_file(file_, size - 1, error);
}

void Trial::pass() {
  approvePackages();
  forget();
}

// Clearing the flag alone leaves the byte in the file, because the destructor's rest() then
// doesn't take it back.
void Trial::fail() { atRisk_ = false; }

void Trial::forget() {
  std::error_code error;
  std::filesystem::remove(file_, error);
  atRisk_ = false;
}

void Trial::restSoon() { later(&Trial::rest); }

void Trial::passSoon() { later(&Trial::pass); }

void Trial::later(void (Trial::*end)()) {
  if (!atRisk_) return;
  timers->cancel(timer_);
  timer_ = timers->once(
      1, [this, end] { (this->*end)(); }, Timers::Runs::always);
}
