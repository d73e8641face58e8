/*
 * Keeps a character's usable zones in a list whose first fitting entry is the one he uses. Zones
 * enter by priority, while a suspended zone waits in a second list until its timer calls `Resume`.
 * Each change of the lists is announced through `OnZonesUpdate`.
 */
#include "game/content/zones/CInteractiveAgent.h"

#include "engine/flow/Operators.h"
#include "game/content/zones/InteractiveZone.h"

#include <algorithm>

namespace Quarro {

void CInteractiveAgent::EnterZone(InteractiveZone& zone) {
    if (std::ranges::find(_zones, Ref(zone)) != _zones.end()) return;
    // With `<=`, a newcomer goes before its equals: entering a zone of priority 2 among 3, 2, 1
    // puts it second.
    auto position = std::ranges::find_if(_zones, [&](const Ref<InteractiveZone>& other) {
        return other->InteractionPriority <= zone.InteractionPriority;
    });
    _zones.insert(position, zone);
    OnZonesUpdate.Next();
}

void CInteractiveAgent::LeaveZone(InteractiveZone& zone) {
    std::size_t removedCount = std::erase(_zones, Ref(zone));
    // A zone left during its suspension must go from here too, or `Resume` would bring it back.
    removedCount +=
        std::erase_if(_suspendedZones, [&](const SuspendedZone& each) { return each.Zone == Ref(zone); });
    if (removedCount > 0) OnZonesUpdate.Next();
}

void CInteractiveAgent::SuspendZone(InteractiveZone& zone, float seconds) {
    std::erase(_zones, Ref(zone));
    _suspendedZones.push_back({zone, Timer(seconds).Subscribe([this, zone = Ref(zone)] { Resume(zone); })});
    OnZonesUpdate.Next();
}

// `zone` is taken by value because erasing the entry also drops the subscription whose callback
// holds the original.
void CInteractiveAgent::Resume(Ref<InteractiveZone> zone) {
    std::erase_if(_suspendedZones, [&](const SuspendedZone& each) { return each.Zone == zone; });
    // `EnterZone` may have added the zone again while it was suspended.
    if (std::ranges::find(_zones, zone) == _zones.end()) _zones.push_back(zone);
    OnZonesUpdate.Next();
}

InteractiveZone* CInteractiveAgent::GetZone(const std::function<bool(const InteractiveZone&)>& fits) const {
    for (const Ref<InteractiveZone>& zone : _zones) {
        if (!fits || fits(*zone)) return zone.Get();
    }
    return nullptr;
}

}  // namespace Quarro
