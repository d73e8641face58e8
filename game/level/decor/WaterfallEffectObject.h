#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/content/objects/DecorationObject.h"

namespace Quarro {

// A strip of falling water, of any size. Its shader makes it flow.
class WaterfallEffectObject : public ComponentOf<WaterfallEffectObject, DecorationObject> {
public:
    static void Describe(Description<WaterfallEffectObject>& fields);

    // One cell wide and high, with its pivot in the middle of its upper edge.
    Ref<SpriteRenderer> Renderer;
    float Speed = 0.3f;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void Show(const Rect& rect, const TransformationSettings& settings);

    // Relative to its own position.
    Rect _rect;
    // Its own copy, since waterfalls differ in size and speed.
    std::shared_ptr<Material> _materialProps;
    // So that no two look the same.
    float _seed = 0;
};

}  // namespace Quarro
