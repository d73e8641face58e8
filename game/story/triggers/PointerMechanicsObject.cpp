/*
 * Places the target of an on-screen arrow and decides when the arrow shows. Firing the trigger
 * calls `ShowPointer`, which queues a very short cutscene; when that begins, it sets the arrow's
 * target and switches on `HideTrigger`. Reaching that zone calls `HidePointer`. The target point
 * and the finish area are parameters relative to the object, so both follow it when it moves.
 */
#include "game/story/triggers/PointerMechanicsObject.h"

#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/tools/CellUtils.h"
#include "game/level/hints/HintModel.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(PointerMechanicsObject);

void PointerMechanicsObject::Describe(Description<PointerMechanicsObject>& fields) {
    fields.Include<TriggerMechanicsObject>()
        .Require("HideTrigger", &PointerMechanicsObject::HideTrigger)
        .Require("PointerTarget", &PointerMechanicsObject::PointerTarget);
}

void PointerMechanicsObject::Construct(HintModel& hints) { _pointerControl = hints.Pointer.GetControl(); }

void PointerMechanicsObject::AddParametersBeforePriority() {
    ObjectParameterConstraints pointConstraints;
    // The target can be dragged as a labelled point in the editor, in steps of 0.5.
    pointConstraints.EditorType = ParameterEditorTypeEnum::Point;
    pointConstraints.Add(ConstraintNames::EnableLabel, true);
    pointConstraints.Add(ConstraintNames::Step, 0.5f);
    auto& targetParameter = AddParameter<PointObjectParameter>(
        "Target", PointObjectParameter::Serialize({1, 0}), std::move(pointConstraints));
    _target = &targetParameter;
    // Runs again when either the parameter or the object's position changes. With the object at
    // (3, 2) and the default target (1, 0), `PointerTarget` is placed at (4, 2). It keeps the
    // object's own Z.
    CombineLatest(targetParameter.PointValue, Position())
        .Subscribe([this](Vector2 point, const Vector3& position) {
            PointerTarget->SetPosition({position.X + point.X, position.Y + point.Y, position.Z});
        })
        .AddTo(UntilDestroyed);
    RectObjectParameter& finishArea = AddAreaParameter("Finish", {0.5f, -0.5f, 1, 1}, true);
    HideTrigger->Interact.Subscribe([this] { HidePointer(); }).AddTo(UntilDestroyed);
    BindZone(*HideTrigger, finishArea);
}

void PointerMechanicsObject::ConfigureInternal() {
    // Must come first: the base adds the parameters and binds `Trigger`, and its handler for
    // Pelko's leaving is then registered before the one below.
    TriggerMechanicsObject::ConfigureInternal();
    // The base class switches the trigger off when it fires. Switch it on again only when Pelko leaves: while
    // he is inside, it would keep him from using other zones.
    Trigger->ObserveAgentLeave()
        .Subscribe([this] { Trigger->IsInteractive.Set(Contract().Simulating.Value()); })
        .AddTo(UntilDestroyed);
}

void PointerMechanicsObject::ShowPointer() {
    // Playing this as a cutscene makes it wait while another cutscene controls Pelko.
    auto show = [self = Ref<PointerMechanicsObject>(this)](IngameCutscene& cutscene) {
        // The cutscene may have waited so long that the object is gone. The weak check skips the
        // arrow then, but the cutscene is still stopped below.
        if (self) {
            self->HideTrigger->IsInteractive.Set(true);
            // The trigger can fire on several visits, so the target may still be set from an
            // earlier one. It is released before it is set anew.
            self->_pointerControl.ReleaseTarget(self->PointerTarget);
            self->_pointerControl.SetTarget(self->PointerTarget, false);
        }
        // The cutscene is needed only for its place in the queue. Stopping it at once gives Pelko
        // back to the player or to the next cutscene.
        cutscene.Stop();
    };
    IngameCutsceneManager& cutscenes = IngameCutsceneManager::Instance(GetWorld());
    cutscenes.PlayCutscene(
        cutscenes.Factory().CreateCustomCutscene({.OnBegin = show, .Targets = {CutsceneTargetEnum::Player}}),
        TargetConflictResolutionModeEnum::Wait);
}

void PointerMechanicsObject::HidePointer() {
    // Switched off so that walking through the finish area again doesn't hide the arrow a second
    // time.
    HideTrigger->IsInteractive.Set(false);
    _pointerControl.Dispose();
}

std::vector<ObjectCell> PointerMechanicsObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells = TriggerMechanicsObject::RecalculateCellsInternal();
    // `_target` is null until `AddParametersBeforePriority` has run. Before that, only the cells
    // of the base class are returned.
    if (_target)
        Utils::CellUtils::AddCellsAroundPoint(ObjectCellEnum::Occupied, cells, GridPosition.Value(),
                                              _target->PointValue.Value());
    return cells;
}

}  // namespace Quarro
