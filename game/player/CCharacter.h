/*
 * Gives the objects that Pelko touches shared, read-only access to his state and his motion, both
 * of which `Configure` sets together.
 */
#pragma once

#include "game/app/RContract.h"
#include "game/player/PhysicsContext.h"
#include "game/player/PlayerContext.h"

namespace Quarro {

// Pelko, as seen by the objects he touches.
class CCharacter : public RContract<CCharacter> {
public:
    Held<IReadOnlyCharacterContext> CharacterContext;
    Held<IReadOnlyPhysicsContext> PhysicsContext;

    void Configure(Held<IReadOnlyCharacterContext> character, Held<IReadOnlyPhysicsContext> physics) {
        CharacterContext = std::move(character);
        PhysicsContext = std::move(physics);
    }
};

}  // namespace Quarro
