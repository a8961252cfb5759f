/*
 * Links the windows of the blacksmith with equipService and the rest of the game by events. open
 * dismisses the tab that is there, creates the one asked for and attaches the listeners of listen
 * before it opens it. What the player asks for goes out through those listeners, and the result
 * comes back later to the handlers of hearResults. By then the tab may be closed or another one
 * open, so they look it up through tab<> each time. answerProbes finds nodes for the guide in the
 * same way.
 */
#include "modules/zhuangbei/zhuangbei_c.h"

#include "config/events.h"
#include "config/opcode.h"
#include "config/zorder.h"
#include "modules/juese/events.h"
#include "modules/juexing/events.h"
#include "modules/lingdi/events.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/zhuangbei/interface/advancetab.h"
#include "modules/zhuangbei/interface/enchanttab.h"
#include "modules/zhuangbei/interface/gemtab.h"
#include "modules/zhuangbei/interface/strengthentab.h"
#include "modules/zhuangbei/interface/zhuangbei_gemcompose.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "proxy/callserver.h"
#include "proxy/resourceproxy.h"
#include "ui/toast.h"

namespace {

// One function for each tab, all with the same return type, so that they fit into one table.
template <class Tab>
Weak<Blacksmith> openTab() {
  return openWindow<Tab>(ZORDER_MANOR);
}
// open takes the entry at type - 1, so the order must be that of the EQUIP_ constants from
// EQUIP_STRENGTHEN to EQUIP_ENCHANT. A further tab needs an entry here and a wider range check
// there.
constexpr Weak<Blacksmith> (*kTabs[])() = {openTab<StrengthenTab>, openTab<GemTab>, openTab<AdvanceTab>,
                                           openTab<EnchantTab>};

// Nothing is sent unless the check passes. No coins are taken off here.
void spendCoins(int cost, const std::function<void()>& send) {
  if (checkcost::canPayOrWarn(SPEND_SILVER, cost)) send();
}

}  // namespace

EquipController::EquipController() : GuidedController("equipController2013-03-16") {
  on(Event::EVENT_EQUIP_SHOW, [this](const EquipShow& show) { open(show); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { dismiss(); });
  on(Event::EVENT_EQUIP_TOCOMPOSE, [this](const GemCompose& gem) {
    // While a composer is open, further requests are ignored, even for another gem.
    if (!composer_) composer_ = GemComposer::MainShow(gem.gemid);
  });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    if (window_) window_->refreshOnce();
  });
  on(Event::EVENT_GIANT_UPDATE, [this] {
    if (window_) window_->UpdateGiantBtn();
  });
  hearResults();
  answerProbes();
}

void EquipController::open(const EquipShow& show) {
  // The check comes before dismiss, so an unknown type leaves the open tab as it is, and it keeps
  // the index into kTabs within bounds.
  if (show.type < EQUIP_STRENGTHEN || show.type > EQUIP_ENCHANT) return;
  dismiss();
  resourceProxy->LoadResourceByModule("zhuangbei");
  window_ = kTabs[show.type - 1]();
  // The lambda has its own copy of show, because it runs when the tab closes, long after the
  // event.
  window_->AddListenerCLose([this, show] { closed(show); });
  listen(*window_.lock());
  window_->Open();
}

