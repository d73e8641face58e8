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

    // All its bodies. Heavy things that lie on it are tied to the first.
    std::vector<Ref<Rigidbody>> Bodies;
    Ref<PhysicsMover> PathFollower;
    Ref<Quarro::AudioDirector> AudioDirector;

    // Called again for each new path, with the velocity on it.
    void Config(CMechanics& contract, const ReadOnlyProperty<float>& velocity);
    PhysicsMover& GetMover() const { return *PathFollower; }
    void OnGetStuck();

    void OnCreated() override;
    void OnFixedStep() override;

private:
    Disposables _disposable;
    // The direction it last moved in.
    Vector2 _heading;
};

}  // namespace Quarro
