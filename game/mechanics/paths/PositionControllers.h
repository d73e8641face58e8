#pragma once

#include "engine/flow/Property.h"
#include "game/content/objects/Curve.h"
#include "game/mechanics/paths/Movers.h"

#include <vector>

namespace Quarro {

// What movers do at the end of an open path: turn back, or jump to its start.
NAMED_ENUM(WrapModeEnum, PingPong = 0, OneDirection = 1)

// Moves objects along a path, all at the same speed. Register their movers before calling `Run`. To change
// the path, make a new controller.
class PositionController {
public:
    // The path is relative to `origin`. `velocity` is in cells per second; if it is negative, the objects
    // move backwards.
    PositionController(Paths::Curve path, ReadOnlyProperty<float> velocity, const Vector3& origin)
        : _path(std::move(path)), _velocity(std::move(velocity)), _origin(origin) {}
    virtual ~PositionController() = default;

    // Adds a mover, `initialPosition` cells along the path. All movers must have the same `UpdateMode`. Does
    // nothing once the controller runs.
    void RegisterMover(Mover& mover, float initialPosition);
    // Shifts all registered movers by `offset` cells along the path. Ping-pong movers turn back at its ends.
    // The offset doesn't change the direction in which movers set off. Does nothing once the controller runs.
    void SetOffset(float offset);
    void Run();
    // Stops, and forgets all movers.
    void Reset();

protected:
    struct MoverState {
        Ref<Quarro::Mover> Mover;
        // How far along the path the mover is, in cells.
        float Distance = 0;
        // Whether the mover jumps to the other end of the path in this step.
        bool Jumps = false;
    };

    // Shifts all movers by `distance` cells along the path. Returns true if they change direction.
    virtual bool ShiftAndCheckTurn(float distance) = 0;
    float PathLength() const { return _path.Length(); }
    bool IsClosed() const { return _path.IsClosed(); }

    std::vector<MoverState> _movers;

private:
    void Advance(float seconds, bool mustTeleport);

    const Paths::Curve _path;
    const ReadOnlyProperty<float> _velocity;
    const Vector3 _origin;
    float _direction = 1;
    Subscription _updates;
};

// To and fro: all movers turn back as soon as one of them reaches an end.
class PingPongPositionController final : public PositionController {
public:
    using PositionController::PositionController;

private:
    bool ShiftAndCheckTurn(float distance) override;
};

// Round and round: movers that reach the end continue at the start.
class SingleDirPositionController final : public PositionController {
public:
    using PositionController::PositionController;

private:
    bool ShiftAndCheckTurn(float distance) override;
};

}  // namespace Quarro
