#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/content/objects/DecorationObject.h"

namespace Quarro {

// A strip of falling water, of any size. Its shader makes it flow.
class WaterfallEffectObject : public ComponentOf<WaterfallEffectObject, DecorationObject> {
public:
    static void Describe(Description<WaterfallEffectObject>& fields);

    // The sprite must be one cell wide and high, with the pivot in the middle of the upper edge.
    Ref<SpriteRenderer> Renderer;
    float Speed = 0.3f;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void Show(const Rect& rect, const TransformationSettings& settings);

    // The area of the water, relative to the object's position.
    Rect _rect;
    // This waterfall's own copy of the material, since waterfalls differ in size and speed.
    std::shared_ptr<Material> _materialProps;
    // A random number for the shader, so that no two waterfalls look the same.
    float _seed = 0;
};

}  // namespace Quarro
