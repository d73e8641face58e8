#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// What a `PositionController` moves along its path.
class Mover : public ComponentOf<Mover> {
public:
    // In which pass of the loop it moves.
    enum class UpdateModeEnum { Frame, Fixed };
    static void Describe(Description<Mover>& fields);

    // From the point that is moved to the one that stays on the path.
    Vector2 Offset;

    virtual UpdateModeEnum UpdateMode() const = 0;
    // Goes on to a place in the world, within the time of this step or frame.
    virtual void MoveTo(const Vector3& place, float seconds) = 0;
    // Is there at once, through whatever is between.
    virtual void TeleportTo(const Vector3& place) = 0;
};

// Moves its object itself, exactly along the path.
class TransformMover : public ComponentOf<TransformMover, Mover> {
public:
    UpdateModeEnum UpdateMode() const override { return UpdateModeEnum::Frame; }
    void MoveTo(const Vector3& place, float) override { TeleportTo(place); }
    void TeleportTo(const Vector3& place) override;
};

// Drives a body by its speed, so that it carries what stands on it.
class PhysicsMover : public ComponentOf<PhysicsMover, Mover> {
public:
    // Along each axis, in cells a second.
    static constexpr float MaxVelocity = 10;
    static void Describe(Description<PhysicsMover>& fields);

    // None: the one on its own object.
    Ref<Rigidbody> Body;
    // Go along where the body is put elsewhere.
    std::vector<Ref<Rigidbody>> ConnectedBodies;

    UpdateModeEnum UpdateMode() const override { return UpdateModeEnum::Fixed; }
    void MoveTo(const Vector3& place, float seconds) override;
    void TeleportTo(const Vector3& place) override;

    void OnCreated() override;

private:
    // Of all these bodies, its own first.
    std::vector<SceneObject*> _transformGroup;
};

}  // namespace Quarro
