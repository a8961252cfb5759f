/*
 * Sends the requests of the viscosity protocol. Callers get no answer back from these methods:
 * replies go to the handlers that the constructor registers, and from there to events or the
 * model.
 */
#pragma once

#include <viscosity.pb.h>

#include "message/service.h"

// Speaks to the game server about sign-in, energy hand-outs, the month card and level gifts.
class ViscosityService : public BaseService {
 public:
  ViscosityService();

  void getLoginList() { request(pb::viscosity::getLoginList()); }
  void accept7Login(int day) { claim<pb::viscosity::accept7Login>(day); }
  void accept28Login(int day) { claim<pb::viscosity::accept28Login>(day); }
  void getBackList() { request(pb::viscosity::getBackList()); }
  void acceptBack(int id) { claim<pb::viscosity::acceptBack>(id); }
  void getEnergyList() { request(pb::viscosity::getEnergyList()); }
  void acceptEnergy() { request(pb::viscosity::acceptEnergy()); }
  void GetMonthCardInfo() { request(pb::viscosity::GetMonthCardInfo()); }
  void AcceptCardReward();
  void GetLevelGiftList() { request(pb::viscosity::GetLevelGiftList()); }
  void AcceptLvGift(int level);

 private:
  // For requests whose only field to fill is an id: accept7Login(3) sends a message with id 3. A
  // level gift is claimed by level, so AcceptLvGift builds its own message.
  template <class Request>
  void claim(int id) {
    Request message;
    message.set_id(id);
    request(message);
  }

  // Defined in the .cpp file, so it can be used only there.
  template <class Reply, class Notification>
  void passOn(const Notification& event);
};

inline constexpr The<ViscosityService> viscosityService;
