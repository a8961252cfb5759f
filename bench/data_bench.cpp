#include <benchmark/benchmark.h>

#include "data/tables.h"
#include "every_table.h"

// All tables together are to load in less than 150 ms. The start loads none but those that its screens ask
// for.
namespace {

void everything(benchmark::State& state) {
  for (auto _ : state) {
    Owner owner;
    owner.make<data::Tables>();
    everyTable([](const auto&, const auto&) {});
  }
}

void login(benchmark::State& state) {
  for (auto _ : state) {
    Owner owner;
    owner.make<data::Tables>();
    data::cfg_res();
    data::rgba8888("ui/login.plist");
    data::cfg_skin();
    data::widget_skin();
    data::cfg_ui();
    data::PNGTable();
    data::sound();
    data::error_info();
  }
}

BENCHMARK(everything)->Unit(benchmark::kMillisecond);
BENCHMARK(login)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
  Owner owner;
  owner.make<Files>(std::filesystem::temp_directory_path());
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
