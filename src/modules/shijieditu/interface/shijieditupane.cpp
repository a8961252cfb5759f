/*
 * Puts the world map together from the scroller, the copy icons and the fixed controls, and passes
 * what the player does on as events. Moving the scroller builds the pages near the view; lifting
 * the finger leads to a tap on a copy or to a slide. Whether normal or elite copies show is kept
 * in `worldmapModel`, and `applyView` brings the icons, the bar and the unlock show in line with
 * it. Icons, pages and the unlock show hang on the moving map, while controls, banner and flying
 * star hang on the screen.
 */
#include "modules/shijieditu/interface/shijieditupane.h"

#include <algorithm>

#include "config/events.h"
#include "config/sounds.h"
#include "engine/files.h"
#include "engine/touch.h"
#include "modules/fuben/fuben_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/shijieditu/events.h"
#include "modules/shijieditu/interface/randomcopybutton.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "modules/zhandou/events.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

// The halo of `markTaskCopy` is added with the default depth 0, which is `kHalo` here, so it lies
// under the icons. Moving the values would break that match.
enum Depth { kLand = -2, kMist, kHalo, kCopies, kSigns, kUnlock };

// With page 5 in view, pages 2 to 7 are built, as far as they exist.
constexpr int kPagesBefore = 3, kPagesAfter = 2;  // built around the one in view

int lastDrawn(int newest) {
  // The last id before those of the first chapter without a page; a newer copy is cut down to it.
  const int last = data::copyId(data::kNormalCopy, WorldmapModel::GetMapPages() + 1) - 1;
  return std::min(newest, last);
}

int pageOf(int copy) { return WorldmapModel::GetScreenOfCopyId(copy).value_or(1); }

bool hasRewardReady(int chapter) {
  return std::ranges::count(copyModel->GetReward_ID(chapter), StarRewardTier::ready, &StarRewardTier::state);
}

std::shared_ptr<Sprite> landOf(int page) {
  const auto file = [](int number) {
    return zarn::format("resource/worldmap/worldmap_block_%s.png", number);
  };
  // A page without a picture of its own borrows that of page 1 but keeps its own number in the
  // name.
  const auto land = Sprite::fromFile(files->find(file(page)) ? file(page) : file(1));
  land->setName(zarn::format("block%d", page));
  land->setAnchor({0, 0});
  // Each axis is stretched on its own, so the land fills the page exactly whatever the shape of
  // the screen.
  land->setScale(display::width() / land->getContentSize().width,
                 display::height() / land->getContentSize().height);
  return land;
}

// Fingers find the button around its pictures, too.
void widenReach(Button& button) {
  constexpr float kReach = 1.5F;
  const auto [width, height] = button.getContentSize();
  button.setContentSize({width * kReach, height * kReach});
  // The area grows from its corner, so the pictures move by a quarter of the old size to stay in
  // its middle: a width of 40 becomes 60, and they shift by 10.
  for (const auto look : {MenuItem::normal, MenuItem::selected, MenuItem::disabled})
    button.getLook(look)->setPosition(width * (kReach - 1) / 2, height * (kReach - 1) / 2);
}

}  // namespace

WorldmapScreen::WorldmapScreen(int newest)
    : Layer(display::size()),
      newest_(newest),
      scroller_(std::make_shared<MapScroller>(pageOf(lastDrawn(newest)))),
      icons_(std::make_shared<CopyIcons>(lastDrawn(newest))) {
  setName("shijieditu");
  addChild(PriorityLayer::create(), -1);
  addChild(scroller_);
  scroller_->map->addChild(icons_, kCopies);
  // The order counts: `turnTo` builds the first pages through `onMove`, which must be set by then,
  // and both it and `applyView` look up buttons that `addControls` creates.
  listenToScroller();
  addControls();
  turnTo(pageOf(copyModel->GetCopyLastId()));
  applyView();
}

void WorldmapScreen::listenToScroller() {
  scroller_->onPress = [this](Point place) {
    // Also overwritten when the finger hits no icon, so that a release does not act on the icon of
    // an earlier touch.
    pressed_ = icons_->icon(icons_->pressedAt(place));
    if (pressed_) CopyIcons::press(*pressed_.lock());
  };
  scroller_->onRelease = [this] {
    if (pressed_) icons_->release(*pressed_.lock());
  };
  scroller_->onTap = [this](Point place) { tapCopy(icons_->tappedAt(place)); };
  scroller_->onMove = [this] { buildPagesInView(); };
  scroller_->onSlideEnd = [this] {
    showArrows(WorldmapModel::GetMapPages());
    Dispatch(Event::EVENT_WORLDMAP_SLIDEMAP);
  };
}

