#include "game/app/ObservableTypeFilter.h"

#include <algorithm>

namespace Quarro {

void ObservableTypeFilter::SetMinDelay(std::type_index type, double seconds) {
    auto limit = std::ranges::find(_limits, type, &Limit::Type);
    if (limit == _limits.end()) {
        _limits.push_back({type, seconds, -HUGE_VAL});
    } else {
        limit->MinDelay = seconds;
    }
}

void ObservableTypeFilter::Reset() {
    for (Limit& limit : _limits) limit.LastPassTime = -HUGE_VAL;
}

bool ObservableTypeFilter::TryPass(std::type_index type) {
    for (Limit& limit : _limits) {
        if (limit.Type != type) continue;
        double now = Clocks::Current().Now(TimeKind::Real);
        if (now - limit.LastPassTime < limit.MinDelay) return false;
        limit.LastPassTime = now;
        return true;
    }
    return true;
}

}  // namespace Quarro