void EquipController::listen(Blacksmith& window) {
  window.AddListener(this, Event::EVENT_EQUIP_UPGRADE_EQUIP, [this](const EquipUpgrade& asked) {
    // Kept until the result arrives, which doesn't name the slot that the guide is to hear of. It
    // is set before the coins are checked, so a request that can't be paid changes it too.
    strengthened_ = asked.slot;
    spendCoins(asked.cost, [asked] { equipService->reqStrengthen(asked.equip_id); });
  });
  window.AddListener(this, Event::EVENT_EQUIP_MOSAIC_GEM, [](const GemWork& asked) {
    equipService->MosaicGem(asked.equip_id, asked.pos, asked.gem_id);
  });
  window.AddListener(this, Event::EVENT_EQUIP_UPGRADE_GEM, [](const GemWork& asked) {
    equipService->UpgradeGem(asked.equip_id, asked.pos, asked.gem_id);
  });
  window.AddListener(this, Event::EVENT_EQUIP_DEGREEUPEQUIP, [this](const EquipAdvance& asked) {
    // The guide hears of the click after the coins have been checked and before the request goes
    // out; without enough coins it hears nothing.
    spendCoins(asked.cost, [this, asked] {
      reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_ADV_SURE_BTN"});
      callServer<pb::equip::OnDegreeUp>(
          this, {.send = [asked] { equipService->DegreeUp(asked.id_my, asked.id); },
                 .failed = [] { equipService->OpenEquipList(); }});  // a lost reply may have used it up
    });
  });
  // Passes the window's event on as the global one, which the constructor answers by opening the
  // composer.
  window.AddListener(this, Event::EVENT_EQUIP_SHOWCREATEGEM,
                     [](const GemCompose& gem) { notify(Event::EVENT_EQUIP_TOCOMPOSE, gem); });
}

// Runs when a tab closes, with the request that opened it. The guide hears of the advance tab
// before closeWindow and of the strengthen tab after it. With unshow neither the main menu nor the
// manor is told, and append comes last, once the window is closed.
void EquipController::closed(const EquipShow& show) {
  if (show.type == EQUIP_ADVANCE) reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_ADV_BACK"});
  if (!show.unshow) {
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    notify(Event::EVENT_MANOR_BUILDING_CLOSE, {});
  }
  closeWindow();
  if (show.type == EQUIP_STRENGTHEN) reportGuide(GEvent::GEVENT_CLOSE, {"OP_GEVENT_EQUIP_BACK"});
  if (show.append) show.append();
}

// Both pointers are weak, so either window may have gone by itself already.
void EquipController::dismiss() {
  if (composer_) composer_->CloseFrame();
  if (window_) window_->Dismiss();
}

void EquipController::hearResults() {
  on(Event::EVENT_EQUIP_UPGRADEEQUIPRES, [this](int luck) {
    if (const auto open = tab<StrengthenTab>()) open->ShowStrengthRes(luck);
  });
  on(opcode::MANOR_EQUIP_STRENGTH, [this](const auto&, std::string_view kind) {
    // Whichever tab is open is refreshed, not just the one for strengthening.
    if (!window_) return;
    window_->refreshOnce();
    // The slot becomes part of the name: for slot 2 the guide hears OP_GEVENT_EQUIP_STRONG_BTN2.
    if (kind == "success")
      reportGuide(GEvent::GEVENT_CLICK, {zarn::format("OP_GEVENT_EQUIP_STRONG_BTN%d", strengthened_)});
  });
  for (const auto& result : {opcode::MANOR_EQUIP_GEM_MOSAIC, opcode::MANOR_EQUIP_GEM_UPGRADE}) {
    on(result, [this](const auto&, std::string_view kind) {
      if (const auto open = tab<GemTab>()) open->updateGemPane(kind == "success");
    });
  }
  on(opcode::MANOR_EQUIP_GEM_FUSION, [this](const auto&, std::string_view kind) {
    if (kind == "success") showToast({say("宝石合成成功"), MSG_STENGTH_SUCESS});
    // The pane gets false even after a success, unlike for the two results above; here the toast
    // tells the player.
    if (const auto open = tab<GemTab>()) open->updateGemPane(false);
  });
  on(Event::EVENT_EQUIP_GETEQUIPLIST, [this] {
    if (const auto open = tab<AdvanceTab>()) open->refresh_adv();
  });
  on(Event::EVENT_EQUIP_ONDEGREEUP, [this] {
    // An open tab shows the success itself; the toast is for a player who has left it.
    if (const auto open = tab<AdvanceTab>()) return open->refresh_advOnwer();
    showToast({say("改造成功"), MSG_STENGTH_SUCESS});
  });
  on(Event::EVENT_EQUIP_GETSTONELIST, [this] {
    if (const auto open = tab<EnchantTab>()) open->RefreshWithStoneView();
  });
  on(Event::EVENT_EQUIP_GETSTONERET, [this](const EnchantResult& result) {
    // A refusal is a toast whatever tab is open. Any other result goes to the enchant tab, and
    // becomes a toast just when that tab isn't open.
    if (result.code == enchant_code::refused) return showToast({say("附魔失败"), MSG_STENGTH_FAILD});
    if (const auto open = tab<EnchantTab>()) return open->ShowEnchStoneRet(result);
    const bool isLost = result.code == enchant_code::stoneLost;
    showToast({isLost ? say("附魔失败!") : say("附魔成功"), isLost ? MSG_STENGTH_FAILD : MSG_STENGTH_SUCESS});
  });
}

