/*
 * Translates events for the attribution service. Payments and the end of the tutorial get special
 * names and a fixed set of values; other events keep their name and send all their parameters as
 * text.
 */
#include "game/services/analytics/AttributionAnalyticsAdapter.h"

#include "engine/device/Attribution.h"

namespace Corvane::Analytics::Adapters {

void AttributionAnalyticsAdapter::Init() { _service.Initialize(_config.Secret, _config.Id); }

void AttributionAnalyticsAdapter::ProcessEvent(const Event& event) {
    Json values{Json::Object()};
    if (event.Name == PaymentEvent) {
        // Only these three are sent, each with a prefix: `currency` becomes `af_currency`.
        for (const char* name : {"currency", "revenue", "quantity"})
            values.Add(std::string("af_") + name, event.Find(name).StringValue());
        return _service.SendEvent("af_purchase", values);
    }
    // `values` is still empty here, so parameters added to this event wouldn't be sent.
    if (event.Name == TutorialCompletedEvent) return _service.SendEvent("af_tutorial_completion", values);
    for (const EventParameter& parameter : event.Parameters)
        values.Add(parameter.Name, parameter.StringValue());
    _service.SendEvent(event.Name, values);
}

}  // namespace Corvane::Analytics::Adapters
