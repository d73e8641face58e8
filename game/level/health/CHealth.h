#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "game/app/RContract.h"
#include "game/level/health/Damage.h"

#include <map>
#include <vector>

namespace Quarro {

// The health of anything that can be hurt: Pelko, an enemy, a tile that breaks. Execute `ApplyDamage` to hurt
// it; its filter says what counts. After each hit that doesn't kill, nothing hurts it for a while.
class CHealth : public RContract<CHealth> {
    Property<int> _health{LivesOnStart};

public:
    using DamageRequest = Quarro::DamageRequest;
    using DamageFilterSettings = Quarro::DamageFilterSettings;

    static constexpr int LivesOnStart = 1;
    // Seconds for which nothing hurts it after a hit.
    static constexpr float ImmortalTime = 3.5f;
    // Seconds in which damage of the same type counts once.
    static constexpr float MinDamageDelay = 0.3f;

    Command<DamageRequest> ApplyDamage;
    // Kills it, whatever the filter says.
    Command<> KillImmediate;
    Command<> AddHealth;
    // Brings it back to life with one point.
    Command<> Renew;

    // If empty, nothing hurts it.
    Property<std::vector<DamageFilterSettings>> DamageFilter;
    const ReadOnlyProperty<int> Health = _health.AsReadOnly();
    const ReadOnlyProperty<bool> IsDead =
        _health | Select([](int health) { return health <= 0; }) | ToProperty(false);
    Property<bool> IsImmortal;
    // It has lost health.
    Subject<> OnDamage;

    void Kill();
    // Cancels damage that was accepted but hasn't hurt yet.
    void CancelAllScheduledDamage() { _scheduled.Clear(); }

protected:
    void Initialize() override;

private:
    void ReceiveDamage(const DamageRequest& request);
    bool CheckRequestDelay(DamageTypeEnum type);
    void ScheduleDamage(float delay, int amount);
    void Lose(int amount);

    // The game time at which each type was last taken.
    std::map<DamageTypeEnum, double> _takenAt;
    Disposables _scheduled;
    Subscription _immortality;
};

}  // namespace Quarro
