/*
 * Runs the update as a chain of delayed steps: open, download, checkVersion, then installNext and
 * install in turn for each package, and close. A step starts the next one from a callback, so a
 * failure ends the chain simply by showing a text and starting nothing more. pending_ and
 * installed_ say which package is due, restart_ gathers whether one of them needs a new start, and
 * network_ is read once at the opening. The bar and the status text are shared by all steps.
 */
#include "isolated/updatescreen.h"

#include <utility>

#include "engine/director.h"
#include "enginewrap/display.h"
#include "isolated/callplatform.h"
#include "isolated/confmanager.h"
#include "isolated/phone.h"
#include "isolated/trial.h"
#include "isolated/versions.h"
#include "isolated/widgets.h"
#include "native/updater.h"
#include "zarn/log.h"
#include "zarn/say.h"

// How far the bar has come after each step.
static constexpr double kOpened = 0.2, kDocument = 0.3, kInstalled = 0.8;

void UpdateScreen::show(Action documentRead, Action finish) {
  const auto screen = std::make_shared<UpdateScreen>(std::move(documentRead), std::move(finish));
  const auto scene = director->getRunningScene();
  scene->removeAllChildren();
  scene->addChild(screen);
  screen->open();
}

UpdateScreen::UpdateScreen(Action documentRead, Action finish)
    : documentRead_(std::move(documentRead)), finish_(std::move(finish)) {
  addChild(newLoadingPicture());

  const float width = display::width();
  const auto trough = Sprite::create("ui_login_loading_bg.png");
  trough->setPosition(width / 2, 13);
  trough->setScale(width / trough->getContentSize().width, 1);
  addChild(trough);

  const auto bar = Sprite::create("ui_login_loading.png");
  bar->setAnchor({0, 0.5});
  bar->setPosition(8, 14.6F);
  bar->setScale(0, 1);
  addChild(bar);
  bar_ = bar;
  // The bar starts at 8 and leaves 8 free at the right. A picture 472 wide on a screen of 960
  // gives (960 - 16) / 472 = 2.
  fullScale_ = (width - 16) / bar->getContentSize().width;

  const auto status = Label::create(
      say("检查更新中"), {.size = 18, .box = {492.5F, 40}, .align = Align::center, .edge = Edge::outline});
  status->setPosition(width / 2, 50);
  status->setName("status");
  addChild(status);
  status_ = status;
}

void UpdateScreen::open() {
  // The opening counts as a start at risk until `opened` calls rest(), before the screen waits for
  // the network or the player.
  trial->begin();
  constexpr const char* names[] = {"网络连接失败", "无网络连接", "2G/3G网络", "wifi网络"};
  network_ = getNetworkType();
  // The names stand in the order of the NetworkType values, which must follow each other without
  // gaps from NETWORK_FAILED on.
  vellog("当前网络环境 :", names[network_ - NETWORK_FAILED]);
  const auto opened = [this] {
    trial->rest();
    if (network_ == NETWORK_MOBILE || network_ == NETWORK_WIFI) return download();
    setStatus(say("当前网络不可用"));
    ask({say("提示"), say("当前网络不可用"), [this] { leave(); }, [this] { leave(); }});
  };
  using namespace action;
  // This runs on the bar itself, so a setProgress before its end would stop it and `opened` would
  // never be called.
  bar_->runAction(sequence({wait(1), scaleTo(1, kOpened * fullScale_, 1), call(opened)}));
}

void UpdateScreen::download() {
  const auto failure = [this](int code) { showDocumentFailure(code); };
  // At 50 percent the bar stands at 0.2 + 0.1 * 0.5 = 0.25.
  const auto progress = [this](int percent) { setProgress(kOpened + (kDocument - kOpened) * percent / 100); };
  const auto success = [this] {
    setStatus(say("版本配置文件下载成功"));
    after(0.5, [this] {
      // Comes after the download because the statistics take their address from the document.
      documentRead_();
      checkVersion();
    });
  };
  confManager->DownConf(whileAlive(this, failure), whileAlive(this, progress), whileAlive(this, success));
}

