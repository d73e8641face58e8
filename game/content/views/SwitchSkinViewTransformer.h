#pragma once

#include "game/content/views/ViewTransformer.h"

#include <vector>

namespace Quarro {

struct SkinData {
    static void Describe(Description<SkinData>& fields);

    // The ids of an object's skins must be 0, 1, 2 and so on, without gaps.
    int Id = 0;
    std::vector<Ref<SceneObject>> ObjectsActive;
};

// Shows the objects of one skin, and hides those of the others.
class SwitchSkinViewTransformer : public ComponentOf<SwitchSkinViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<SwitchSkinViewTransformer>& fields);

    std::vector<SkinData> Skins;

    void Show(const TransformationSettings& settings) override;
    int SkinsCount() const override { return static_cast<int>(Skins.size()); }
};

}  // namespace Quarro
