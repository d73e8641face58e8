#pragma once

#include "engine/flow/Property.h"
#include "game/content/objects/Curve.h"
#include "game/mechanics/paths/Movers.h"

#include <vector>

namespace Quarro {

// What becomes of those who reach the end of their path. Closed ones have none.
NAMED_ENUM(WrapModeEnum, PingPong = 0, OneDirection = 1)

// Moves things along a path, all at the same speed. First it gets them all, then it runs. Who wants another
// path makes a new one.
class PositionController {
public:
    // The path is seen from `origin`. A negative velocity, in cells a second, takes them back.
    PositionController(Paths::Curve path, ReadOnlyProperty<float> velocity, const Vector3& origin)
        : _path(std::move(path)), _velocity(std::move(velocity)), _origin(origin) {}
    virtual ~PositionController() = default;

    // All of them move in the same pass. Once it runs, this and `SetOffset` do nothing.
    void RegisterMover(Mover& mover, float initialPosition);
    // Takes all of them so far along the path.
    void SetOffset(float offset);
    void Run();
    // Forgets them all, and stands still.
    void Reset();

protected:
    struct Place {
        Ref<Mover> Who;
        // So far along the path.
        float Distance = 0;
        // It comes from the other end.
        bool Jumps = false;
    };

    // Takes all of them so far along the path. True if they go back the way they came from now on.
    virtual bool Shift(float way) = 0;
    float PathLength() const { return _path.Length(); }
    bool IsClosed() const { return _path.IsClosed(); }

    std::vector<Place> _places;

private:
    void Advance(float seconds, bool teleports);

    const Paths::Curve _path;
    const ReadOnlyProperty<float> _velocity;
    const Vector3 _origin;
    float _direction = 1;
    Subscription _running;
};

// To and fro: all turn as soon as the first of them is at an end.
class PingPongPositionController final : public PositionController {
public:
    using PositionController::PositionController;

private:
    bool Shift(float way) override;
};

// Round and round: who comes to the end goes on at the start.
class SingleDirPositionController final : public PositionController {
public:
    using PositionController::PositionController;

private:
    bool Shift(float way) override;
};

}  // namespace Quarro