void EquipController::answerProbes() {
  using namespace GEvent;
  // `locate` is a pointer to a member function, called on the tab at the time of the probe. If
  // that tab isn't open, the answer is null.
  const auto onStrengthen = [this](const ProbeEvent& probe, auto locate) {
    onProbe(probe, [this, locate]() -> Weak<Node> {
      const auto open = tab<StrengthenTab>();
      return open ? Weak<Node>(std::invoke(locate, *open)) : nullptr;
    });
  };
  const auto onAdvance = [this](const ProbeEvent& probe, auto locate) {
    onProbe(probe, [this, locate]() -> Weak<Node> {
      const auto open = tab<AdvanceTab>();
      return open ? Weak<Node>(std::invoke(locate, *open)) : nullptr;
    });
  };

  // A step that is about one piece gets its slot until it is selected, and then the button that strengthens
  // it.
  int slots = 0;
  for (const auto& probe : {GEVENT_EQUIP_WEAPON_BTN, GEVENT_EQUIP_HAT_BTN, GEVENT_EQUIP_CLOTHES_BTN,
                            GEVENT_EQUIP_SHOES_BTN, GEVENT_EQUIP_RING_BTN}) {
    // Each lambda keeps its own number: 1 for the weapon, 2 for the hat, 3 for the clothes, 4 for
    // the shoes, 5 for the ring. The order of the list is therefore that of the slots.
    onProbe(probe, [this, number = ++slots](const GuideProbe& slot) {
      const auto open = tab<StrengthenTab>();
      return open && slot.number() != open->slot() ? open->revealSlot(number) : nullptr;
    });
  }
  onProbe(GEVENT_EQUIP_STRONG_BTN, [this](const GuideProbe& slot) {
    const auto open = tab<StrengthenTab>();
    return open && slot.isAbout(open->slot()) ? open->button() : nullptr;
  });
  onStrengthen(GEVENT_EQUIP_BACK, &LiteFrame::GetCloseBtn);
  onStrengthen(GEVENT_EVALUATE_STRONG_ENTRY, &Blacksmith::appraisalButton);

  onAdvance(GEVENT_ADV_BACK, &LiteFrame::GetCloseBtn);
  onAdvance(GEVENT_ADV_SURE_BTN, &AdvanceTab::getAdvSureBtn);
  onAdvance(GEVENT_ADV_RESULT_DESC, &AdvanceTab::getAdvDesc);
  onAdvance(GEVENT_EVALUATE_ADV_ENTRY, &Blacksmith::appraisalButton);
  onProbe(GEVENT_ADV_EQUIP, [this](const GuideProbe& probe) {
    // tab<> serves as a check here; once it has passed, window_ is the advance tab.
    return tab<AdvanceTab>() ? window_->revealSlot(probe.number()) : nullptr;
  });
  // This one is answered by an event of its own instead of a returned node. Without a card nothing
  // is sent; a card without component info sends an empty one.
  on(GEVENT_ADV_EQUIP_CARD, [this] {
    const auto open = tab<AdvanceTab>();
    const auto card = open ? open->getAdvEquip() : Weak<Node>();
    if (card)
      notify(ON_GEVENT_ADV_EQUIP_CARD, get_guide_component_info(*card, true).value_or(GuideComponentInfo{}));
  });
}
