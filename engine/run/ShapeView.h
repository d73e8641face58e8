#pragma once

#include "engine/flow/Disposables.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/graphics/TextLayout.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/World.h"

#include <string>
#include <vector>

namespace Engine {

class Camera;

// Draws over the picture what physics knows: colliders, triggers, joints, and the rays that were cast. For
// those who tune a mechanic; F3 or a script's "ask shapes" switches it on and off.
//
// Colours: grey stands still, blue is moved by the game, green moves by itself, yellow is a trigger, pink a
// joint; a ray is red where it found something and white where not.
class ShapeView : public WorldSystem {
public:
    explicit ShapeView(World& world);

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn);
    // Shows a text at a place of the world, until the next fixed step: "running 3.5". Nothing while it is
    // off.
    void Write(Vector2 place, std::string text);

private:
    struct Note {
        Vector2 Place;
        TextLayout Layout;
    };

    void ForgetStep();
    void Draw(const Camera& camera);
    void DrawBodies(const Camera& camera);
    void DrawJoints();
    void DrawQueries();
    void DrawNotes();
    void DrawCircle(Vector2 center, float radius, const Color& color);
    void Line(std::span<const Vector2> points, const Color& color);

    PhysicsWorld& _physics;
    bool _isOn = false;
    std::vector<PhysicsQuery> _queries;
    std::vector<Note> _notes;
    std::vector<Vector2> _outline;
    RenderQueue _queue;
    Disposables _disposables;
};

}  // namespace Engine
