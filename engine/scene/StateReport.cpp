/*
 * Joins the texts of all registered writers into one report, in the order in which they were
 * added.
 */
#include "engine/scene/StateReport.h"

namespace Engine {

Subscription StateReport::Add(std::function<std::string()> describe) {
    auto place = _writers.insert(_writers.end(), std::move(describe));
    return Subscription::Of([this, place] { _writers.erase(place); });
}

std::string StateReport::Text() const {
    std::string text;
    for (const auto& describe : _writers) {
        std::string lines = describe();
        if (lines.empty()) continue;
        text += lines;
        // Makes the next writer start on a new line. `lines` wasn't empty, so `back` is valid.
        if (text.back() != '\n') text += '\n';
    }
    return text;
}

}  // namespace Engine
