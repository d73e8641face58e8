#pragma once

#include "game/services/analytics/INetwork.h"

namespace Engine {
class Attribution;
}

namespace Corvane::Analytics::Adapters {

// Sends all events to the attribution service, with their values as text. Payments and the end of the
// tutorial are sent under names that the service knows. Of a payment, only the currency, revenue and quantity
// are sent. The player's properties aren't sent.
class AttributionAnalyticsAdapter final : public INetwork {
public:
    // `Secret` is the developer's key, `Id` the app's. `service` must outlive the adapter.
    AttributionAnalyticsAdapter(NetworkConfig config, Attribution& service)
        : _config(std::move(config)), _service(service) {}

    void Init() override;
    void ProcessEvent(const Event& event) override;
    void Set(const std::string&, const PropertyValue&) override {}
    void SetOnce(const std::string&, const PropertyValue&) override {}

private:
    NetworkConfig _config;
    Attribution& _service;
};

}  // namespace Corvane::Analytics::Adapters
