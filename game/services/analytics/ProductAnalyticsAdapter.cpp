/*
 * Passes events and the player's properties on to the service once `Init` has run, and holds them
 * in two queues until then. `Init` empties the queues through the same methods that filled them,
 * so early and late reports are converted alike.
 */
#include "game/services/analytics/ProductAnalyticsAdapter.h"

#include "engine/device/ProductAnalytics.h"
#include "game/app/tools/DateTimeUtils.h"

#include <utility>

namespace Corvane::Analytics::Adapters {

namespace {

// Converts values for the service: it has no exact decimals, and takes times as whole seconds since 1970.
struct ToServiceValue {
    Json operator()(const Decimal& value) const { return value.ToDouble(); }
    Json operator()(const DateTime& value) const { return SDK::Utils::DateTimeUtils::ToUnixTime(value); }
    // Takes the types without an overload of their own, which go to `Json` as they are.
    Json operator()(const auto& value) const { return value; }
};

}  // namespace

void ProductAnalyticsAdapter::Init() {
    _service.Initialize(_config.Secret);
    // Must come before the loops: otherwise the calls in them would queue everything again.
    _isReady = true;
    // Queued properties go out before queued events, even if the events were reported first.
    for (const Property& property : std::exchange(_pendingParameters, {}))
        property.IsOnce ? SetOnce(property.Name, property.Value) : Set(property.Name, property.Value);
    for (const Event& event : std::exchange(_pendingEvents, {})) ProcessEvent(event);
}

void ProductAnalyticsAdapter::ProcessEvent(const Event& event) {
    if (!_isReady) {
        _pendingEvents.push_back(event);
    } else if (event.Name == PaymentEvent) {
        // `Get` throws if one of these is missing or has another type, such as a quantity that
        // isn't an `int`.
        _service.LogRevenue(event.Get<std::string>("product"), event.Get<int>("quantity"),
                            event.Get<Decimal>("revenue").ToDouble());
    } else {
        Json properties{Json::Object()};
        for (const EventParameter& parameter : event.Parameters)
            properties.Add(parameter.Name, std::visit(ToServiceValue(), parameter.Value));
        _service.LogEvent(event.Name, properties);
    }
}

void ProductAnalyticsAdapter::Set(const std::string& name, const PropertyValue& value) {
    if (!_isReady) return _pendingParameters.push_back({name, value, false});
    _service.SetUserProperty(name, std::visit(ToServiceValue(), value));
}

void ProductAnalyticsAdapter::SetOnce(const std::string& name, const PropertyValue& value) {
    if (!_isReady) return _pendingParameters.push_back({name, value, true});
    _service.SetUserPropertyOnce(name, std::visit(ToServiceValue(), value));
}

}  // namespace Corvane::Analytics::Adapters
