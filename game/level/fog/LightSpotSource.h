#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Property.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

namespace Quarro {

// A light that clears the fog around it: a lamp, Pelko, an enemy.
class LightSpotSource {
public:
    LightSpotSource(const Stream<Vector2>& position, const Stream<float>& radius);

    Vector2 Position() const { return _position; }
    float Radius() const { return _radius; }
    // The square around the light.
    const Engine::Rect& Rect() const { return _rect; }
    // Sent after the light has moved or changed its size. `Rect` is up to date by then.
    const Subject<>& Updated() const { return _updated; }

    // Prefers this light if more are in view than the fog can show. Set this before registering the light.
    bool HasPriority = false;

private:
    Vector2 _position;
    float _radius = 0;
    Engine::Rect _rect;
    Subject<> _updated;
    Subscription _subscription;
};

}  // namespace Quarro
