#include <array>
#include <filesystem>

#include "../support/temporaryfolder.h"
#include "app/app.h"
#include "app/boot.h"
#include "engine/director.h"
#include "engine/input.h"
#include "engine/log.h"
#include "message/router.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "story/eyes.h"
#include "story/samples.h"
#include "twist.h"

// Messages that are well formed, but wrong in some fields, meet the services, models and screens of a running
// game.
namespace {

using google::protobuf::Message;

constexpr std::array kButtons{"iconRoleBtn",  "iconBagBtn",       "iconShopBtn",   "iconGiantBtn",
                              "iconTaskbtn",  "iconMailBtn",      "iconFriendBtn", "iconRankbtn",
                              "iconArenaBtn", "iconTranscriptBtn"};

// A veteran on the main screen, or in the window behind one of its buttons, without any server.
class Game {
 public:
  explicit Game(const char* button) {
    director->replaceScene(Scene::create());
    pass(1);
    boot(parts_);
    samples_ = sampleMessages();
    accountModel->SetIsInLogin(true);
    accountModel->SetIsFirstPlayer(false);
    for (const auto& sample : samples_)
      if (messageName(*sample->GetDescriptor()) == "player.Update") router->receive(pbc->pack(*sample));
    constexpr int kLongestWay = 600;
    for (int left = kLongestWay; left > 0 && !Eyes::findElement(button); --left) pass(1);
    const auto found = Eyes::findElement(button);
    if (!found) throw std::runtime_error("the main screen did not come");
    input->tap(found->getScreenBox().center());
    pass(60);
  }
  ~Game() { director->closeScenes(); }

  // The input tells which message, and then in which ways it is wrong.
  void hear(const unsigned char* data, std::size_t size) {
    constexpr std::size_t kMostTwists = 4;
    const auto number = [&](std::size_t index) {
      return 2 * index + 1 < size ? data[2 * index] * 256 + data[2 * index + 1] : 0;
    };
    const Message& sample = *samples_[number(0) % samples_.size()];
    std::unique_ptr<Message> message(sample.New());
    message->CopyFrom(sample);
    for (std::size_t i = 1; i <= kMostTwists && 2 * i < size; ++i) {
      const Twists twists(*message);
      if (twists.count() > 0) message = twists.make(number(i) % twists.count());
    }
    router->receive(pbc->pack(*message));
    pass(1);
  }

 private:
  void pass(int frames) {
    for (; frames > 0; --frames) app_.frame();
  }

  const TemporaryFolder folder_;
  App app_{{.folder = folder_,
            .hidden = true,
            .stepped = true,
            .seed = 1,
            .settings = {{"server_type", "local"}}}};
  Owner parts_;
  std::vector<std::unique_ptr<Message>> samples_;
};

}  // namespace

// A start costs as much as many inputs, so one game hears thousands.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
  constexpr int kInputs = 2000;
  setLogSink([](std::string_view) {});
  static auto& game = *new std::optional<Game>;  // never ends: at the program's end its log is gone before it
  static int heard = 0;
  if (heard % kInputs == 0) {
    game.reset();
    game.emplace(kButtons[heard / kInputs % kButtons.size()]);
  }
  ++heard;
  game->hear(data, size);
  return 0;
}
