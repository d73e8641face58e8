#include "tools/Puppy.h"

#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"

using namespace Engine;

REGISTER_COMPONENT(Puppy);

void Puppy::Describe(Description<Puppy>& fields) { fields.Add("Youth", &Puppy::Youth); }

void Puppy::OnEnabled() {
    _beforeDraw = GetWorld().GetLoop().BeforeDraw.Subscribe([this] { ReshapeParts(); });
    _afterDraw = GetWorld().GetLoop().AfterDraw.Subscribe([this] { RestoreParts(); });
}

void Puppy::OnDisabled() {
    _beforeDraw.Dispose();
    _afterDraw.Dispose();
}

void Puppy::ReshapeParts() {
    Vector3 headPosition = Object().Find("Head")->LocalPosition();
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& part = Object().Child(i);
        Vector3 position = part.LocalPosition();
        Vector2 scale = part.LocalScale();
        _savedParts.push_back({part, position, scale});
        std::string_view name = part.Name();
        if (name.starts_with("Leg") || name.starts_with("Paw")) {
            position.X *= 1 - 0.12f * Youth, position.Y *= 1 - 0.3f * Youth;
            scale = {scale.X * (1 + 0.12f * Youth), scale.Y * (1 - 0.3f * Youth)};
        } else if (name == "Head" || name.starts_with("Ear")) {
            float headScale = 1 + 0.32f * Youth;
            position.X = headPosition.X - 0.04f * Youth + (position.X - headPosition.X) * headScale;
            position.Y = headPosition.Y - 0.05f * Youth + (position.Y - headPosition.Y) * headScale;
            scale = scale * headScale;
        } else if (name == "Collar") {
            position.X -= 0.02f * Youth, position.Y -= 0.07f * Youth;
        } else if (name == "Body") {
            position.X *= 1 - 0.1f * Youth, position.Y -= 0.1f * Youth;
            scale.X *= 1 - 0.12f * Youth;
        } else if (name == "Tail") {
            position.X *= 1 - 0.12f * Youth, position.Y -= 0.1f * Youth;
            scale = {scale.X * (1 - 0.15f * Youth), scale.Y * (1 - 0.2f * Youth)};
        } else {
            continue;
        }
        part.SetLocalPosition(position);
        part.SetLocalScale(scale);
    }
}

void Puppy::RestoreParts() {
    for (const Part& part : _savedParts) {
        part.Object->SetLocalPosition(part.Position);
        part.Object->SetLocalScale(part.Scale);
    }
    _savedParts.clear();
}
