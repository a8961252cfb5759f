#include "modules/yindao/interface/yindaopane.h"

#include <algorithm>
#include <ranges>

#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/juese/juese_m.h"
#include "modules/yindao/shared/tutordialogue.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

constexpr int kCatcherZ = ZORDER_MANOR - 1;

bool drawsElements(int way) { return (way >= data::kGuideExplain && way <= 4) || way == 11; }

std::string withNick(std::string line) {
  if (const auto place = line.find("%s"); place != std::string::npos)
    line.replace(place, 2, roleModel->GetCurrentRole().nick);
  return line;
}

}  // namespace

GuideOverlay::GuideOverlay() {
  catcher_->setName("guide_catcher");
  catcher_->onEnded = [this](const Touch&) {
    sound->playEffect(SOUND_FUNCTION_CLICK);
    over();
    Dispatch(GEvent::GEVENT_WAY_ONE);
  };
}

void GuideOverlay::preLoadResource() {
  resourceProxy->LoadResourceByModule("yindao");
  resourceProxy->LoadCharacterResource(kHandFigure);
}

void GuideOverlay::CreateGuideSprite(const data::GuideRow& step, const GuideTargets& targets) {
  over();
  preLoadResource();
  const auto root = std::make_shared<StepDrawing>();
  root->setName("guide");
  sceneProxy->GetCurrentScene()->addChild(root, ZORDER_GUIDE);
  root_ = root;
  targets_ = targets;
  pans_ = step.way == data::kGuidePanToBuilding || step.way == data::kGuidePanToCopy;

  if (step.way == data::kGuideExplain) addTapCatcher();
  if (drawsElements(step.way)) {
    for (const int id : step.animation | std::views::reverse)
      if (const auto* element = data::guide_resource().find(id)) addElement(*element);
  }
  if (targets.empty() || !targets.begin()->second.container || root->catcher) return;

  const GuideTarget& target = targets.begin()->second;
  if (step.way == data::kGuideReported || step.way == data::kGuideBeastTab) {
    root->addChild(std::make_shared<PulsingFrame>(target, Point{}, kBoxFrame, target.box.size()));
    addHand(target, {});
  }
  if (target.inEyes != 0) return root->addChild(std::make_shared<SwipeHint>(target));
  if (pans_ && isInSight(target)) Dispatch(GEvent::GEVENT_SLIDE_FINISH, {step.id});
}

void GuideOverlay::over() {
  if (root_) root_->removeFromParent();
  catcher_->removeFromParent();
  targets_.clear();
}

bool GuideOverlay::wouldChange(const GuideTargets& targets) const {
  const auto hasArrived = [](const GuideTarget& target) { return target.inEyes == 0 && isInSight(target); };
  return !root_ || targets != targets_ ||
         (pans_ && std::ranges::any_of(targets | std::views::values, hasArrived));
}

void GuideOverlay::addElement(const data::GuideResourceRow& element) {
  if (element.way == data::kGuideDialogue) {
    const auto dialogue = std::make_shared<TutorDialogue>(withNick(say(element.word)));
    dialogue->setPortrait(element.avatar + ".png");
    return root_->addChild(dialogue);
  }
  const auto found = targets_.find(element.on_event);
  if (found == targets_.end() || !found->second.container || found->second.inEyes != 0) return;
  const GuideTarget& target = found->second;
  if (element.way == data::kGuideBubble) {
    root_->addChild(std::make_shared<Bubble>(target, element));
  } else if (element.way == data::kGuideHand) {
    addHand(target, element.location);
  } else if (element.way == data::kGuideFrame) {
    const Size own{static_cast<float>(element.wide), static_cast<float>(element.high)};
    const Size size = element.size == data::kGuideOwnSize ? own : target.box.size();
    root_->addChild(std::make_shared<PulsingFrame>(target, element.location, element.file + ".png", size));
  }
}

void GuideOverlay::addHand(const GuideTarget& target, Point offset) {
  const Point middle = target.box.center();
  const bool flies = middle.x != lastFlight_.x && middle.y != lastFlight_.y;
  if (flies) lastFlight_ = middle;
  root_->addChild(std::make_shared<PointingHand>(target, offset, flies));
}

void GuideOverlay::addTapCatcher() {
  sceneProxy->GetCurrentScene()->addChild(catcher_, kCatcherZ);
  root_->catcher = catcher_;
  root_->addChild(std::make_shared<Spotlight>());
}
