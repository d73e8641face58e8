#pragma once

#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Where Pelko enters or leaves a level: a column of cells that is kept free. The editors show it too, so it
// mustn't need anything that exists only during play.
class GatewaySceneObject : public ComponentOf<GatewaySceneObject, ConfigurableSceneObjectOf<GatewayItem>> {
public:
    static void Describe(Description<GatewaySceneObject>& fields);

    // Moves the rope that lets Pelko down or pulls him up. Without an animator, he appears and disappears at
    // once.
    Ref<Engine::Animator> Animator;
    Ref<SpriteRenderer> Rope;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override { FollowTransformations(); }
    std::vector<ObjectCell> RecalculateCellsInternal() const override;
};

}  // namespace Quarro
