/*
 * Opens extras of the main screen: the guide sprite, an announcement with a large picture, the
 * opening of a new function and a resource offer. The new function is the first row of the
 * function_open table, which therefore must not be empty.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/jiesuo/interface/jiesuopane.h"
#include "modules/jiesuo/spare/newopen.h"
#include "modules/zhujiemian/interface/offers.h"
#include "modules/zhujiemian/spare/guidesprite.h"
#include "ui/toast.h"

static void offerResource() {
  // Buying only shows a toast. Its number is written out, so it has to follow `amount` below.
  const auto buy = [] { showToast({"军功+1200"}); };
  openWindow<ResourceDialog>(ZORDER_MAIN_DAILOG,
                             ResourceOffer{.kind = SPEND_MILTARY, .amount = 1200, .cost = 12.2, .buy = buy});
}

// No group of the table has the announcement with one large picture.
static void announceByPicture() {
  showAnnouncement({.title = "装备附魔", .icon = {"ui_novice_bzbg_fumo"}}, [] {});
}

HarnessWindows zhujiemianWindows() {
  return {{"guide_sprite", showGuideSprite},
          {"picture_announcement", announceByPicture},
          {"new_open", [] { PlayNewOpen(data::function_open().rows().front()); }},
          {"resource_offer", offerResource}};
}
