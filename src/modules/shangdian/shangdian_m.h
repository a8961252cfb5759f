#pragma once

#include <shop.pb.h>

#include <cstdint>
#include <string>
#include <vector>

#include "data/lottery.h"
#include "data/shop.h"
#include "zarn/model.h"

// A card of the open lottery box: copper, silver or gold.
struct DrawCard {
  const data::BoxCard* row = nullptr;
  int single_lottery_cost = 0, multiple_lottery_cost = 0;
  int free_single_times = 0;
  std::int64_t freeAt = 0;  // milliseconds of gameClock from which a single draw is free
  bool is_useable = false;

  int countdown() const;  // seconds until then
};

// The rack of changing goods.
struct GoodsPage {
  struct Goods {
    const data::RackGoods* row = nullptr;
    bool is_can_buy = true;
  };

  std::vector<Goods> glist;
  int cur_refresh_times = 0, next_refresh_cost = 0;
  std::int64_t refresh_hour = 0;  // when the goods change by themselves, in seconds since 1970
};

// What the server last told of the open box and of the rack. Cards and goods without a row are left out.
class ShopModel : public BaseModel {
 public:
  void clear() override;

  // The goods that are always on sale, of one category of data::shop().
  static std::vector<const data::ShopGoods*> goodsOf(const std::string& category);
  static const data::BoxRow* boxNamed(const std::string& name);  // null when there is none

  void OpenBox(const data::BoxRow& box);  // another one has no cards until SetCards
  void SetCards(const google::protobuf::RepeatedPtrField<pb::shop::Card>& cards);
  void UpdateCard(const pb::shop::Card& card);  // after a single draw
  const data::BoxRow* box() const { return box_; }
  const std::vector<DrawCard>& cards() const { return cards_; }
  const DrawCard* card(int card_id) const;

  void SetGoods(const pb::shop::Goods& detail);
  void MarkSold(int gid);
  const GoodsPage& goods() const { return goods_; }

 private:
  const data::BoxRow* box_ = nullptr;
  std::vector<DrawCard> cards_;
  GoodsPage goods_;
};

inline constexpr The<ShopModel> shopModel;
