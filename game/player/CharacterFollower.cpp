/*
 * Copies each position that the player's model emits to the component's own object, until that
 * object is destroyed.
 */
#include "game/player/CharacterFollower.h"

#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

REGISTER_COMPONENT(CharacterFollower);

void CharacterFollower::Construct(PlayerModel* model) {
    if (!model) return;
    model->Position.Subscribe([this](Vector2 position) { Object().SetPosition(Vector3(position)); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
