#pragma once

#include "engine/animation/Figure.h"
#include "game/content/views/ViewTransformer.h"

#include <string>
#include <vector>

namespace Quarro {

struct SkeletonSkinByPlacement {
    static void Describe(Description<SkeletonSkinByPlacement>& fields);

    std::string Skin;
    // Both must be as the object has them.
    int Angle = 0;
    bool IsFlipped = false;
};

// Gives a figure another skin for some of the ways in which its object can stand.
class SkeletonSkinByPlacementViewTransformer
    : public ComponentOf<SkeletonSkinByPlacementViewTransformer, ViewTransformer> {
public:
    static void Describe(Description<SkeletonSkinByPlacementViewTransformer>& fields);

    Ref<Figure> Skeleton;
    std::string DefaultSkin;
    // The first one that fits counts.
    std::vector<SkeletonSkinByPlacement> Skins;

    void Show(const TransformationSettings& settings) override;
};

}  // namespace Quarro
