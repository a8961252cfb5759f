/*
 * Keeps receipts as one JSON object, from order to voucher, under a key made of server and
 * account. Each change reads the whole object and writes it back, so nothing is cached between
 * calls.
 */
#include "modules/chongzhi/receipts.h"

#include <nlohmann/json.hpp>

#include "enginewrap/userdefault.h"
#include "modules/zhanghao/zhanghao_m.h"

using Json = nlohmann::json;

Receipts Receipts::ofCurrentPlayer() {
  return Receipts("receipts/" + std::to_string(accountModel->GetCurrentServer().server_id) + "/" +
                  accountModel->Accountid);
}

Receipts::ByOrder Receipts::all() const {
  // Without exceptions, broken text parses to a discarded value, which is no object and so counts
  // as no receipts.
  const Json kept = Json::parse(protectedStore->GetStringForKey(key_), nullptr, /*allow_exceptions=*/false);
  ByOrder receipts;
  if (!kept.is_object()) return receipts;
  for (const auto& [order_id, voucher] : kept.items())
    if (voucher.is_string()) receipts[order_id] = voucher;
  return receipts;
}

void Receipts::keep(const std::string& order_id, const std::string& voucher) const {
  ByOrder receipts = all();
  receipts[order_id] = voucher;
  write(receipts);
}

void Receipts::forget(const std::string& order_id) const {
  ByOrder receipts = all();
  if (receipts.erase(order_id)) write(receipts);
}

void Receipts::write(const ByOrder& receipts) const {
  if (receipts.empty()) return protectedStore->Remove(key_);
  // By default dump() throws on invalid UTF-8; this handler replaces such bytes.
  protectedStore->SetStringForKey(key_, Json(receipts).dump(-1, ' ', false, Json::error_handler_t::replace));
}
