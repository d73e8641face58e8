#pragma once

#include "engine/data/Json.h"
#include "game/services/analytics/INetwork.h"

#include <vector>

namespace Engine {
class ProductAnalytics;
}

namespace Corvane::Analytics::Adapters {

// Sends everything to product analytics; a payment counts there as revenue, not as an event. Anything
// reported before the service is ready is queued.
class ProductAnalyticsAdapter final : public INetwork {
public:
    // `config.Secret` is the service's API key. `service` must outlive the adapter.
    ProductAnalyticsAdapter(NetworkConfig config, ProductAnalytics& service)
        : _config(std::move(config)), _service(service) {}

    void Init() override;
    void ProcessEvent(const Event& event) override;
    void Set(const std::string& name, const PropertyValue& value) override;
    void SetOnce(const std::string& name, const PropertyValue& value) override;

private:
    struct Property {
        std::string Name;
        PropertyValue Value;
        bool IsOnce;
    };

    NetworkConfig _config;
    ProductAnalytics& _service;
    bool _isReady = false;
    std::vector<Property> _pendingParameters;
    std::vector<Event> _pendingEvents;
};

}  // namespace Corvane::Analytics::Adapters
