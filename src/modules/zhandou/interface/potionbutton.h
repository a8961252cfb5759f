#pragma once

#include <copy.pb.h>

#include "ui/basepane.h"

class Battlefield;

// The bottle beside the action buttons: it shows how many the player has, and a tap drinks one for skill
// points if the server agrees.
class PotionButton : public BaseCustomPane {
 public:
  PotionButton(const Weak<Battlefield>& field, int copy_id, int sub);

 private:
  void drink();
  static void askBag(std::int64_t had, const std::function<void(const pb::copy::OnUseMP&)>& show);

  Weak<Battlefield> field_;
  int copy_id_, sub_;
};
