#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "engine/inject/Construct.h"
#include "game/services/analytics/INetwork.h"

namespace Corvane::Analytics {

// Passes on all events and player properties to each network. If one of them fails, the others and the game
// carry on. Created with the app-wide container, before any scene.
class AnalyticsManager final : public IAnalyticsProfile {
public:
    AnalyticsManager() = default;
    ~AnalyticsManager();

    void Construct(All<Adapters::INetwork> networks);

    // Called through `AnalyticsEvent`.
    static void ProcessEvent(const Event& event);
    void Set(const std::string& name, const PropertyValue& value) override;
    void SetOnce(const std::string& name, const PropertyValue& value) override;

private:
    Task<> InitNetworks();
    template <class F>
    void ForEach(F action);

    std::vector<Adapters::INetwork*> _networks;
    Disposables _disposables;
};

}  // namespace Corvane::Analytics
