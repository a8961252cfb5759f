#pragma once

#include <map>
#include <string>

// The receipts of one account on one game server that the server has not answered yet. They lie in the
// protected store, so a payment survives a lost connection and the end of the program.
class Receipts {
 public:
  using ByOrder = std::map<std::string, std::string>;

  static Receipts ofCurrentPlayer();

  ByOrder all() const;
  void keep(const std::string& order_id, const std::string& voucher) const;
  void forget(const std::string& order_id) const;

  bool operator==(const Receipts&) const = default;

 private:
  explicit Receipts(std::string key) : key_(std::move(key)) {}
  void write(const ByOrder& receipts) const;

  std::string key_;
};
