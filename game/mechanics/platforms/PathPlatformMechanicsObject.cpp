/*
 * Builds a row of platforms on an editable path and drives them with one shared velocity. Any
 * change of position, path, count, offset or mode sets up the row again: a new position controller
 * replaces the old one, platform copies are reused where possible, and the drawn path and occupied
 * cells are updated. A task then sets the velocity, which the controller reads in its steps. While
 * sensors report an obstacle, that task rolls the whole row back and tries again.
 */
#include "game/mechanics/platforms/PathPlatformMechanicsObject.h"

#include "engine/base/Format.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/log/Log.h"
#include "game/content/items/mechanics/GroundMechanicsItems.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/mechanics/paths/PathCells.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(PathPlatformMechanicsObject);

void PathPlatformMechanicsObject::Describe(Description<PathPlatformMechanicsObject>& fields) {
    using Self = PathPlatformMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("PlatformTemplate", &Self::PlatformTemplate)
        .Add("ShortTemplate", &Self::ShortTemplate)
        .Require("PathDrawer", &Self::PathDrawer)
        .Method<&Self::BlockMovement>("BlockMovement")
        .Method<&Self::UnblockMovement>("UnblockMovement");
}

const Paths::Curve& PathPlatformMechanicsObject::Path() const { return _path->CurveValue.Value(); }

// The platforms, the drawn path and the occupied cells all start from this point, so that they
// line up.
Vector2 PathPlatformMechanicsObject::Origin() const {
    return Position().Value().XY() + Vector2(0, _item->VerticalOffset);
}

void PathPlatformMechanicsObject::ConfigureInternal() {
    _item = dynamic_cast<const PathPlatformMechanicsItem*>(&Item());
    if (!_item) return;
    ObjectParameterConstraints pathConstraints;
    pathConstraints.EditorType = ParameterEditorTypeEnum::Curve;
    pathConstraints.Add(ConstraintNames::Step, 0.5f);
    auto& pathParameter = AddParameter<CurveObjectParameter>(
        "Path", CurveObjectParameter::Serialize(Paths::Curve(2)), std::move(pathConstraints));
    _path = &pathParameter;
    ObjectParameterConstraints countConstraints;
    countConstraints.EditorType = ParameterEditorTypeEnum::IntRange;
    countConstraints.Add(ConstraintNames::Min, 1);
    countConstraints.Add(ConstraintNames::Max, 10);
    auto& countParameter = AddParameter<IntObjectParameter>("Platforms", IntObjectParameter::Serialize(1),
                                                            std::move(countConstraints));
    auto& timeOffsetParameter = AddParameter<FloatObjectParameter>(
        "Time Offset", FloatObjectParameter::Serialize(0), ConstraintExtensions::FloatRange(-10, 10));
    ObjectParameterConstraints modeConstraints;
    modeConstraints.EditorType = ParameterEditorTypeEnum::EnumSelector;
    auto& modeParameter = AddParameter<EnumObjectParameterOf<WrapModeEnum>>(
        "Mode", IntObjectParameter::Serialize(0), std::move(modeConstraints));

    CombineLatest(GridPosition, pathParameter.CurveValue, countParameter.IntValue,
                  timeOffsetParameter.FloatValue, modeParameter.IntValue)
        .Subscribe([this, &modeParameter](Vector2, const Paths::Curve& curve, int count, float offset, int) {
            // Allow at most one platform per cell of the path.
            const int maxCount = static_cast<int>(std::min(curve.Length(), 10.0f));
            // A path of 3.7 cells holds at most 3 platforms, but even one shorter than a cell gets
            // 1. A closed path has no ends to turn back at, so its mode is ignored.
            SetUpPlatforms(std::max(1, std::min(count, maxCount)), offset,
                           curve.IsClosed() ? WrapModeEnum::OneDirection : modeParameter.EnumValue());
            PathDrawer->Configure(curve, Origin());
            // Must follow the setup, which picks the template whose size decides the cells.
            RecalculateCells();
        })
        .AddTo(UntilDestroyed);
}

