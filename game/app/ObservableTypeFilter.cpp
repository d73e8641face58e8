#include "game/app/ObservableTypeFilter.h"

namespace Quarro {

void ObservableTypeFilter::SetMinDelay(std::type_index type, double seconds) {
    std::erase_if(_limits, [type](const Limit& limit) { return limit.Type == type; });
    _limits.push_back({type, seconds, -HUGE_VAL});
}

void ObservableTypeFilter::Reset() {
    for (Limit& limit : _limits) limit.Opens = -HUGE_VAL;
}

bool ObservableTypeFilter::Pass(std::type_index type) {
    for (Limit& limit : _limits) {
        if (limit.Type != type) continue;
        double now = Clocks::Current().Now(TimeKind::Real);
        if (now < limit.Opens) return false;
        limit.Opens = now + limit.MinDelay;
        return true;
    }
    return true;
}

}  // namespace Quarro
