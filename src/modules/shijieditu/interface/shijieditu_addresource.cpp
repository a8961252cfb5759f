/*
 * Compares the extra packs that the configuration lists with those installed, and lets the player
 * pass or opens a dialog that installs the missing ones in turn. A configuration that has not been
 * loaded is fetched first, behind a veil. The dialog alternates between an offer with a button and
 * a busy state with a bar; a failure leads back to an offer.
 */
#include "modules/shijieditu/interface/shijieditu_addresource.h"

#include "config/zorder.h"
#include "isolated/confmanager.h"
#include "isolated/versions.h"
#include "proxy/loadingproxy.h"
#include "proxy/uimanager.h"
#include "zarn/log.h"

namespace {

using Done = std::function<void(bool)>;

constexpr const char* kVeil = "extra packs";

// Nothing when their chain is a loop.
std::optional<std::vector<ChainEntry>> missingPacks() {
  return packagesToInstall(serverjson::object(confManager->GetVersion(), "addition"), kExtraPackageKey);
}

class PackDialog : public BaseWindow {
 public:
  explicit PackDialog(Done done) : BaseWindow("shijieditu", "ditu_gengxin"), done_(std::move(done)) {
    AddListenerCLose([this] { done_(false); });
    offer(say("亲,需要更新资源才能继续进击哦"), say("更新"), [this] { installNext(); });
  }

 private:
  void offer(const std::string& message, const std::string& action, std::function<void()> act) {
    show(message, false);
    button_->setString(action);
    // The tap hides the button before `act` starts, so a second tap cannot start the same work
    // again.
    button_->AddListener([this, act = std::move(act)] {
      show(say("资源下载中..."), true);
      act();
    });
  }

  void show(const std::string& message, bool busy) {
    get<Label>("strokelabel2")->setString(message);
    button_->setVisible(!busy);
    SetCloseVisible(!busy);
    get<Node>("jindudi")->setVisible(busy);
    bar_->setVisible(busy);
    bar_->SetPercentage(0);
  }

  void installNext() {
    // The list is worked out anew for each pack and only its front is used. With two missing, the
    // success of the first calls this again for the second, and an empty list then ends the run.
    const auto packs = missingPacks();
    if (!packs) return fail(ConfManager::circularChain);
    if (packs->empty()) return finish();
    const ChainEntry& pack = packs->front();
    const auto progress = [this](int percent) { bar_->SetPercentage(percent / 100.0); };
    powerDownload->update(
        {.url = pack.url, .md5 = pack.md5, .version = pack.version, .key = kExtraPackageKey}, failure(),
        whileAlive(this, progress), whileAlive(this, [this] { installNext(); }));
  }

  PowerDownload::Failure failure() {
    return whileAlive(this, [this](int code) { fail(code); });
  }

  // The configuration may be at fault, so the next try fetches it again first.
  void fail(int code) {
    vellog("an extra pack failed with the code %s", code);
    offer(say("资源更新失败，错误码%d", code), say("重试"), [this] {
      // A failed fetch ends in `fail` as well, so the player can retry as often as needed.
      confManager->DownConf(
          failure(), [](int) {}, whileAlive(this, [this] { installNext(); }));
    });
  }

  void finish() {
    offer(say("更新完成"), say("确定"), [this] {
      CloseFrame();
      done_(true);
    });
    // Has to follow `offer`, which shows the close button again. The confirm button, which reports
    // true, is then the one left.
    SetCloseVisible(false);
  }

  const Done done_;
  const Weak<TextButton> button_ = get<TextButton>("textbutton1");
  const Weak<LoadingBar> bar_ = get<LoadingBar>("jindutiao");
};

void check(const Done& done) {
  // A looped chain opens the dialog as well; its update button then shows the error code.
  if (const auto packs = missingPacks(); packs && packs->empty()) return done(true);
  openWindow<PackDialog>(ZORDER_MAIN_DAILOG, done);
}

}  // namespace

void passPackGate(const Done& done) {
  if (confManager->IsSuccessConf()) return check(done);
  loadingProxy->Create(kVeil);
  // Wraps either outcome of the fetch so that the veil goes before anything else happens. The
  // callbacks may bring any arguments, which are dropped.
  const auto unveiled = [](auto goOn) {
    return [goOn](auto...) {
      loadingProxy->Clear(kVeil);
      goOn();
    };
  };
  confManager->DownConf(
      unveiled([done] { done(false); }), [](int) {}, unveiled([done] { check(done); }));
}
