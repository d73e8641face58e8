#pragma once

#include "game/content/objects/Curve.h"
#include "game/level/fog/Shadow.h"
#include "game/mechanics/enemies/EnemyMechanicsObject.h"
#include "game/mechanics/paths/PositionControllers.h"

namespace Quarro {

class CurveObjectParameter;
struct PathEnemyMechanicsItem;

// An enemy who flies along a path, to and fro or round and round, and looks around for Pelko on his way.
//
// His view is drawn facing left. Its animator gets the triggers "Attack", "Die" and "Turn", and the value
// "IsTargetVisible".
class PathEnemyMechanicsObject : public ComponentOf<PathEnemyMechanicsObject, EnemyMechanicsObject> {
public:
    static void Describe(Description<PathEnemyMechanicsObject>& fields);

    // The object that moves along the path, with his view and colliders as children.
    Ref<TransformMover> PathFollower;
    Ref<Quarro::Shadow> Shadow;
    // Seconds from the trigger "Turn" until his view flips.
    float TurnFlipDelay = 0.15f;

    void OnFrame() override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void SetUpMovement(float timeOffset);
    void BindVelocity(float startDelay);
    // Casts a few rays in directions all around him, and returns whether one hits a target.
    bool ScanStep() const;
    void LookAround();

    const PathEnemyMechanicsItem* _item = nullptr;
    const CurveObjectParameter* _path = nullptr;
    Property<float> _velocity;
    std::unique_ptr<PositionController> _positionController;
    Property<bool> _isDelayOver;

    float _lastX = 0;
    std::optional<bool> _isFacingRight;
    float _secondsUntilFlip = 0;
    bool _isAlert = false;
    double _lastSightingTime = 0;
};

}  // namespace Quarro
