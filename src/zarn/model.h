#pragma once

#include "zarn/facade.h"

// The base of what mirrors the server's word on one feature. Its service fills it, screens read it, and it
// tells of a change with notify(); it asks the server for nothing and opens no window.
//
//   class ExchangeModel : public BaseModel {
//    public:
//     std::optional<pb::exchange::OnGetExchangeInfo> offer;
//     void clear() override { offer.reset(); }
//   };
//   inline constexpr The<ExchangeModel> exchangeModel;
class BaseModel {
 public:
  BaseModel() { appFacade->registerModel(this); }
  BaseModel(const BaseModel&) = delete;
  virtual ~BaseModel() { appFacade->removeModel(this); }

  // Back to how it was before the first login; appFacade->clearModels() asks all of them.
  virtual void clear() = 0;
};
