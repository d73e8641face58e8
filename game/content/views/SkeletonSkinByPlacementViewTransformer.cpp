/*
 * Picks a figure's skin by looking up the object's exact rotation and horizontal flip in a list,
 * with a default for everything else.
 */
#include "game/content/views/SkeletonSkinByPlacementViewTransformer.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(SkeletonSkinByPlacementViewTransformer);

void SkeletonSkinByPlacement::Describe(Description<SkeletonSkinByPlacement>& fields) {
    fields.Require("Skin", &SkeletonSkinByPlacement::Skin)
        .Add("Angle", &SkeletonSkinByPlacement::Angle)
        .Add("IsFlipped", &SkeletonSkinByPlacement::IsFlipped);
}

void SkeletonSkinByPlacementViewTransformer::Describe(
    Description<SkeletonSkinByPlacementViewTransformer>& fields) {
    fields.Require("Skeleton", &SkeletonSkinByPlacementViewTransformer::Skeleton)
        .Require("DefaultSkin", &SkeletonSkinByPlacementViewTransformer::DefaultSkin)
        .Add("Skins", &SkeletonSkinByPlacementViewTransformer::Skins);
}

void SkeletonSkinByPlacementViewTransformer::Show(const TransformationSettings& settings) {
    // Angles are compared as they are, without the rounding of `ToPlacement`: an entry for 90
    // doesn't match a rotation of 89, and one for 270 doesn't match -90. `FlipY` plays no part.
    auto match = std::ranges::find_if(Skins, [&](const SkeletonSkinByPlacement& each) {
        return each.Angle == settings.Rotation && each.IsFlipped == settings.FlipX;
    });
    Skeleton->SetSkin(match == Skins.end() ? DefaultSkin : match->Skin);
}

}  // namespace Quarro
