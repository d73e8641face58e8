#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

class IFogManager;
class LightSpotSource;

// Shows sprites, such as shining eyes, only while there is light near them.
class HideInShadowEffect : public ComponentOf<HideInShadowEffect> {
public:
    static void Describe(Description<HideInShadowEffect>& fields);
    void Construct(IFogManager* fog);

    // The object whose distance to the lights is measured. Defaults to the component's own.
    Ref<SceneObject> Root;
    std::vector<Ref<SpriteRenderer>> SpritesToFade;
    // Switched off once the sprites have faded out.
    std::vector<Ref<SceneObject>> ObjectsToDisable;

    bool IsVisible(const std::vector<const LightSpotSource*>& lights) const;
    void AnimateVisibility(bool isVisible);
    void Show();
    // `force` hides the sprites at once, without fading.
    void Hide(bool force);

private:
    void SetAlpha(float alpha);
    void SetObjectsActive(bool isActive);

    Tween _tween;
    float _currentFade = 1;
    bool _isShown = true;
};

}  // namespace Quarro
