/*
 * Tells the server which tutorial step is finished and passes its reply on as a local event.
 */
#include "modules/yindao/yindao_s.h"

#include <guide.pb.h>

#include "modules/yindao/events.h"
#include "zarn/facade.h"

GuideService::GuideService() {
  accept<pb::guide::OnFinishNode>([](const auto& reply) {
    // A reply that carries no node is dropped, so listeners get only numbers that the server has
    // set.
    if (reply.has_node()) notify(Event::EVENT_GUIDE_ON_FINISH_NODE, {reply.node()});
  });
}

void GuideService::reqFinishNode(int node) {
  pb::guide::FinishNode finish;
  finish.set_node(node);
  request(finish);
}
