#pragma once

#include "game/content/objects/Curve.h"
#include "game/level/fog/Shadow.h"
#include "game/mechanics/enemies/EnemyMechanicsObject.h"
#include "game/mechanics/paths/PositionControllers.h"

namespace Quarro {

class CurveObjectParameter;
struct PathEnemyMechanicsItem;

// An enemy who flies along a path, to and fro or round and round, and looks about for Pelko on his way.
class PathEnemyMechanicsObject : public ComponentOf<PathEnemyMechanicsObject, EnemyMechanicsObject> {
public:
    static void Describe(Description<PathEnemyMechanicsObject>& fields);

    // All that is seen and touched of him rides on it. His view, which is drawn looking to the left, also
    // hears of "Turn" and "IsTargetVisible".
    Ref<TransformMover> PathFollower;
    Ref<Quarro::Shadow> Shadow;
    // Seconds until he has turned round.
    float TurnFlipDelay = 0.15f;

    void OnFrame() override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void SetUp(float timeOffset);
    void BindVelocity(float startDelay);
    // Whether one of a few looks, anywhere around him, meets somebody.
    bool ScanStep() const;
    void LookAround();

    const PathEnemyMechanicsItem* _item = nullptr;
    const CurveObjectParameter* _path = nullptr;
    Property<float> _velocity;
    std::unique_ptr<PositionController> _positionController;
    Property<bool> _hasWaited;

    float _lastX = 0;
    std::optional<bool> _isFacingRight;
    float _turnLeft = 0;
    bool _isTargetVisible = false;
    double _lastSeenAt = 0;
};

}  // namespace Quarro
