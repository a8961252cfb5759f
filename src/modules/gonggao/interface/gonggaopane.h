#pragma once

#include "modules/gonggao/events.h"

// A strip through which notices scroll from right to left. It removes itself when the last one has left.
class Marquee : public Node {
 public:
  Marquee();

  void AddMessage(const Notice& notice);

 private:
  const std::shared_ptr<Node> strip_ = Node::create();
};
