// What the plunder controller does from the start of a raid to the return from its result.
#include "config/events.h"
#include "config/sounds.h"
#include "config/status.h"
#include "modules/juese/juese_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/raidbattle.h"
#include "modules/lueduo/interface/targetscreen.h"
#include "modules/lueduo/lueduo_c.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/lueduo/lueduo_s.h"
#include "modules/shangdian/events.h"
#include "modules/xitong/events.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/youjian/youjian_m.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

// The hero fights as a copy, so neither damage nor talents stay with the player's own.
FightData raidOn(const RaidTarget& target) {
  FightData fight = meta::GetPlunderData(
      {target.rival, {target.defenceInfo.begin(), target.defenceInfo.end()}, target.beastInfo, target.techs});
  // The copy has to come before the healing, which would otherwise change the player's own hero.
  // It is a copy of the record itself; what the record shares by pointer is still shared.
  fight.role = std::make_shared<Vo_Juese_Class>(*fight.role);
  // The qualified name calls the version of BattleUnit directly, even if a derived class overrides
  // it.
  fight.role->BattleUnit::RestoreHpSp();
  fight.is_revenge = target.isRevenge;
  return fight;
}

// For who has left the raid's result before its numbers came.
void toastResult(const pb::plunder::onOver& result) {
  for (const auto& [type, amount] :
       {std::pair{"silver", result.silver()}, {"jewel", result.jewel()}, {"element", result.element()}}) {
    if (amount > 0) uiManager->CreateRewardMsg({.type = type, .cnt = static_cast<int>(amount)});
  }
  // A gain of 12 reads "+12" and a loss of 5 reads "-5", as a negative number brings its own sign.
  // A score of 0 shows nothing.
  if (result.score() != 0)
    showToast({say("掠夺积分") + zarn::format(result.score() > 0 ? "+%d" : "%d", result.score())});
}

}  // namespace

void PlunderController::listenToRaid() {
  on(Event::EVENT_PLUNDER_ON_OVER, [this](const pb::plunder::onOver& loot) {
    // A raid that is still being fought can't be the one this loot belongs to, so its numbers
    // appear as messages and leave the running raid alone.
    if (!raid_ || !raid_->isOver()) return toastResult(loot);  // also in the next raid
    raid_->RefreshPlunderResult(loot);
    sound->stopMusic();
  });
  // The rival could be raided when he was found, but can't be any more. The server takes the team back.
  on(Event::EVENT_SYSTEM_STATUS, [this](int code) {
    // Once a raid is over its result stands, and a late status code no longer ends it.
    if (code != status::PLUNDER_MATCH || !raid_ || raid_->isOver()) return;
    plunderService->leaveMatch();
    raid_->abandon();
  });
  // This raid is fought without the server: nothing is sent at its start or end, and only the way
  // out is listened to. It gets no extra seconds.
  on(Event::EVENT_PLUNDER_FIGHT_TEST, [this](const FightData& fight) {
    const auto scene = sceneProxy->RunWithScene(SCENE_NAME_FIGHT);
    RaidBattle::load(fight);
    const auto raid = std::make_shared<RaidBattle>(fight, 0);
    scene->addChild(raid);
    raid_ = raid;
    raid_->AddListener(this, Event::EVENT_PLUNDER_GET_INFO,
                       [this] { leaveRaid(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER); });
  });
}

void PlunderController::startRaid() {
  if (!target_) return;  // it has begun
  // The fight is put together first, while the deploy info and the target screen still exist.
  const FightData fight = raidOn(plunderModel->GetTarget());
  mercenaryModel->DeleteDeployInfo();
  // The countdown must not ask for a second raid while the scenes change.
  target_->stopClock();
  leaveWithScene(target_);
  closeTarget();
  closeWindow();
  notify(Event::EVENT_SHOP_HIDE);
  resourceProxy->LoadStart();
  RaidBattle::load(fight);
  raidLoads_ = true;
  // The fight is captured by value because this may run after startRaid() has returned. The flag
  // is taken and cleared in one step, so the raid opens at most once, and not at all if suspend()
  // came in between.
  const auto open = [this, fight] {
    if (std::exchange(raidLoads_, false)) openRaid(fight);
  };
  sceneProxy->ReplaceScene(
      {.initScene = [] { return sceneProxy->CreateScene(SCENE_NAME_FIGHT); }, .onInitView = open});
}

void PlunderController::openRaid(const FightData& fight) {
  raid_ = openWindow<RaidBattle>(0, fight, PlunderModel::GetPlunderExtraTime());
  // The listeners are in place before the server is told of the beginning, so what the raid
  // reports from then on is passed on. Trap and magic events go straight to the server.
  raid_->AddListener(this, Event::EVENT_PLUNDER_DELETE_MONSTER,
                     [](int trap) { plunderService->deleteMonster(trap); });
  raid_->AddListener(this, Event::EVENT_PLUNDER_USE_MAGIC, [](int id) { plunderService->UseMagic(id); });
  // The raid tells only its own listeners of combos, so they are repeated here for the rest of the
  // program.
  raid_->AddListener(this, Event::EVENT_CHARACTER_COMBO,
                     [](const CharacterCombo& combo) { notify(Event::EVENT_CHARACTER_COMBO, combo); });
  // The outcome goes to the server here; the loot comes back later with EVENT_PLUNDER_ON_OVER,
  // which fills the result window.
  raid_->AddListener(this, Event::EVENT_PLUNDER_FIGHT_OVER, [](const pb::plunder::over& outcome) {
    sound->playEffect(SOUND_EXIT_GAME);
    plunderService->over(outcome);
  });
  raid_->AddListener(this, Event::EVENT_PLUNDER_ENTER_RESULT, [] { notify(GEvent::GEVENT_CLICK, {}); });
  // The raid reports one of two events when it is left: this one leads back to plundering, the
  // next one to the mail.
  raid_->AddListener(this, Event::EVENT_PLUNDER_GET_INFO,
                     [this] { leaveRaid(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER); });
  raid_->AddListener(this, Event::EVENT_REVENGE_BACK_TO_MAIL,
                     [this] { leaveRaid(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_MAIL); });

  // Only a revenge passes on the index kept by the mail model; an ordinary raid sends none.
  plunderService->begin(fight.is_revenge ? mailModel->GetRevengeIndex() : std::nullopt);
  if (!fight.is_revenge) sound->playMusic(BACKGROUND_MUSIC_PLUNDER);
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_PLUNDER_BEGIN_BTN"});
}

void PlunderController::leaveRaid(const zarn::Event<>& jump) {
  // A second report of leaving finds no raid and does nothing.
  if (!raid_) return;
  leaveWithScene(raid_);
  roleModel->Refresh();  // heals the mercenaries, which were the hero's own records
  notify(jump);
  closeWindow();
}
