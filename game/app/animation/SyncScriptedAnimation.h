#pragma once

#include "game/app/animation/ScriptedAnimation.h"

#include <vector>

namespace Quarro::Utils::Animation {

// One that can lead others. Those with a master move with it: they start and stop together, in its period.
class SyncScriptedAnimation : public ComponentOf<SyncScriptedAnimation, ScriptedAnimation> {
public:
    static void Describe(Description<SyncScriptedAnimation>& fields);

    bool HasMaster() const { return static_cast<bool>(_masterAnimation); }
    // Called by those that follow this one.
    void RegisterSlave(SyncScriptedAnimation& animation) { _slaves.emplace_back(animation); }

protected:
    bool IsAutoStart() const override { return !HasMaster(); }
    void Init() final;
    Sequence CreateSequence() final;

    virtual void InitInternal() {}
    // Seconds of a round.
    virtual float GetSelfPeriod() = 0;
    virtual Sequence CreateSequenceInternal(float period) = 0;

private:
    Ref<SyncScriptedAnimation> _masterAnimation;
    std::vector<Ref<SyncScriptedAnimation>> _slaves;
};

}  // namespace Quarro::Utils::Animation
