#include "modules/lingdi/lingdi_s.h"

#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"

ManorService::ManorService() {
  accept<pb::manor::Update>([this](const auto& push) { Update(push); });
}

void ManorService::Update(const pb::manor::Update& push) {
  manorModel->Update(push);
  notify(Event::EVENT_ROLE_NTF_INFO);
}
