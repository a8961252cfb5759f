#include "modules/lingdi/lingdi_m.h"

void ManorModel::Update(const pb::manor::Update& push) {
  if (push.advance_institute().has_level()) advanceInstitute_ = push.advance_institute().level();
  const auto take = [](std::int64_t& amount, bool told, std::int64_t value) {
    if (told && value != -1) amount = value;
  };
  take(stock_.town_silver, push.town().has_silver(), push.town().silver());
  take(stock_.town_jewel, push.town().has_jewel(), push.town().jewel());
  take(stock_.silver, push.silver_repository().has_store(), push.silver_repository().store());
  take(stock_.jewel, push.jewel_repository().has_store(), push.jewel_repository().store());
  take(stock_.element, push.element_repository().has_store(), push.element_repository().store());
}
