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
    Vector3 head = Object().Find("Head")->LocalPosition();
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& part = Object().Child(i);
        Vector3 at = part.LocalPosition();
        Vector2 size = part.LocalScale();
        _parts.push_back({part, at, size});
        std::string_view name = part.Name();
        if (name.starts_with("Leg") || name.starts_with("Paw")) {
            at.X *= 1 - 0.12f * Youth, at.Y *= 1 - 0.3f * Youth;
            size = {size.X * (1 + 0.12f * Youth), size.Y * (1 - 0.3f * Youth)};
        } else if (name == "Head" || name.starts_with("Ear")) {
            float big = 1 + 0.32f * Youth;
            at.X = head.X - 0.04f * Youth + (at.X - head.X) * big;
            at.Y = head.Y - 0.05f * Youth + (at.Y - head.Y) * big;
            size = size * big;
        } else if (name == "Collar") {
            at.X -= 0.02f * Youth, at.Y -= 0.07f * Youth;
        } else if (name == "Body") {
            at.X *= 1 - 0.1f * Youth, at.Y -= 0.1f * Youth;
            size.X *= 1 - 0.12f * Youth;
        } else if (name == "Tail") {
            at.X *= 1 - 0.12f * Youth, at.Y -= 0.1f * Youth;
            size = {size.X * (1 - 0.15f * Youth), size.Y * (1 - 0.2f * Youth)};
        } else {
            continue;
        }
        part.SetLocalPosition(at);
        part.SetLocalScale(size);
    }
}

void Puppy::RestoreParts() {
    for (const Part& part : _parts) {
        part.Object->SetLocalPosition(part.Position);
        part.Object->SetLocalScale(part.Scale);
    }
    _parts.clear();
}
