#pragma once

#include "engine/animation/ParticleSystem.h"
#include "game/content/items/CharacterFxSet.h"
#include "game/player/PlayerContext.h"

namespace Quarro {

// The dust that Pelko's feet stir up, and the shadow below him.
class PlayerFxVisualization : public ComponentOf<PlayerFxVisualization> {
public:
    static void Describe(Description<PlayerFxVisualization>& fields);

    Ref<SceneObject> JumpFxPoint;
    Ref<SceneObject> LandFxPoint;

    // Shows nothing if `effects` is null.
    void Configure(IReadOnlyCharacterContext& character, const CharacterFxSet* effects);

private:
    void PlayDustOnLanding(bool isGrounded);

    ReadOnlyProperty<bool> _isAlive{true};
    Ref<ParticleSystem> _jumpDust;
    Ref<ParticleSystem> _landingDust;
    // The game time at which he last landed or left the ground.
    double _groundedChangedAt = 0;
    bool _wasGrounded = false;
};

}  // namespace Quarro
