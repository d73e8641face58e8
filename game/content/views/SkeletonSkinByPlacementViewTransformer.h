#pragma once

#include "engine/animation/Figure.h"
#include "game/content/views/ViewTransformer.h"

#include <string>
#include <vector>

namespace Quarro {

struct SkeletonSkinByPlacement {
    static void Describe(Description<SkeletonSkinByPlacement>& fields);

    std::string Skin;
    // The object's rotation in degrees, and whether it is flipped in x. Both must match.
    int Angle = 0;
    bool IsFlipped = false;
};

// Gives a figure a different skin in certain orientations of its object.
class SkeletonSkinByPlacementViewTransformer
    : public ComponentOf<SkeletonSkinByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<SkeletonSkinByPlacementViewTransformer>& fields);

    Ref<Figure> Skeleton;
    std::string DefaultSkin;
    // If several match, the first one is used. If none does, `DefaultSkin` is used.
    std::vector<SkeletonSkinByPlacement> Skins;

    void Show(const TransformationSettings& settings) override;
};

}  // namespace Quarro
