#pragma once

#include "engine/flow/Property.h"
#include "game/audio/AudioDirector.h"
#include "game/mechanics/paths/Movers.h"

namespace Quarro {

class CMechanics;

// One of the platforms on a path.
class PathPlatform : public ComponentOf<PathPlatform> {
public:
    static void Describe(Description<PathPlatform>& fields);

    // All its bodies. A `HeavyObject` that comes to rest on the platform is fixed to the first.
    std::vector<Ref<Rigidbody>> Bodies;
    Ref<PhysicsMover> PathFollower;
    Ref<Quarro::AudioDirector> AudioDirector;

    // Can be called again, as happens whenever the path or another parameter changes. `velocity` is the
    // platform's speed along the path, in cells per second.
    void Config(CMechanics& contract, const ReadOnlyProperty<float>& velocity);
    PhysicsMover& GetMover() const { return *PathFollower; }
    // Called by a sensor when something is in the platform's way.
    void OnGetStuck();

    void OnCreated() override;
    void OnFixedStep() override;

private:
    Disposables _disposable;
    // The platform's latest velocity that was fast enough to be heard, in cells per second. Kept to notice
    // when the platform turns back.
    Vector2 _lastAudibleVelocity;
};

}  // namespace Quarro
