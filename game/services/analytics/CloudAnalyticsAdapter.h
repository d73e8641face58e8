#pragma once

#include "game/services/analytics/INetwork.h"

namespace Corvane::Analytics::Adapters {

// A placeholder for an analytics service that isn't in use. Nothing is sent, and the installer doesn't bind
// it.
class CloudAnalyticsAdapter final : public INetwork {
public:
    explicit CloudAnalyticsAdapter(const NetworkConfig&) {}

    void Init() override {}
    void ProcessEvent(const Event&) override {}
    void Set(const std::string&, const PropertyValue&) override {}
    void SetOnce(const std::string&, const PropertyValue&) override {}
};

}  // namespace Corvane::Analytics::Adapters
