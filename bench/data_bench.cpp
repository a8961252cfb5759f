/*
 * Measures loading the tables from nothing: each iteration makes a new owner with its own tables
 * and visits them with a callback that does nothing. main sets up the search paths first and keeps
 * them for all iterations.
 */
#include <benchmark/benchmark.h>

#include "data/tables.h"
#include "every_table.h"

// All tables together are to load in less than 150 ms.
namespace {

void everything(benchmark::State& state) {
  for (auto _ : state) {
    Owner owner;
    owner.make<data::Tables>();
    everyTable([](const auto&, const auto&) {});
  }
}

BENCHMARK(everything)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
  Owner owner;
  owner.make<Files>(std::filesystem::temp_directory_path());
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
