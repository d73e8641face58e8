#pragma once

#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

// Where Pelko enters or leaves a level: a column of cells that is kept free. It needs nothing that only
// running levels have, since the editors show it too.
class GatewaySceneObject : public ComponentOf<GatewaySceneObject, ConfigurableSceneObjectOf<GatewayItem>> {
public:
    static void Describe(Description<GatewaySceneObject>& fields);

    // Lets him down or pulls him up. Without it, he comes and goes at once.
    Ref<Engine::Animator> Animator;
    Ref<SpriteRenderer> Rope;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override { FollowTransformations(); }
    std::vector<ObjectCell> RecalculateCellsInternal() const override;
};

}  // namespace Quarro