void WorldmapScreen::addControls() {
  const auto place = [this](const std::shared_ptr<Node>& control, Point corner) {
    control->setPosition(corner);
    addChild(control);
    return control;
  };
  const auto addButton = [&](const char* name, const char* skin, Point middle, std::function<void()> tap) {
    const auto button = Button::create({.skin = skin});
    button->setName(name);
    button->setStandalone();
    button->AddListener(std::move(tap));
    place(button, middle);
    return button;
  };
  const auto [width, height] = display::size();
  // No check for the ends is needed here, as the scroller clamps the page it is asked for.
  addButton("leftBtn", "guankasanjiao", {25, height / 2}, [this] { turnTo(scroller_->page() - 1); });
  addButton("rightBtn", "guankasanjiao2", {width - 25, height / 2},
            [this] { turnTo(scroller_->page() + 1); });
  widenReach(*addButton("exitBtn", "btnWorldmapExit", {width - 40, height - 40},
                        [this] { Dispatch(Event::EVENT_WORLDMAP_LEAVE); }));

  const auto bar = uiManager->CreatePane("shijieditu", "ditu_dilan");
  place(bar, {(width - bar->getContentSize().width) / 2, 0});
  bar->get<Button>("toElite")->AddListener([this] { switchView(); });
  bar->get<Button>("toNormal")->AddListener([this] { switchView(); });
  const auto random =
      std::make_shared<RandomCopyButton>([this] { Dispatch(Event::EVENT_EXPLORE_FIGHT_ENTER); });
  // The pane's node `suiji` only lends its position; the button becomes a child of the bar, which
  // keeps it alive, while `explore_` holds it weakly.
  random->setPosition(bar->get<Node>("suiji")->getPosition());
  bar->addChild(random);
  explore_ = random;
}

void WorldmapScreen::askForExplorations() { explore_->ask(); }

void WorldmapScreen::buildPagesInView() {
  const int last = std::min(scroller_->page() + kPagesAfter, WorldmapModel::GetMapPages());
  // Runs on every move of the map. The keys of `starBoxes_` serve as the record of built pages, so
  // each page is built once and then stays.
  for (int page = std::max(1, scroller_->page() - kPagesBefore); page <= last; ++page)
    if (!starBoxes_.contains(page)) buildPage(page);
}

void WorldmapScreen::buildPage(int page) {
  const auto add = [&](const std::shared_ptr<Node>& node, Point onPage, Depth depth) {
    // Turns a place on the page into one on the map: page 3 begins two screen widths from the
    // left.
    node->setPosition(onPage + Point{static_cast<float>(page - 1) * display::width(), 0});
    scroller_->map->addChild(node, depth);
  };
  const auto [width, height] = display::size();
  add(landOf(page), {}, kLand);
  // Centred on the left edge, the mist covers the seam to the page before, which page 1 does not
  // have.
  if (page > 1) add(Sprite::create("worldmap_mist.png"), {0, height / 2}, kMist);

  const auto title = Sprite::create(zarn::format("worldmap_title%d.png", page));
  title->setName(zarn::format("title%d", page));
  add(title, {width / 2, height - title->getContentSize().height / 2}, kSigns);

  const auto box = uiManager->CreatePane("shijieditu", "ditu_xingxing");
  box->setName(zarn::format("starbox%d", page));
  box->get<Label>("xingshu")->setString(std::to_string(copyModel->GetChapterCopyStar(page)));
  box->get<Button>("baoxiang")->AddListener([this, page] {
    Dispatch(Event::EVENT_WORLDMAP_STARBOX, {page});
  });
  // The glow plays all the time; `refreshStarBox` merely shows or hides it.
  AnimationProxy::Play(*box->get<Sprite>("guang"), "star_reward_effect", {.times = AnimationProxy::forever});
  add(box, {width - box->getContentSize().width - 15, 5}, kSigns);
  // Must be stored before the refresh, which looks the box up with `at` and would throw without
  // it.
  starBoxes_[page] = box;
  refreshStarBox(page);
}

void WorldmapScreen::refreshStarBoxes() {
  for (const auto& [chapter, box] : starBoxes_) refreshStarBox(chapter);
}

void WorldmapScreen::refreshStarBox(int chapter) {
  const auto& box = starBoxes_.at(chapter);
  box->setVisible(funcModel->GetFuncSwitch(kStarRewardFunction));
  box->get<Node>("guang")->setVisible(hasRewardReady(chapter));
}

void WorldmapScreen::turnTo(int page) {
  scroller_->jumpTo(page);
  // `jumpTo` does not report `onSlideEnd`, so the arrows are brought up to date here, and no slide
  // event goes out.
  showArrows(scroller_->lastPage());
}

