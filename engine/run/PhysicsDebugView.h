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

// Draws the physics on top of the game, for debugging: colliders, joints and queries, except those of
// `ScenicPhysics`. F3 or a script's "ask shapes" switches it on and off.
//
// Static colliders are grey, kinematic ones blue, dynamic ones green, and triggers yellow; joints are pink. A
// query is red if it found something, otherwise white.
class PhysicsDebugView : public WorldSystem {
public:
    explicit PhysicsDebugView(World& world);

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn);
    // Shows a text, such as "running 3.5", at a position in the world. The next fixed step clears it or,
    // while the game is paused, the next frame. Does nothing while the view is off.
    void AddNote(Vector2 position, std::string text);

private:
    struct Note {
        Vector2 Position;
        TextLayout Layout;
    };

    void ClearQueriesAndNotes();
    void Draw(const Camera& camera);
    void DrawBodies(const Camera& camera);
    void DrawJoints();
    void DrawQueries();
    void DrawNotes();
    void DrawCircle(Vector2 center, float radius, const Color& color);
    void DrawSegments(std::span<const Vector2> points, const Color& color);

    PhysicsWorld& _physics;
    bool _isOn = false;
    std::vector<RecordedQuery> _queries;
    std::vector<Note> _notes;
    std::vector<Vector2> _outline;
    RenderQueue _queue;
    Disposables _disposables;
};

}  // namespace Engine
