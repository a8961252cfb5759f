/*
 * Turns the names of channels and services into adapters and numbers. One constant table serves
 * both lookups for stores, so a new channel is one more row there.
 */
#include "sdk/channels.h"

#include "sdk/adapters.h"
#include "zarn/error.h"

namespace {

// Gives the constructors of different adapters one signature, so that the table can hold them as
// plain function pointers.
template <class Adapter>
std::shared_ptr<StoreAdapter> make() {
  return std::make_shared<Adapter>();
}

struct Channel {
  const char* name;
  int number;
  std::shared_ptr<StoreAdapter> (*make)();
};

// The three without an adapter are known to the center server; builds for them need one.
constexpr Channel kChannels[] = {
    {"PLATFORM_MINE", 1, make<StoreAdapter>},
    {"PLATFORM_IOS_KZ", 2, nullptr},
    {"PLATFORM_IOS_WV", 3, nullptr},
    {"PLATFORM_IOS_K7", 4, nullptr},
    {"PLATFORM_IOS", 5, make<IosStore>},
    {"PLATFORM_VU", 6, make<VuStore>},
    {"PLATFORM_PEL", 7, make<PelStore>},
    {"PLATFORM_DEMO", 1, make<DemoStore>},
    {"PLATFORM_DEMO_INFORM", 1, make<InformingDemoStore>},
};

const Channel* find(const std::string& name) {
  for (const Channel& channel : kChannels) {
    // `name` is a std::string, so this compares the texts, not the pointers.
    if (channel.name == name) return &channel;
  }
  return nullptr;
}

}  // namespace

std::shared_ptr<StoreAdapter> makeStoreAdapter(const std::string& channel) {
  const Channel* found = find(channel);
  // A row without an adapter throws just as an unknown name does: PLATFORM_IOS_KZ has the number 2
  // but ends here.
  if (!found || !found->make) throw zarn::Error("no store adapter for " + channel);
  return found->make();
}

std::unique_ptr<AnalyticsAdapter> makeAnalyticsAdapter(const std::string& service) {
  if (service == "none") return std::make_unique<AnalyticsAdapter>();
  if (service == "analytics") return std::make_unique<Analytics>();
  throw zarn::Error("no analytics adapter for " + service);
}

int platformNumber(const std::string& channel) {
  const Channel* found = find(channel);
  // Numbers are not unique: PLATFORM_MINE and both demo channels give 1, so a number can't be
  // turned back into a channel.
  return found ? found->number : 100'000'000;
}
