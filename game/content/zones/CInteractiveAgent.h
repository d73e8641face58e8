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
    // Called by the zones when the character enters or leaves them. A zone that is switched on or off while
    // he is inside calls these too.
    void EnterZone(InteractiveZone& zone);
    void LeaveZone(InteractiveZone& zone);
    // Ignores a zone for this many seconds. After that, the zone comes after all others, unless the character
    // has left it.
    void SuspendZone(InteractiveZone& zone, float seconds);

    // Returns the first zone that fits: the one with the highest priority, and of those the one entered last.
    // Zones that have been suspended come after all others. Null if none fits.
    InteractiveZone* GetZone(const std::function<bool(const InteractiveZone&)>& fits = {}) const;
    // Emits when `GetZone` may return a different zone.
    Subject<> OnZonesUpdate;

private:
    struct Suspended {
        Ref<InteractiveZone> Zone;
        Subscription Timer;
    };

    void Resume(Ref<InteractiveZone> zone);

    // Sorted by priority, highest first, except that suspended zones come back at the end.
    std::vector<Ref<InteractiveZone>> _zones;
    std::vector<Suspended> _suspendedZones;
};

}  // namespace Quarro
