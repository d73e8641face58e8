#pragma once

#include "engine/flow/Subject.h"
#include "game/app/RContract.h"

#include <functional>
#include <vector>

namespace Quarro {

class InteractiveZone;

// A character who can use the zones that he stands in, such as Pelko.
class CInteractiveAgent : public RContract<CInteractiveAgent> {
public:
    // Called by the zones. `LeaveZone` is also called when a zone can't be used any more.
    void EnterZone(InteractiveZone& zone);
    void LeaveZone(InteractiveZone& zone);
    // Ignores a zone for this many seconds. After that it comes last, unless he has left it.
    void SuspendZone(InteractiveZone& zone, float seconds);

    // Returns the zone with the highest priority that fits, the newest if there are several, or null.
    InteractiveZone* GetZone(const std::function<bool(const InteractiveZone&)>& fits = {}) const;
    // Emits when `GetZone` may return a different zone.
    Subject<> OnZonesUpdate;

private:
    struct Suspended {
        Ref<InteractiveZone> Zone;
        Subscription Timer;
    };

    void Resume(Ref<InteractiveZone> zone);

    // Highest priority first, but suspended zones come back at the end.
    std::vector<Ref<InteractiveZone>> _zones;
    std::vector<Suspended> _suspendedZones;
};

}  // namespace Quarro
