#include "isolated/launcher.h"

#include "config/build.h"
#include "engine/director.h"
#include "engine/log.h"
#include "engine/touch.h"
#include "isolated/callplatform.h"
#include "isolated/confmanager.h"
#include "isolated/phone.h"
#include "isolated/statistics.h"
#include "isolated/trial.h"
#include "isolated/updatescreen.h"
#include "isolated/versions.h"
#include "isolated/web.h"
#include "isolated/widgets.h"
#include "zarn/log.h"
#include "zarn/say.h"

static void startStatistics() {
  statistics->setDevice(get_device_uuid());
  statistics->sendStatistice(Statistics::boot);
}

static void documentFailed(int) {
  logLine("下载配置文件出错!");
  ask({say("提示"), say("下载配置文件出错!请检查网络并重启")});
}

// The log opens where the developers' own network answers.
static void openLogForDevelopers() {
  if (debugLog->isOpen() || app->check_url.empty()) return;
  logLine("[VEL_LOG] check");
  const auto answered = [](int status, const std::string&) {
    if (status == 200) debugLog->open();
  };
  httpPost(app->check_url, answered, {{"content", "x"}}, 1);
}

void Launcher::startApp() {
  logLine("start app");
  loadLauncherSheets();
  const auto scene = Scene::create();
  director->replaceScene(scene);
  if (app->env == APP_DEVELOP) {
    return confManager->DownConf(documentFailed, nullptr, [this] {
      startStatistics();
      boot();
    });
  }
  trial->restSoon();
  logLine("start update");
  openLogForDevelopers();
  scene->addChild(newLoadingPicture());
  if (!areSettingsRead()) return ask({say("提示"), say("无法读取游戏设置，请重启游戏")});
  confManager->DownConf(documentFailed, nullptr, [this] { startLogin(); });
  logLine("end update");
}

// A tap on the picture starts the login again, for a player who has left the store's screen.
void Launcher::startLogin() {
  const auto login = [this] { callPlatform->CallSdkLogin([this] { loginCompleted(); }); };
  const auto layer = TouchLayer::create();
  layer->onBegan = [](const Touch&) { return true; };
  layer->onEnded = [login](const Touch&) { login(); };
  director->getRunningScene()->addChild(layer);
  login();
}

// Several logins may have been started; the first one counts.
void Launcher::loginCompleted() {
  if (loggedIn_) return;
  loggedIn_ = true;
  UpdateScreen::show(startStatistics, [this] { boot(); });
}

// What has been installed may be to blame, which a new start can mend, or the game's own files.
static void bootFailed(const std::string& fault) {
  logLine("the game can't begin: " + fault);
  trial->fail();
  loadLauncherSheets();
  const auto scene = director->getRunningScene();
  scene->removeAllChildren();
  scene->addChild(newLoadingPicture());
  const bool patched = !get_current_version().empty() || !get_current_res_version().empty();
  ask({say("提示"), patched ? say("更新的资源有误，请重启游戏") : say("游戏文件已损坏，请重新安装")});
}

void Launcher::boot() {
  logLine("boostrap()");
  dropLauncherSheets();
  director->post([this] {
    trial->begin();
    try {
      boot_();
      trial->passSoon();
    } catch (const std::exception& error) {
      bootFailed(error.what());
      throw;
    }
  });
}
