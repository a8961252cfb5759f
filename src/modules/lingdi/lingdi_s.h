#pragma once

#include <manor.pb.h>

#include "message/service.h"
#include "modules/lingdi/shared/buildings.h"
#include "zarn/event.h"

// The territory's requests. Nearly all are answered by a push of what has changed; with an operation code
// other than 0 the server also acknowledges them.
class ManorService : public BaseService {
 public:
  ManorService();

  void Update(const pb::manor::Update& push);

  void Upgrade(const ManorJob& job, int opcode = 0);
  void CancelUpgrade(const ManorJob& job, int opcode = 0);
  void QuickenUpgrade(const ManorJob& job, int opcode = 0);  // for diamonds
  void FinishUpgrade(const ManorJob& job);                   // its time has run out

  void ProductMagic(int magic);
  void CancelProductMagic(int position);  // in the queue, from 1
  void FinishProductMagic(int magic);
  void QuickenProductMagic();

  // Collects a mine. The player waits under a veil until gatherAnswered(), or until the watchdog gives up.
  void Gather(Manor mine);
  void gatherAnswered(Manor mine);
  bool isGathering() const { return gathering_; }
  void forgetGather() { gathering_ = false; }

  void SpiritUnlock(int spirit);  // the caller waits for pb::manor::OnSpiritUnlock

 private:
  template <class Request>
  void requestWithOpcode(const zarn::Event<zarn::OpcodeResult>& opcode);

  bool gathering_ = false;
};

inline constexpr The<ManorService> manorService;
