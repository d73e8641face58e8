#pragma once

#include "game/app/animation/ScriptedAnimation.h"

#include <vector>

namespace Quarro::Utils::Animation {

// An animation that can be the master of others: they start and stop with their master, and share its period.
class SyncScriptedAnimation : public ComponentOf<SyncScriptedAnimation, ScriptedAnimation> {
public:
    static void Describe(Description<SyncScriptedAnimation>& fields);

    bool HasMaster() const { return static_cast<bool>(_masterAnimation); }
    // Makes `animation` follow this one, from the next time that this one starts.
    void RegisterSlave(SyncScriptedAnimation& animation) { _slaves.emplace_back(animation); }

protected:
    bool IsAutoStart() const override { return !HasMaster(); }
    void Init() final;
    Sequence CreateSequence() final;

    virtual void InitInternal() {}
    // Seconds per cycle.
    virtual float GetSelfPeriod() = 0;
    virtual Sequence CreateSequenceInternal(float period) = 0;

private:
    Ref<SyncScriptedAnimation> _masterAnimation;
    std::vector<Ref<SyncScriptedAnimation>> _slaves;
};

}  // namespace Quarro::Utils::Animation
