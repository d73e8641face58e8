#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "tools/AllocationCount.h"

#include <algorithm>
#include <chrono>

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

template <class F>
double MeasureSeconds(F run) {
    auto start = std::chrono::steady_clock::now();
    run();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Calls `measured` and `reference` in turn. Reports the median ratio of their times, and how often `measured`
// allocates per call.
template <class F, class G>
void Compare(benchmark::State& state, F measured, G reference) {
    std::vector<double> ratios;
    ratios.reserve(10'000'000);
    long allocations = 0;
    for (auto _ : state) {
        long before = allocationCount;
        double time = MeasureSeconds(measured);
        allocations += allocationCount - before;
        ratios.push_back(time / MeasureSeconds(reference));
    }
    std::nth_element(ratios.begin(), ratios.begin() + ratios.size() / 2, ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
    state.counters["allocations"] = static_cast<double>(allocations) / static_cast<double>(ratios.size());
}

// A property with 1,000 subscribers against 1,000 plain calls. The ratio should be at most 2.
void PropertyAgainstFunctions(benchmark::State& state) {
    long sum = 0;
    auto add = [&sum](int value) { sum += value; };
    Property<int> property(0);
    std::vector<Subscription> subscriptions;
    std::vector<std::function<void(int)>> functions;
    for (int i = 0; i < 1000; ++i) {
        subscriptions.push_back(property.Subscribe(add));
        functions.emplace_back(add);
    }
    int value = 0;
    Compare(
        state,
        [&] {
            for (int i = 0; i < 10; ++i) property.Set(++value);
        },
        [&] {
            for (int i = 0; i < 10; ++i) {
                ++value;
                for (auto& function : functions) function(value);
            }
        });
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(PropertyAgainstFunctions);

// A value that passes through six operators shouldn't allocate.
void Operators(benchmark::State& state) {
    Clocks clocks;
    Subject<int> left, right;
    long sum = 0;
    Subscription subscription = (CombineLatest(left, right) | Where([](int l, int) { return l > 0; }) |
                                 Select([](int l, int r) { return l + r; }) | Scan(0L, std::plus<long>()) |
                                 Pairwise() | Debounce(0, TimeKind::Frames))
                                    .Subscribe([&](const Pair<long>& pair) { sum += pair.Current; });
    auto frame = [&] {
        left.Next(2);
        clocks.BeginFrame(0.01);
        clocks.ResumeDueWaits();
    };
    right.Next(1);
    // The first frames allocate memory for the list of timers.
    for (int i = 0; i < 3; ++i) frame();
    long before = allocationCount;
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(allocationCount - before);
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(Operators);

Task<> CountFrames(long* count) {
    for (;;) {
        co_await Yield();
        ++*count;
    }
}

// Returns the median time of a frame that resumes `taskCount` waiting tasks. Adds the allocations of all
// measured frames to `allocations`.
double MedianFrameSeconds(int taskCount, long* allocations) {
    Clocks clocks;
    long count = 0;
    std::vector<Task<>> waitingTasks;
    for (int i = 0; i < taskCount; ++i) waitingTasks.push_back(CountFrames(&count));
    double times[101];
    long before = allocationCount;
    for (double& time : times) {
        time = MeasureSeconds([&] {
            clocks.BeginFrame(0.01);
            clocks.ResumeDueWaits();
        });
    }
    *allocations += allocationCount - before;
    std::nth_element(times, times + 50, times + 101);
    return times[50];
}

// A frame with 10,000 waiting tasks against ten frames with 1,000. The ratio is near 1 if the cost per task
// stays the same.
void WaitingTasks(benchmark::State& state) {
    std::vector<double> ratios;
    long allocations = 0;
    double secondsForMany = 0;
    for (auto _ : state) {
        secondsForMany = MedianFrameSeconds(10'000, &allocations);
        ratios.push_back(secondsForMany / (10 * MedianFrameSeconds(1'000, &allocations)));
    }
    std::nth_element(ratios.begin(), ratios.begin() + ratios.size() / 2, ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
    state.counters["allocations"] = static_cast<double>(allocations);
    state.counters["ns_per_task"] = secondsForMany / 10'000 * 1e9;
}
BENCHMARK(WaitingTasks);

}  // namespace
