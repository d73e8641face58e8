#pragma once

#include "engine/flow/Subject.h"
#include "game/app/RContract.h"

#include <functional>
#include <vector>

namespace Quarro {

class InteractiveZone;

// A character, such as Pelko, who can use the zones that he stands in.
class CInteractiveAgent : public RContract<CInteractiveAgent> {
public:
    // Called by a zone when the character enters or leaves it, and when it is switched on or off while he is
    // inside.
    void EnterZone(InteractiveZone& zone);
    void LeaveZone(InteractiveZone& zone);
    // Makes `GetZone` ignore a zone for this many seconds. If the character is still inside after that, the
    // zone moves behind all others that he is in, whatever its priority.
    void SuspendZone(InteractiveZone& zone, float seconds);

    // Returns the zone with the highest priority; if several have it, the one entered last. Zones that have
    // been suspended are an exception: see `SuspendZone`. If `fits` is given, only considers zones that it
    // accepts. Returns null if there is none.
    InteractiveZone* GetZone(const std::function<bool(const InteractiveZone&)>& fits = {}) const;
    // Emits when `GetZone` may return a different zone.
    Subject<> OnZonesUpdate;

private:
    struct SuspendedZone {
        Ref<InteractiveZone> Zone;
        Subscription Timer;
    };

    void Resume(Ref<InteractiveZone> zone);

    // Sorted by priority, highest first, except that suspended zones come back at the end.
    std::vector<Ref<InteractiveZone>> _zones;
    std::vector<SuspendedZone> _suspendedZones;
};

}  // namespace Quarro
