#pragma once

#include "engine/flow/Subject.h"
#include "game/app/RContract.h"

#include <functional>
#include <vector>

namespace Quarro {

class InteractiveZone;

// Somebody who can use the zones that he stands in, such as Pelko.
class CInteractiveAgent : public RContract<CInteractiveAgent> {
public:
    // For the zones to call, while they can be used.
    void EnterZone(InteractiveZone& zone);
    void LeaveZone(InteractiveZone& zone);
    // Puts one aside for so many seconds. Then it comes last, unless he has left it.
    void SuspendZone(InteractiveZone& zone, float seconds);

    // The most important one that fits, of several the newest; null if there is none.
    InteractiveZone* GetZone(const std::function<bool(const InteractiveZone&)>& fits = {}) const;
    // `GetZone` may answer something else now.
    Subject<> OnZonesUpdate;

private:
    struct Suspended {
        Ref<InteractiveZone> Zone;
        Subscription Timer;
    };

    void Resume(Ref<InteractiveZone> zone);

    // The most important ones first.
    std::vector<Ref<InteractiveZone>> _zones;
    std::vector<Suspended> _suspendedZones;
};

}  // namespace Quarro
