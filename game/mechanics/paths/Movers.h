#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Base of the components that a `PositionController` uses to move their objects along a path.
class Mover : public ComponentOf<Mover> {
public:
    // Whether the mover moves its object once per frame or once per fixed step.
    enum class UpdateModeEnum { Frame, Fixed };
    static void Describe(Description<Mover>& fields);

    // The point of the body that follows the path, relative to the body's position. Only used by
    // `PhysicsMover`.
    Vector2 Offset;

    virtual UpdateModeEnum UpdateMode() const = 0;
    // Moves towards `position`, in world coordinates, to be there after `seconds`.
    virtual void MoveTo(const Vector3& position, float seconds) = 0;
    // Jumps to `position` at once, through whatever is in between.
    virtual void TeleportTo(const Vector3& position) = 0;
};

// Moves its object directly, exactly along the path.
class TransformMover : public ComponentOf<TransformMover, Mover> {
public:
    UpdateModeEnum UpdateMode() const override { return UpdateModeEnum::Frame; }
    void MoveTo(const Vector3& position, float) override { TeleportTo(position); }
    void TeleportTo(const Vector3& position) override;
};

// Moves a body by setting its velocity, so that it carries whatever stands on it.
class PhysicsMover : public ComponentOf<PhysicsMover, Mover> {
public:
    // Along each axis, in cells per second.
    static constexpr float MaxVelocity = 10;
    static void Describe(Description<PhysicsMover>& fields);

    // Defaults to the body on its own object.
    Ref<Rigidbody> Body;
    // Bodies that are teleported along with `Body`.
    std::vector<Ref<Rigidbody>> ConnectedBodies;

    UpdateModeEnum UpdateMode() const override { return UpdateModeEnum::Fixed; }
    void MoveTo(const Vector3& position, float seconds) override;
    void TeleportTo(const Vector3& position) override;

    void OnCreated() override;

private:
    // The objects of `Body` and all `ConnectedBodies`.
    std::vector<SceneObject*> _transformGroup;
};

}  // namespace Quarro
