#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "game/app/RContract.h"
#include "game/level/health/Damage.h"

#include <map>
#include <vector>

namespace Quarro {

// The health of anything that can be hurt: Pelko, an enemy, a tile that breaks. Execute `ApplyDamage` to hurt
// it; `DamageFilter` decides which damage counts. After a hit that doesn't kill, the victim is immortal for a
// while.
class CHealth : public RContract<CHealth> {
    Property<int> _health{LivesOnStart};

public:
    using DamageRequest = Quarro::DamageRequest;
    using DamageFilterSettings = Quarro::DamageFilterSettings;

    static constexpr int LivesOnStart = 1;
    // Seconds of immortality after a hit.
    static constexpr float ImmortalTime = 3.5f;
    // Seconds in which damage of the same type counts once.
    static constexpr float MinDamageDelay = 0.3f;

    Command<DamageRequest> ApplyDamage;
    // Kills the victim, whatever the filter says and even while it is immortal.
    Command<> KillImmediate;
    Command<> AddHealth;
    // Brings the victim back to life with `LivesOnStart` health.
    Command<> Renew;

    // The kinds of damage that count. If empty, none does.
    Property<std::vector<DamageFilterSettings>> DamageFilter;
    const ReadOnlyProperty<int> Health = _health.AsReadOnly();
    const ReadOnlyProperty<bool> IsDead =
        _health | Select([](int health) { return health <= 0; }) | ToProperty(false);
    Property<bool> IsImmortal;
    // The victim has lost health.
    Subject<> OnDamage;

    void Kill();
    // Cancels damage that was accepted but is still delayed.
    void CancelAllScheduledDamage() { _scheduled.Clear(); }

protected:
    void Initialize() override;

private:
    void ReceiveDamage(const DamageRequest& request);
    bool CheckRequestDelay(DamageTypeEnum type);
    void ScheduleDamage(float delay, int amount);
    void Lose(int amount);

    // The game time at which damage of each type was last accepted.
    std::map<DamageTypeEnum, double> _takenAt;
    Disposables _scheduled;
    Subscription _immortality;
};

}  // namespace Quarro
