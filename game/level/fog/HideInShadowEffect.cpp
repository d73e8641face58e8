/*
 * Fades sprites in and out as lights come near and go away. Each update of the fog's lights is
 * turned into a yes or no by `IsVisible`, and a change of that answer starts `Show` or `Hide`.
 * Both continue from `_currentFade`, so a fade that is interrupted halfway turns round without a
 * jump.
 */
#include "game/level/fog/HideInShadowEffect.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/fog/IFogManager.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(HideInShadowEffect);

// In cells. The sprites are visible up to this far beyond the radius of a light.
constexpr float LightMargin = 0.5f;
constexpr float FadeSeconds = 0.3f;

void HideInShadowEffect::Describe(Description<HideInShadowEffect>& fields) {
    fields.Add("Root", &HideInShadowEffect::Root)
        .Add("SpritesToFade", &HideInShadowEffect::SpritesToFade)
        .Add("ObjectsToDisable", &HideInShadowEffect::ObjectsToDisable);
}

void HideInShadowEffect::Construct(IFogManager* fog) {
    // Without fog, nothing is ever subscribed, and the sprites stay as they are.
    if (!fog) return;
    fog->LightsUpdated()
        .Subscribe([this](const std::vector<const LightSpotSource*>& lights) {
            const bool isVisible = IsVisible(lights);
            // Lights can change often, and without this comparison every update would start the
            // fade anew.
            if (isVisible != _isShown) AnimateVisibility(isVisible);
        })
        .AddTo(UntilDestroyed);
}

bool HideInShadowEffect::IsVisible(const std::vector<const LightSpotSource*>& lights) const {
    const Vector2 position = (Root ? *Root : Object()).Position().XY();
    return std::ranges::any_of(lights, [position](const LightSpotSource* light) {
        // A light with a radius of 2 shows the sprites at a distance below 2.5.
        return Distance(light->Position(), position) < light->Radius() + LightMargin;
    });
}

void HideInShadowEffect::AnimateVisibility(bool isVisible) {
    if (isVisible) {
        Show();
    } else {
        Hide(false);
    }
}

void HideInShadowEffect::Show() {
    _isShown = true;
    // Comes before the fade, or objects that were switched off would miss it.
    SetObjectsActive(true);
    _tween =
        AnimateFrom(_currentFade, 1.0f, FadeSeconds, [this](float alpha) { SetAlpha(alpha); }).BoundTo(*this);
}

void HideInShadowEffect::Hide(bool force) {
    _isShown = false;
    if (force) {
        // A running fade would otherwise overwrite the alpha set below.
        _tween.Kill();
        SetAlpha(0);
        SetObjectsActive(false);
        return;
    }
    _tween = AnimateFrom(_currentFade, 0.0f, FadeSeconds, [this](float alpha) {
                 SetAlpha(alpha);
             }).OnEnd([this] { SetObjectsActive(false); });
}

void HideInShadowEffect::SetAlpha(float alpha) {
    // Remembered as the starting point of the next fade.
    _currentFade = alpha;
    for (const Ref<SpriteRenderer>& sprite : SpritesToFade) {
        if (sprite) sprite->Color.A = alpha;
    }
}

void HideInShadowEffect::SetObjectsActive(bool isActive) {
    for (const Ref<SceneObject>& object : ObjectsToDisable) {
        if (object) object->SetActive(isActive);
    }
}

}  // namespace Quarro
