/*
 * Provides further requests of the same message namespace as a base of ShopService, which
 * therefore sends and accepts them too.
 */
#pragma once

#include <shop.pb.h>

#include "message/service.h"

// The draws of an earlier shop, which no screen asks for.
class EarlierDraws : public BaseService {
 public:
  // No handlers are given, so these replies change nothing here.
  EarlierDraws() { accept<pb::shop::onGetCallInfo, pb::shop::onFreeCall, pb::shop::onCostCall>(); }

  void GetCallInfo() { request(pb::shop::GetCallInfo()); }
  void FreeCall(int id) { call<pb::shop::FreeCall>(id); }
  void CostCall(int id) { call<pb::shop::CostCall>(id); }
  void UseFriendShipOne() { request(pb::shop::UseFriendShipOne()); }
  void UseFriendShipTen() { request(pb::shop::UseFriendShipTen()); }
  void UseGoldOne() { request(pb::shop::UseGoldOne()); }
  void UseGoldTen() { request(pb::shop::UseGoldTen()); }

 private:
  // For requests whose only field is an id.
  template <class Request>
  void call(int id) {
    Request message;
    message.set_id(id);
    request(message);
  }
};