void UpdateScreen::checkVersion() {
  // GetVersion() would give an empty object for an unknown version, which names no newer one and
  // would pass the next check.
  if (!confManager->GetConf().contains(app->version))
    return setStatus(say("不明的游戏版本%s，请联系客服", app->version));
  const auto& version = confManager->GetVersion();
  // A newer application ends the chain here, before any package is installed.
  if (const auto newer = serverjson::text(version, "next"); !newer.empty()) {
    setStatus(say("最新版%s已经发布，请下载安装", newer));
    if (app->sdk_platform == "PLATFORM_IOS") callPlatform->openSoftware();
    return;
  }
  auto pending = packagesToInstall(serverjson::object(version, "res"), kPackageKey);
  // Shown to the player as error 102, the code after badDocument.
  if (!pending) return showDocumentFailure(ConfManager::circularChain);
  pending_ = std::move(*pending);
  setStatus(say("正在更新资源"));
  // Only mobile or wifi gets this far, so the question is asked just for mobile, and only when
  // there is something to load.
  if (pending_.empty() || network_ != NETWORK_MOBILE) return installNext();
  ask({say("更新"), say("当前为非wifi网络,是否继续更新？"), [this] { installNext(); }, [this] { leave(); }});
}

void UpdateScreen::installNext() {
  // With nothing pending this holds at once, so install never divides by a size of zero.
  if (installed_ == pending_.size()) return close();
  const ChainEntry& package = pending_[installed_];
  // One package that needs a restart is enough for the whole run.
  restart_ = restart_ || package.restart;
  setStatus(say("更新至版本:%s", package.version));
  after(1, [this] { install(pending_[installed_]); });
}

void UpdateScreen::install(const ChainEntry& package) {
  const auto progress = [this](int percent) {
    // Each package has an equal share. Halfway through the second of two, 1.5 / 2 = 0.75 of the
    // way from 0.3 to 0.8 puts the bar at 0.675.
    const double packages = static_cast<double>(installed_) + percent / 100.0;
    setProgress(kDocument + (kInstalled - kDocument) * packages / static_cast<double>(pending_.size()));
  };
  const auto success = [this, progress] {
    setStatus(say("资源更新成功"));
    // Has to come before installed_ grows, or the bar would jump ahead by a whole package.
    progress(100);
    after(0.5, [this] {
      ++installed_;
      installNext();
    });
  };
  // The version is copied, and installed_ stays as it is: after a failure the later packages
  // aren't tried.
  const auto failure = [this, version = package.version](int code) {
    vellog(zarn::format("updateRes failed, version : [%s] errorcode : [%d]", version, code));
    setStatus(say("资源版本%s更新失败，错误码%d", version, code));
    showRestart(say("手动重启"));
  };
  powerDownload->update({.url = package.url, .md5 = package.md5, .version = package.version},
                        whileAlive(this, failure), whileAlive(this, progress), whileAlive(this, success));
}

void UpdateScreen::close() {
  setStatus(say("解压资源"));
  setProgress(1, 1);
  after(2, [this] {
    // finish_ is called only when no package asked for a restart; otherwise the screen stays with
    // its button.
    if (!restart_) return finish_();
    setStatus(say("更新完成,请重启游戏!"));
    showRestart(say("确定"));
  });
}

// Only Android lets an application end itself.
void UpdateScreen::leave() {
  if (phone->platform == Phone::android) {
    director->end();
  } else {
    showRestart(say("手动重启"));
  }
}

// The player starts the game again by himself; the button only shows that there is nothing else to do.
void UpdateScreen::showRestart(const std::string& text) {
  // The handler looks the button up by name, since `menu` doesn't exist yet when the lambda is
  // made.
  const auto menu = newButton("restart", text, [this] { find("restart")->removeFromParent(); });
  menu->setPosition(display::center());
  addChild(menu);
}

void UpdateScreen::showDocumentFailure(int code) { setStatus(say("版本配置文件下载失败，错误码%d", code)); }

void UpdateScreen::setProgress(double share, double seconds) {
  // Ends the glide that may still be running, so that two of them don't pull at the same scale.
  bar_->stopAllActions();
  bar_->runAction(action::scaleTo(seconds, static_cast<float>(share) * fullScale_, 1));
}

void UpdateScreen::after(double seconds, Action next) {
  // The wait runs on the status label and not on the bar, where the next setProgress would stop it
  // and the following step would be lost.
  status_->runAction(action::sequence({action::wait(seconds), action::call(std::move(next))}));
}
