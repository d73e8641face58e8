/*
 * Merges the cycles of a master and its slaves into one sequence, which the master alone plays.
 * Slaves sign up during their own initialisation and don't start by themselves.
 */
#include "game/app/animation/SyncScriptedAnimation.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro::Utils::Animation {

void SyncScriptedAnimation::Describe(Description<SyncScriptedAnimation>& fields) {
    fields.Include<ScriptedAnimation>().Add("MasterAnimation", &SyncScriptedAnimation::_masterAnimation);
}

void SyncScriptedAnimation::Init() {
    if (_masterAnimation) _masterAnimation->RegisterSlave(*this);
    InitInternal();
}

Sequence SyncScriptedAnimation::CreateSequence() {
    float period = GetSelfPeriod();
    Sequence sequence = CreateSequenceInternal(period);
    for (const auto& slave : _slaves) {
        // Inserting at 0 runs the slave alongside the master. Only direct slaves join, since their
        // own lists aren't consulted here.
        if (slave) sequence.Insert(0, slave->CreateSequenceInternal(period));
    }
    return sequence;
}

}  // namespace Quarro::Utils::Animation
