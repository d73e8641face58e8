#include "game/app/storage/CipherUtility.h"

#include <benchmark/benchmark.h>

using namespace Quarro;

namespace {

const std::string& LargeRecord() {
    static const std::string record(100'000, 'r');
    return record;
}

void EncryptRecord(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(CipherUtility::Encrypt(LargeRecord(), "phrase"));
}
BENCHMARK(EncryptRecord)->Unit(benchmark::kMicrosecond);

void DecryptRecord(benchmark::State& state) {
    std::string text = CipherUtility::Encrypt(LargeRecord(), "phrase");
    for (auto _ : state) benchmark::DoNotOptimize(CipherUtility::Decrypt(text, "phrase"));
}
BENCHMARK(DecryptRecord)->Unit(benchmark::kMicrosecond);

void DecryptSmallValue(benchmark::State& state) {
    std::string text = CipherUtility::Encrypt(R"({"Value":40,"Label":null})", "phrase");
    for (auto _ : state) benchmark::DoNotOptimize(CipherUtility::Decrypt(text, "phrase"));
}
BENCHMARK(DecryptSmallValue)->Unit(benchmark::kMicrosecond);

}  // namespace
