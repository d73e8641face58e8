#pragma once

#include "engine/base/Counted.h"
#include "engine/flow/Disposables.h"
#include "game/story/ingame/IngameCutsceneEnums.h"

#include <functional>
#include <vector>

namespace Quarro {

// A short scene within a level, which may take control of Pelko, the camera or the UI. Created by the
// `IngameCutsceneFactory`, run by the `IngameCutsceneManager`, and used only once.
class IngameCutscene : public Counted {
public:
    using TargetTypeEnum = CutsceneTargetEnum;
    using Callback = std::function<void(IngameCutscene&)>;

    // What the cutscene currently occupies. Other cutscenes that need any of this wait until it is released,
    // unless they are played with `Interrupt`.
    const std::vector<TargetTypeEnum>& Targets() const { return _targets; }
    // Seconds since the cutscene began, in game time and in real time.
    float TimeSinceStart() const { return _timeSinceStart; }
    float TimeSinceStartUnscaled() const { return _timeSinceStartUnscaled; }
    bool IsStopped() const { return _stage == Stage::Stopped; }

    void Begin();
    void Process(float deltaTime, float unscaledDeltaTime);
    // Ends the cutscene at once. If it hasn't begun, this only calls `onComplete`.
    void Stop();

protected:
    IngameCutscene(std::vector<TargetTypeEnum> targets, Callback onComplete)
        : _targets(std::move(targets)), _onComplete(std::move(onComplete)) {}

    virtual void BeginInternal() {}
    virtual void ProcessInternal(float /*deltaTime*/, float /*unscaledDeltaTime*/) {}
    virtual void StopInternal() {}
    void ReleaseTarget(TargetTypeEnum target) { std::erase(_targets, target); }

    Disposables UntilStopped;

private:
    enum class Stage { Waiting, Playing, Stopped };

    Stage _stage = Stage::Waiting;
    std::vector<TargetTypeEnum> _targets;
    Callback _onComplete;
    float _timeSinceStart = 0;
    float _timeSinceStartUnscaled = 0;
};

}  // namespace Quarro