void WorldmapScreen::showArrows(int lastPage) {
  find("leftBtn")->setVisible(scroller_->page() > 1);
  find("rightBtn")->setVisible(scroller_->page() < lastPage);
}

void WorldmapScreen::switchView() {
  if (!funcModel->GetFuncSwitch(kEliteFunction))
    return uiManager->CreateAlert({say("通关第一章第9关《愤怒海神》后解锁精英副本")});
  // The model changes first because `applyView` reads it; the event comes last, when the screen
  // already shows the new view.
  worldmapModel->SetEliteView(!worldmapModel->IsEliteView());
  applyView();
  Dispatch(Event::EVENT_WORLDMAP_SWITCH_COPY);
}

void WorldmapScreen::applyView() {
  const bool elite = worldmapModel->IsEliteView();
  icons_->showView(elite);
  get<Node>("toElite")->setVisible(!elite);
  get<Node>("toNormal")->setVisible(elite);
  // The show is a child of the map and not of the normal view, so hiding that view would leave it
  // standing.
  if (unlock_) unlock_->setVisible(!elite);
}

void WorldmapScreen::tapCopy(int copy) {
  if (copy == 0) return;
  // An open copy is reported, except while the unlock show still plays. A closed one gets a hint
  // if it is of the advanced or devil type; other types stay silent.
  if (copyModel->IsCopyOpen(copy, true)) {
    if (unlock_ && unlock_->isPlaying()) return;
    sound->playEffect(SOUND_COMMON_CLICK);
    Dispatch(Event::EVENT_CLICK, {copy});
  } else if (CopyModel::GetCopyType(copy) == TYPE_MAP_ADVANCED) {
    uiManager->CreateAlert({say("通关第一章第9关《愤怒海神》后解锁")});
  } else if (CopyModel::GetCopyType(copy) == TYPE_MAP_DEVIL) {
    uiManager->CreateAlert({say("通关第二章第12关《城门之桥》后解锁")});
  }
}

void WorldmapScreen::PlayNewOpen() {
  const auto icon = icons_->icon(newest_);
  if (!icon) return;  // the last copy of all has no successor
  const auto show = std::make_shared<UnlockShow>(newest_, icon, *this);
  scroller_->map->addChild(show, kUnlock);
  unlock_ = show;
  // Hides the new show at once if the elite view is on.
  applyView();
}

void WorldmapScreen::DeleteAni() {
  if (unlock_) unlock_->dismiss();
}

void WorldmapScreen::ShowRewardStarEffect() {
  const auto [copy, starsBefore] = worldmapModel->GetPlayingCopy();
  const auto icon = icons_->icon(copy);
  const auto box = starBox(pageOf(copy));
  // The second value is the chapter's total before the battle: 12 then and 14 now sends one star,
  // 12 and 12 none. The box can be missing when its page is not built, or hidden while its
  // function is locked.
  if (!icon || !box || !box->isVisible() || copyModel->GetChapterCopyStar(pageOf(copy)) <= starsBefore)
    return;
  const auto middle = [](const Node& node) {
    // Icon and box move with the map but the star flies over the screen, so both places are
    // converted.
    return node.toScreen({node.getContentSize().width / 2, node.getContentSize().height / 2});
  };
  flyStar(*this, middle(*icon), middle(*box));
}

void WorldmapScreen::CreateTaskCopy(int copy) {
  if (const auto icon = icons_->icon(copy)) markTaskCopy(*scroller_->map, *icon);
}

// The way to a copy of the other view is the button that switches.
std::optional<GuideComponentInfo> WorldmapScreen::locateCopy(int copy) const {
  const std::shared_ptr<Node> icon = icons_->icon(copy);
  // The parent is the view that holds the icon, and `showView` decides which view is visible.
  const bool isShown = icon && icon->getParent()->isVisible();
  const auto widget = !icon || isShown ? icon : getSwitchCopyBtn();
  auto info = get_guide_component_info(widget);
  if (!info) return {};
  info->container = widget->getParent();
  // Copy on page 2 with page 4 in view: -2, so `inEyes` is 1; a later page gives 2, the page in
  // view 0. The switch button does not scroll, so it counts as in view.
  const int pagesAhead = isShown ? pageOf(copy) - scroller_->page() : 0;
  info->inEyes = pagesAhead == 0 ? 0 : pagesAhead < 0 ? 1 : 2;
  return info;
}

std::shared_ptr<Node> WorldmapScreen::starBox(int chapter) const {
  const auto found = starBoxes_.find(chapter);
  return found == starBoxes_.end() ? nullptr : found->second;
}

std::shared_ptr<Node> WorldmapScreen::getSwitchCopyBtn() const {
  return find(worldmapModel->IsEliteView() ? "toNormal" : "toElite");
}
