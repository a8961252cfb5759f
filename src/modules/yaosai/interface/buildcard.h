#pragma once

#include <functional>
#include <optional>

#include "formula/fortress.h"
#include "ui/basepane.h"

// A kind of building on offer: new from the catalogue, or buildings of one level from the repository, with
// their number.
struct BuildOffer {
  fortress::Kind kind;
  int level = 0;
  std::optional<int> stored;

  bool isAvailable() const;  // neither the fortress nor the visible screen has as many of them as it may
};

// The card of an offer, with the kind's description on its back. A list can reuse it for any other offer.
class BuildCard : public BaseCustomPane {
 public:
  BuildCard() : BaseCustomPane("yaosai", "fort_build_card") {}

  void show(const BuildOffer& offer, bool turned);
  void turn(bool toBack);
  void AddInfoListener(const std::function<void()>& listener);

 private:
  void showPrice(const BuildOffer& offer);
  void showCounts(const BuildOffer& offer);
  void showSide(bool back);

  const Weak<Node> card_ = find("card"), front_ = find("front"), back_ = find("back");
};
