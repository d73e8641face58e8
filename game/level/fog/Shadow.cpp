#include "game/level/fog/Shadow.h"

#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/physics/Physics.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(Shadow);

// In cells. If the height of the ground below the character changes by more than this within a frame, the
// character is above a different floor.
constexpr float StepHeight = 0.2f;

void Shadow::Describe(Description<Shadow>& fields) {
    fields.Require("ShadowSprite", &Shadow::ShadowSprite)
        .Require("ShadowBody", &Shadow::ShadowBody)
        .Add("ShadowYOffset", &Shadow::ShadowYOffset);
}

void Shadow::OnCreated() {
    SceneObject& scene = GetWorld().Scene();
    SceneObject* parent = scene.Find("Shadows");
    ShadowBody->SetParent(parent ? *parent : scene.AddChild("Shadows"));
    ShadowBody->SetRotation(0);
    _fullAlpha = ShadowSprite->Color.A;
    HideImmediate();
}

void Shadow::OnDestroyed() {
    if (ShadowBody) ShadowBody->Destroy();
}

void Shadow::BindBody(const ReadOnlyProperty<bool>& hasBody) {
    _bodySubscription = hasBody.Subscribe([this](bool has) { _hasBody = has; });
}

void Shadow::OnFrame() {
    // Skips characters that are neither in view nor close to it: looking for ground below them is a waste.
    constexpr Rect NearbyArea{-2, -2, 4, 4};
    SceneObject* body = ShadowBody.Get();
    if (!body || !GetWorld().System<RenderSystem>().IsInView(Object(), NearbyArea)) return;
    Fade(Clocks::Current().Delta());
    if (!_hasBody) return Hide();
    Vector2 position = _lastPosition;
    Scan(position);
    body->SetPosition(Vector3(position));
    if (std::abs(position.Y - _lastPosition.Y) > StepHeight) HideImmediate();
    _lastPosition = position;
    const float height = _rootY - position.Y;
    if (height >= 0 && height < MaxShadowHeight) {
        Show();
    } else {
        Hide();
    }
}

bool Shadow::Scan(Vector2& result) {
    static const LayerMask groundLayers = 1u << LayerNames::Find("World") |
                                          1u << LayerNames::Find("InteractiveBack") |
                                          1u << LayerNames::Find("Interactive");
    const Vector2 root = Object().Position().XY();
    _rootY = root.Y;
    std::array<PhysicsHit, 3> buffer;
    for (const PhysicsHit& hit :
         GetWorld().System<Physics>().LineCast(root, root - Vector2(0, ScanHeight), buffer,
                                               {.Layers = groundLayers, .IncludesTriggers = false})) {
        // Skips whatever the line starts in, which may be the character's own body.
        if (hit.Point.Y >= root.Y) continue;
        result = {root.X, hit.Point.Y + ShadowYOffset};
        return true;
    }
    return false;
}

void Shadow::Show() {
    if (_state == ShadowStateEnum::Shown || _state == ShadowStateEnum::Showing) return;
    _state = ShadowStateEnum::Showing;
}

void Shadow::Hide() {
    if (_state == ShadowStateEnum::Hiding || _state == ShadowStateEnum::Hidden) return;
    _state = ShadowStateEnum::Hiding;
}

void Shadow::HideImmediate() {
    _state = ShadowStateEnum::Hidden;
    if (!ShadowBody) return;
    ShadowSprite->Color.A = 0;
    ShadowBody->SetLocalScale({0, 0});
}

// Done without tweens: characters leave the ground all the time, and each tween would allocate memory.
void Shadow::Fade(float seconds) {
    constexpr float GrowSeconds = 0.2f, ShowSeconds = 0.4f, HideSeconds = 0.2f;
    const bool isShowing = _state == ShadowStateEnum::Showing;
    if (!isShowing && _state != ShadowStateEnum::Hiding) return;
    const float scaleChange = seconds / GrowSeconds * (isShowing ? 1 : -1);
    const float alphaChange = _fullAlpha * seconds / (isShowing ? ShowSeconds : -HideSeconds);
    const float scale = std::clamp(ShadowBody->LocalScale().X + scaleChange, 0.0f, 1.0f);
    float& alpha = ShadowSprite->Color.A;
    alpha = std::clamp(alpha + alphaChange, 0.0f, _fullAlpha);
    ShadowBody->SetLocalScale({scale, scale});
    if (alpha == (isShowing ? _fullAlpha : 0) && scale == (isShowing ? 1 : 0))
        _state = isShowing ? ShadowStateEnum::Shown : ShadowStateEnum::Hidden;
}

}  // namespace Quarro
