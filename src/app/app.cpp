/*
 * Builds the whole client in one constructor and drives it frame by frame. The parts belong to
 * owner_ and reach one another through global handles such as files or director, so the order in
 * which they are made is the order of their dependencies. Settings come first, then the window
 * with sound and input, then network, packages, texts and the launcher. startApp hands control to
 * the launcher, and frame advances the director by a step.
 */
#include "app/app.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <random>

#include "app/boot.h"
#include "engine/audio.h"
#include "engine/clock.h"
#include "engine/director.h"
#include "engine/entry.h"
#include "engine/font.h"
#include "engine/input.h"
#include "engine/loop.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "engine/spriteframes.h"
#include "engine/timers.h"
#include "enginewrap/device.h"
#include "enginewrap/userdefault.h"
#include "isolated/callplatform.h"
#include "isolated/confmanager.h"
#include "isolated/launcher.h"
#include "isolated/statistics.h"
#include "isolated/trial.h"
#include "isolated/versions.h"
#include "native/connection.h"
#include "native/figures.h"
#include "native/http.h"
#include "native/updater.h"
#include "sdk/channels.h"
#include "zarn/log.h"
#include "zarn/say.h"

// Keeps freed memory in the process: the next picture or screen needs it, and getting it from the system
// again takes longer than filling it.
static void keepFreedMemory() {
#ifdef __GLIBC__
  // Blocks under 32 MiB then come from the heap and not from mappings of their own, which free
  // would return at once. The heap is trimmed when more than 128 MiB lie free at its top.
  mallopt(M_MMAP_THRESHOLD, 32 << 20);
  mallopt(M_TRIM_THRESHOLD, 128 << 20);
#endif
}

// In this order: each part may use those before it.
App::App(const Options& options) : lock_(options.folder / "lock"), hidden_(options.hidden) {
  // The lock is taken in the initializer, so a second game on the same folder stops here before it
  // has read or written settings there.
  if (lock_.isTaken()) throw std::runtime_error("It is open already.");
  keepFreedMemory();
  owner_.make<Clock>(options.stepped ? Clock::Mode::stepped : Clock::Mode::real);
  // Advanced before the other parts are made, so none of them sees the earlier time.
  if (options.stepped) gameClock->advance(options.elapsed);
  std::random_device system;  // gives 32 bits at a time, and a guest's name could be guessed from as few
  owner_.make<Random>(options.seed.value_or(std::uniform_int_distribution<std::uint64_t>()(system)));
  makeSettings(options);
  makeScreen(options);
  makeLauncher();
}

App::~App() {
  // The members are destroyed after this body, so the scenes close while the parts they use still
  // exist.
  if (director) director->closeScenes();
}

void App::makeSettings(const Options& options) {
  owner_.make<Files>(options.folder);
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  // Build needs the search paths above to find its configuration, and the language folders below
  // need app->lang from Build. Hence the two loops, in this order.
  owner_.make<Build>(options.settings);
  // Pictures with painted words: those of another language lie in a folder of its name.
  for (const auto& folder : resourceFolders()) files->insertSearchPath(folder / app->lang);
  const bool develop = app->env == APP_DEVELOP;
  if (develop) files->addSearchPath("workspace");  // a developer's own files, searched last
  owner_.make<zarn::DebugLog>(
      zarn::DebugLog::Options{.open = develop || app->server_type == SERVER_TYPE_LOCAL,
                              .showPlaces = app->debug_traceback,
                              .errors = develop ? options.folder : std::filesystem::path()});
  owner_.make<UserDefault>(options.folder / "settings", &lock_);
  owner_.make<ProtectedStore>(options.folder / "secrets", &lock_);
  owner_.make<Device>();
  owner_.make<Phone>(options.phone);
}

void App::makeScreen(const Options& options) {
  Screen::Options window{
      .width = options.width, .height = options.height, .title = "client", .hidden = options.hidden};
  const auto setting = [](const char* key) {
    // A missing setting counts as 0, so the window keeps the size from the options unless both
    // numbers are kept and positive.
    return static_cast<int>(userDefault->GetNumberForKey(key).value_or(0));
  };
  if (app->env == APP_DEVELOP && setting("width") > 0 && setting("height") > 0) {
    window.width = setting("width");
    window.height = setting("height");
  }
  owner_.make<Screen>(window);
  owner_.make<Audio>(options.hidden ? Audio::Output::none : Audio::Output::speakers);
  owner_.make<Textures>();
  owner_.make<SpriteFrames>();
  owner_.make<Fonts>();
  owner_.make<Timers>();
  // Takes the size from window, not from options, since a developer's settings may have replaced
  // it.
  owner_.make<Director>(Screen::pointsFor(window.width, window.height));
  owner_.make<Input>();
  makeFigures(owner_);
}

void App::makeLauncher() {
  owner_.make<Http>();
  owner_.make<Connection>();
  owner_.make<Trial>(get_storage_path() += ".trial");
  // Trial is made before this because the callback uses it: each value kept through here also
  // makes the trial forget. The result tells whether the value was stored.
  owner_.make<PowerDownload>(get_storage_path(), [](const std::string& key, const std::string& value) {
    const bool isKept = userDefault->SetStringForKey(key, value);
    trial->forget();
    return isKept;
  });
  if (app->env == APP_PRODUCT && areSettingsRead()) {
    dropOldPackages();
    // Asked before begin, so that the answer concerns an earlier run and not the one starting now.
    if (trial->hasFailed()) dropFailedPackages();
    trial->begin();
  }
  // Follows the dropping of packages and precedes the texts, so that i18n loads with the patch
  // folder already among the search paths.
  files->insertSearchPath(powerDownload->patchFolder());

  owner_.make<zarn::I18n>();
  i18n->load(app->lang);
  if (app->env == APP_DEVELOP) i18n->collectMissing(files->writable() / "lang.csv");

  owner_.make<ConfManager>();
  // The store adapter is passed as a function and so not made on this line; the analytics adapter
  // is made at once.
  owner_.make<CallPlatform>([] { return makeStoreAdapter(app->sdk_platform); },
                            makeAnalyticsAdapter(app->sdk_stat));
  owner_.make<Statistics>();
  // boot does not run here but when the launcher calls it, by which time all the parts above
  // exist.
  owner_.make<Launcher>([this] { boot(owner_); });
}

void App::startApp() {
  enter("startApp", [] { launcher->startApp(); });
}

void App::frame() {
  director->step();
  // A hidden game goes through the same step and leaves out just the showing.
  if (!hidden_) screen->show();
}

void App::run() { runLoop(); }
