#include "game/level/fog/Shadow.h"

#include "engine/data/AssetField.h"
#include "engine/physics/Physics.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/RegisterComponent.h"

#include <array>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(Shadow);

// Ground that is lower or higher than the last one by this much is another floor.
constexpr float StepHeight = 0.2f;

void Shadow::Describe(Description<Shadow>& fields) {
    fields.Require("ShadowSprite", &Shadow::ShadowSprite)
        .Require("ShadowBody", &Shadow::ShadowBody)
        .Add("ShadowYOffset", &Shadow::ShadowYOffset);
}

void Shadow::OnCreated() {
    SceneObject& scene = GetWorld().Scene();
    SceneObject* home = scene.Find("Shadows");
    ShadowBody->SetParent(home ? *home : scene.AddChild("Shadows"));
    ShadowBody->SetRotation(0);
    _alpha = ShadowSprite->Color.A;
    HideImmediate();
}

void Shadow::OnDestroyed() {
    _fade.Kill();
    if (ShadowBody) ShadowBody->Destroy();
}

void Shadow::BindBody(const ReadOnlyProperty<bool>& hasBody) {
    _body = hasBody.Subscribe([this](bool has) { _hasBody = has; });
}

void Shadow::OnFrame() {
    SceneObject* body = ShadowBody.Get();
    if (!body) return;
    if (!_hasBody) return Hide();
    Vector2 place = _last;
    Scan(place);
    body->SetPosition(Vector3(place));
    if (std::abs(place.Y - _last.Y) > StepHeight) HideImmediate();
    _last = place;
    const float height = _rootY - place.Y;
    if (height >= 0 && height < MaxShadowHeight) {
        Show();
    } else {
        Hide();
    }
}

bool Shadow::Scan(Vector2& result) {
    static const LayerMask ground = 1u << LayerNames::Find("World") |
                                    1u << LayerNames::Find("InteractiveBack") |
                                    1u << LayerNames::Find("Interactive");
    const Vector2 root = Object().Position().XY();
    _rootY = root.Y;
    std::array<PhysicsHit, 3> buffer;
    for (const PhysicsHit& hit : GetWorld().System<Physics>().LineCast(
             root, root - Vector2(0, ScanHeight), buffer, {.Layers = ground, .Triggers = false})) {
        // Not what it starts in, which may be its own body.
        if (hit.Point.Y >= root.Y) continue;
        result = {root.X, hit.Point.Y + ShadowYOffset};
        return true;
    }
    return false;
}

void Shadow::Show() {
    if (_state == ShadowStateEnum::Shown || _state == ShadowStateEnum::Showing) return;
    Change(ShadowStateEnum::Showing, ShadowStateEnum::Shown, _alpha, 0.4f, 1);
}

void Shadow::Hide() {
    if (_state == ShadowStateEnum::Hiding || _state == ShadowStateEnum::Hidden) return;
    Change(ShadowStateEnum::Hiding, ShadowStateEnum::Hidden, 0, 0.2f, 0);
}

void Shadow::HideImmediate() {
    _state = ShadowStateEnum::Hidden;
    _fade.Kill();
    if (!ShadowBody) return;
    ShadowSprite->Color.A = 0;
    ShadowBody->SetLocalScale({0, 0});
}

void Shadow::Change(ShadowStateEnum during, ShadowStateEnum after, float alpha, float alphaSeconds,
                    float scale) {
    _state = during;
    Sequence fade;
    fade.Append(FadeTo(*ShadowSprite, alpha, alphaSeconds)).Join(ScaleTo(*ShadowBody, scale, 0.2f));
    fade.OnEnd([this, after] { _state = after; });
    _fade = std::move(fade);
}

}  // namespace Quarro
