/*
 * Hands events and player properties to each network in turn through `ForEach`, which logs a
 * network's exception and goes on with the next. `Construct` puts the manager into a file-wide
 * pointer, which lets the static `ProcessEvent` find it. The networks are initialized afterwards,
 * in a task of their own.
 */
#include "game/services/analytics/AnalyticsManager.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"

namespace Corvane::Analytics {

using Adapters::INetwork;

static AnalyticsManager* currentAnalytics = nullptr;

AnalyticsManager::~AnalyticsManager() {
    // If another manager has been constructed since, the pointer belongs to that one and must
    // stay.
    if (currentAnalytics == this) currentAnalytics = nullptr;
}

void AnalyticsManager::Construct(All<INetwork> networks) {
    currentAnalytics = this;
    _networks = std::move(networks);
    _disposables.Run(InitNetworks(), "the start of analytics");
}

Task<> AnalyticsManager::InitNetworks() {
    // Puts off the initialization so that `Construct` doesn't wait for it. Events fired in the
    // meantime are already passed to the networks.
    co_await Yield();
    ForEach([](INetwork& network) { network.Init(); });
}

void AnalyticsManager::ProcessEvent(const Event& event) {
    if (currentAnalytics) currentAnalytics->ForEach([&](INetwork& network) { network.ProcessEvent(event); });
}

void AnalyticsManager::Set(const std::string& name, const PropertyValue& value) {
    ForEach([&](INetwork& network) { network.Set(name, value); });
}

void AnalyticsManager::SetOnce(const std::string& name, const PropertyValue& value) {
    ForEach([&](INetwork& network) { network.SetOnce(name, value); });
}

template <class F>
void AnalyticsManager::ForEach(F action) {
    for (INetwork* network : _networks) {
        try {
            action(*network);
        } catch (...) {
            Log::Exception("analytics", std::current_exception());
        }
    }
}

}  // namespace Corvane::Analytics
