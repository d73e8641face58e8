/*
 * Level objects that play a short cutscene during the game: a run, an emotion or a thought. The
 * base class adds the setting that hides the controls, and each object adds its own in
 * `AddParameters`. When triggered, `PlayCutscene` asks the object's `GetCutscene` for a cutscene
 * built from the current settings and hands it to the world's `IngameCutsceneManager`. The
 * parameters must therefore have been added before the object is triggered.
 */
#include "game/story/triggers/CutsceneTriggerMechanicsObjects.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/player/PlayerModel.h"
#include "game/story/ingame/IngameCutsceneManager.h"

namespace Quarro {

REGISTER_COMPONENT(RunCutsceneMechanicsObject);
REGISTER_COMPONENT(EmoCutsceneMechanicsObject);
REGISTER_COMPONENT(ThoughtsCutsceneMechanicsObject);

void CutsceneTriggerMechanicsObject::AddParametersBeforePriority() {
    _hideControlsParameter = &AddParameter<BoolObjectParameter>(
        HideControlsName, BoolObjectParameter::Serialize(false), ConstraintExtensions::Toggle());
}

void CutsceneTriggerMechanicsObject::PlayCutscene() {
    // The cutscene is built anew for each call, so changed settings take effect the next time.
    // `Wait` is how it deals with another cutscene that has the same target.
    IngameCutsceneManager::Instance(GetWorld())
        .PlayCutscene(GetCutscene(_hideControlsParameter->BoolValue.Value()),
                      TargetConflictResolutionModeEnum::Wait);
}

// --- Run ---

void RunCutsceneMechanicsObject::AddParameters() {
    ObjectParameterConstraints point;
    point.EditorType = ParameterEditorTypeEnum::Point;
    point.Add(ConstraintNames::EnableLabel, true);
    point.Add(ConstraintNames::Step, 0.5f);
    _moveToParameter = &AddParameter<PointObjectParameter>("Move To", PointObjectParameter::Serialize({1, 0}),
                                                           std::move(point));
    _velocity = &AddParameter<FloatObjectParameter>("Velocity", FloatObjectParameter::Serialize(1),
                                                    ConstraintExtensions::FloatRange(0.1f, 1));
    using enum RunTypeEnum;
    _type = &AddEnumParameter("Type", Simple, {Simple, Sniff, Jog});
}

Held<IngameCutscene> RunCutsceneMechanicsObject::GetCutscene(bool hideControls) {
    // The target is relative to the object: from (4, 2), the default of (1, 0) makes the run end
    // at (5, 2).
    return IngameCutsceneManager::Instance(GetWorld())
        .Factory()
        .CreateRunCutscene({.MoveTo = Position().Value().XY() + _moveToParameter->PointValue.Value(),
                            .NormalizedVelocity = _velocity->FloatValue.Value(),
                            .RunType = _type->EnumValue(),
                            .HideControls = hideControls});
}

std::vector<ObjectCell> RunCutsceneMechanicsObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells = CutsceneTriggerMechanicsObject::RecalculateCellsInternal();
    // The cells can be asked for before `AddParameters` has set the target. Then only those of the
    // base class count.
    if (_moveToParameter)
        Utils::CellUtils::AddCellsAroundPoint(ObjectCellEnum::Occupied, cells, GridPosition.Value(),
                                              _moveToParameter->PointValue.Value());
    return cells;
}

// --- Emotion ---

void EmoCutsceneMechanicsObject::AddParameters() {
    using enum EmoTypeEnum;
    _emotion = &AddEnumParameter("Emotion", Bark, {Bark, HappyJump, Sniff, Confused});
}

Held<IngameCutscene> EmoCutsceneMechanicsObject::GetCutscene(bool hideControls) {
    return IngameCutsceneManager::Instance(GetWorld())
        .Factory()
        .CreateEmotionCutscene({.Emotion = _emotion->EnumValue(), .HideControls = hideControls});
}

// --- Thought ---

void ThoughtsCutsceneMechanicsObject::AddParameters() {
    _blockTime = &AddParameter<FloatObjectParameter>("Block Time", FloatObjectParameter::Serialize(0),
                                                     ConstraintExtensions::FloatRange(0, 3));
    using enum CharacterThoughtsEnum;
    _thought = &AddEnumParameter("Thought", Aldwen, {Aldwen, Wenna, Switch, Fire});
}

Held<IngameCutscene> ThoughtsCutsceneMechanicsObject::GetCutscene(bool hideControls) {
    // The settings are read here and copied into the callbacks, which run after this function has
    // returned.
    float seconds = _blockTime->FloatValue.Value();
    auto think = [player = &Player(), thought = _thought->EnumValue()](IngameCutscene&) {
        // Without a character there is no thought, but the cutscene still runs for its time.
        if (const auto& character = player->CharacterContext.Value())
            character->MindModel.ThinkForAMoment(thought);
    };
    auto stopWhenOver = [seconds](IngameCutscene& cutscene) {
        // With a block time of 0, the first tick already ends the cutscene and the player keeps
        // control, as 0 > 0 is false below. With 2, control is taken until the first tick at which
        // 2 seconds have passed.
        if (cutscene.TimeSinceStart() >= seconds) cutscene.Stop();
    };
    return IngameCutsceneManager::Instance(GetWorld())
        .Factory()
        .CreateCustomCutscene({.HideControls = hideControls,
                               .TakePlayerControl = seconds > 0,
                               .OnBegin = think,
                               .OnTick = stopWhenOver,
                               .Targets = {CutsceneTargetEnum::Player}});
}

}  // namespace Quarro
