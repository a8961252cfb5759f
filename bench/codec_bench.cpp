#include <benchmark/benchmark.h>
#include <copy.pb.h>

#include "engine/clock.h"
#include "engine/files.h"
#include "message/router.h"

// A typical push, as a frame and through the router, beside the bare calls of the library. Packing is to cost
// no more than those. Decoding may take five times as long, because it also limits every number of the
// message.
namespace {

pb::copy::onGetList push() {
  pb::copy::onGetList list;
  list.set_reward_cd_time(3600);
  for (int id = 1001; id < 1051; ++id) {
    auto* copy = list.add_copylist();
    copy->set_copy_id(id);
    copy->set_star(3);
  }
  return list;
}

void encodeBare(benchmark::State& state) {
  const auto message = push();
  for (auto _ : state) benchmark::DoNotOptimize(message.SerializeAsString());
}

void encode(benchmark::State& state) {
  const auto message = push();
  for (auto _ : state) benchmark::DoNotOptimize(pbc->pack(message));
}

void decodeBare(benchmark::State& state) {
  const std::string bytes = push().SerializeAsString();
  for (auto _ : state) {
    pb::copy::onGetList message;
    benchmark::DoNotOptimize(message.ParseFromString(bytes));
  }
}

void decode(benchmark::State& state) {
  Owner owner;
  owner.make<Router>();
  const std::string frame = pbc->pack(push());
  router->accept<pb::copy::onGetList>([](const auto& message) { benchmark::DoNotOptimize(&message); });
  for (auto _ : state) router->receive(frame);
}

BENCHMARK(encodeBare);
BENCHMARK(encode);
BENCHMARK(decodeBare);
BENCHMARK(decode);

}  // namespace

int main(int argc, char** argv) {
  Owner owner;
  owner.make<Files>(".");
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  owner.make<Clock>();
  owner.make<Codec>();
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
