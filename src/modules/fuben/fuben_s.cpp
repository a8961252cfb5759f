#include "modules/fuben/fuben_s.h"

#include "modules/fuben/events.h"
#include "modules/fuben/fuben_m.h"

CopyService::CopyService() {
  accept<pb::copy::onGetList>([](const auto& list) {
    copyModel->SetCopyList(list);
    notify(Event::EVENT_COPY_ONGETLIST);
  });
}

void CopyService::reqGetList() { request(pb::copy::getList()); }
