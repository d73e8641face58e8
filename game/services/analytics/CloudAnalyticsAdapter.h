#pragma once

#include "game/services/analytics/INetwork.h"

namespace Corvane::Analytics::Adapters {

// Stands for a service that we tell nothing. The installer binds none.
class CloudAnalyticsAdapter final : public INetwork {
public:
    explicit CloudAnalyticsAdapter(const NetworkConfig&) {}

    void Init() override {}
    void ProcessEvent(const Event&) override {}
    void Set(const std::string&, const PropertyValue&) override {}
    void SetOnce(const std::string&, const PropertyValue&) override {}
};

}  // namespace Corvane::Analytics::Adapters