void PathPlatformMechanicsObject::SetUpPlatforms(int count, float timeOffset, WrapModeEnum mode) {
    if (_item->Velocity <= 0) {
        Corvane::SDK::Core::Log::Error(
            Format("Unable to spawn platforms. Platform velocity and count should be above zero. "
                   "Velocity = {0}, Count = {1}",
                   _item->Velocity, count));
        return;
    }
    // Stops the task of the previous setup first, so that it can't change the velocity while the
    // new row is being set up.
    _velocityControl.Clear();
    _velocity.Set(0);
    _blockedSensorCount = 0;
    const Vector3 origin(Origin());
    if (mode == WrapModeEnum::OneDirection) {
        _positionController = std::make_unique<SingleDirPositionController>(Path(), _velocity, origin);
    } else {
        _positionController = std::make_unique<PingPongPositionController>(Path(), _velocity, origin);
    }

    const Ref<PathPlatform>& chosenTemplate = count > 1 && ShortTemplate ? ShortTemplate : PlatformTemplate;
    // Copies of the other template can't be reused. Emptying the list makes the loop below create
    // new ones from index 0.
    if (std::exchange(_currentTemplate, chosenTemplate) != chosenTemplate) {
        for (const Ref<PathPlatform>& platform : std::exchange(_platforms, {})) platform->Object().Destroy();
    }
    for (int i = 0; i < count; ++i) {
        PathPlatform& platform = GetOrAddPlatform(static_cast<std::size_t>(i));
        platform.Config(Contract(), _velocity);
        // Spreads the platforms evenly: three on a path of 9 cells start at 0, 3 and 6, which on a
        // closed path leaves a gap of 3 from the last to the first as well.
        _positionController->RegisterMover(
            platform.GetMover(), Path().Length() / static_cast<float>(count) * static_cast<float>(i));
    }
    for (std::size_t i = static_cast<std::size_t>(count); i < _platforms.size(); ++i)
        _platforms[i]->Object().SetActive(false);
    PlatformTemplate->Object().SetActive(false);
    if (ShortTemplate) ShortTemplate->Object().SetActive(false);
    // Turns seconds into cells: 1.5 seconds at a speed of 2 are 3 cells. The controller would
    // ignore this call once it runs.
    _positionController->SetOffset(timeOffset * _item->Velocity);
    _positionController->Run();
    _velocityControl.Run(ControlVelocity(), "moving platforms");
}

PathPlatform& PathPlatformMechanicsObject::GetOrAddPlatform(std::size_t index) {
    if (index == _platforms.size()) {
        SceneObject& original = _currentTemplate->Object();
        _platforms.push_back(Instantiate(original).Need<PathPlatform>());
    }
    // A reused platform may have been hidden as surplus, and a new copy may come from a template
    // that is already hidden.
    _platforms[index]->Object().SetActive(true);
    return *_platforms[index];
}

Task<> PathPlatformMechanicsObject::ControlVelocity() {
    // After rolling back, the platforms ignore their sensors until they are this many cells from where they
    // were blocked.
    constexpr float RecheckDistance = 0.2f;
    const ReadOnlyProperty<bool> isSimulating = Contract().Simulating;
    const Curve& rollBackCurve = _item->RollBackCurve;
    const float speed = _item->Velocity;
    while (true) {
        if (!isSimulating.Value() || _blockedSensorCount == 0) {
            _velocity.Set(isSimulating.Value() ? speed : 0);
            co_await Yield();
            continue;
        }
        // How far the platforms have gone back, in cells. At a speed of 2, a curve value of -0.5
        // gives a velocity of -1, which adds 0.1 cells in 0.1 seconds.
        float rolledDistance = 0;
        for (float time = 0; time <= rollBackCurve.EndTime() && isSimulating.Value();
             time += Clocks::Current().Delta()) {
            _velocity.Set(rollBackCurve.Evaluate(time) * speed);
            rolledDistance -= _velocity.Value() * Clocks::Current().Delta();
            co_await Yield();
        }
        // Try again.
        _velocity.Set(speed);
        // After rolling back 1 cell at a speed of 2, the sensors are ignored for (1 - 0.2) / 2 =
        // 0.4 seconds. After less than 0.2 cells there is no wait, and a sensor that is still
        // blocked starts the next roll-back at once.
        for (float time = (rolledDistance - RecheckDistance) / speed; time > 0 && isSimulating.Value();
             time -= Clocks::Current().Delta())
            co_await Yield();
    }
}

std::vector<ObjectCell> PathPlatformMechanicsObject::RecalculateCellsInternal() const {
    if (!_currentTemplate) return MechanicsSceneObject::RecalculateCellsInternal();
    // The platforms share their path and template, so one sweep of the first body's box stands for
    // them all.
    const auto& box = _currentTemplate->Bodies.front()->Object().Need<BoxCollider>();
    return CellsAlong(Path(), Origin(), Rect::Around(box.Offset(), box.Size()));
}

}  // namespace Quarro
