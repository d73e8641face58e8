#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/Operators.h"
#include "game/app/RContract.h"
#include "game/level/health/Damage.h"

#include <map>
#include <vector>

namespace Quarro {

// The health of anything that can be hurt: Pelko, an enemy, a tile that breaks. `ApplyDamage` hurts it if
// `DamageFilter` lists that kind of damage. A victim that survives a hit is immortal for a while.
class CHealth : public RContract<CHealth> {
    Property<int> _health{LivesOnStart};

public:
    using DamageRequest = Quarro::DamageRequest;
    using DamageFilterSettings = Quarro::DamageFilterSettings;

    static constexpr int LivesOnStart = 1;
    // Seconds of immortality after a hit.
    static constexpr float ImmortalTime = 3.5f;
    // Once damage is accepted, more of the same type is ignored for this many seconds.
    static constexpr float MinDamageDelay = 0.3f;

    Command<DamageRequest> ApplyDamage;
    // Kills the victim, whatever the filter says and even while it is immortal.
    Command<> KillImmediate;
    Command<> AddHealth;
    // Resets the health to `LivesOnStart`, even if the victim is dead. Also ends its immortality and cancels
    // delayed damage.
    Command<> Renew;

    // The kinds of damage that hurt the victim. If empty, only `KillImmediate` does.
    Property<std::vector<DamageFilterSettings>> DamageFilter;
    const ReadOnlyProperty<int> Health = _health.AsReadOnly();
    const ReadOnlyProperty<bool> IsDead =
        _health | Select([](int health) { return health <= 0; }) | ToProperty(false);
    // Becomes false when the immortality after a hit runs out, even if other code has set it to true since.
    Property<bool> IsImmortal;
    // The victim has lost health.
    Subject<> OnDamage;

    void Kill();
    // Cancels damage that was accepted but is still delayed.
    void CancelAllScheduledDamage() { _scheduledDamage.Clear(); }

protected:
    void Initialize() override;

private:
    void ReceiveDamage(const DamageRequest& request);
    bool CheckRequestDelay(DamageTypeEnum type);
    void ScheduleDamage(float delay, int amount);
    void LoseHealth(int amount);

    // The game time at which damage of each type was last accepted.
    std::map<DamageTypeEnum, double> _lastAcceptedTimes;
    Disposables _scheduledDamage;
    Subscription _immortalityTimer;
};

}  // namespace Quarro
