/*
 * Declares triggers that answer a visit with an in-game cutscene. The shared base turns
 * `OnTriggered` into a call of `PlayCutscene`, and the derived types supply the cutscene through
 * `GetCutscene` and their own settings through `AddParameters`. `TriggerMechanicsObject` calls
 * `AddParametersBeforePriority` before `AddParameters`, so the parameters of the shared base are
 * registered ahead of those of the derived types.
 */
#pragma once

#include "game/app/values/CharacterThoughtsEnum.h"
#include "game/story/ingame/IngameCutsceneConfigs.h"
#include "game/story/triggers/TriggerMechanicsObject.h"

namespace Quarro {

// Plays a short cutscene once, when Pelko enters its area.
class CutsceneTriggerMechanicsObject
    : public ComponentOf<CutsceneTriggerMechanicsObject, TriggerMechanicsObject> {
public:
    static constexpr const char* HideControlsName = "Hide Controls";

protected:
    virtual Held<IngameCutscene> GetCutscene(bool hideControls) = 0;

    void AddParametersBeforePriority() override;
    // The base has already switched `Trigger` off at this point, so the cutscene isn't started
    // again unless something sets `IsInteractive` back to true.
    void OnTriggered() override { PlayCutscene(); }

private:
    void PlayCutscene();

    const BoolObjectParameter* _hideControlsParameter = nullptr;
};

// Pelko goes to a point.
class RunCutsceneMechanicsObject
    : public ComponentOf<RunCutsceneMechanicsObject, CutsceneTriggerMechanicsObject> {
public:
    // Reads `_type`, which starts as null, so call this only once the parameters have been added.
    std::string ToEditorString() const override { return "Cutscene: " + EnumText(_type->EnumValue()); }

protected:
    void AddParameters() override;
    Held<IngameCutscene> GetCutscene(bool hideControls) override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    const PointObjectParameter* _moveToParameter = nullptr;
    const FloatObjectParameter* _velocity = nullptr;
    const EnumObjectParameterOf<RunTypeEnum>* _type = nullptr;
};

// Pelko shows an emotion.
class EmoCutsceneMechanicsObject
    : public ComponentOf<EmoCutsceneMechanicsObject, CutsceneTriggerMechanicsObject> {
protected:
    void AddParameters() override;
    Held<IngameCutscene> GetCutscene(bool hideControls) override;

private:
    const EnumObjectParameterOf<EmoTypeEnum>* _emotion = nullptr;
};

// Pelko thinks of something. If "Block Time" is above 0, the player can't control him for that many seconds.
class ThoughtsCutsceneMechanicsObject
    : public ComponentOf<ThoughtsCutsceneMechanicsObject, CutsceneTriggerMechanicsObject> {
protected:
    void AddParameters() override;
    Held<IngameCutscene> GetCutscene(bool hideControls) override;

private:
    const FloatObjectParameter* _blockTime = nullptr;
    const EnumObjectParameterOf<CharacterThoughtsEnum>* _thought = nullptr;
};

}  // namespace Quarro
