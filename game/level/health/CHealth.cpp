/*
 * Tracks health and decides which damage reduces it. Requests arrive through commands and pass the
 * filter, the immortality check and a delay per damage type, in that order. Accepted damage then
 * strikes at once or by a timer. `IsDead` follows from the health, so each change goes through
 * `_health`.
 */
#include "game/level/health/CHealth.h"

#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

void DamageFilterSettings::Describe(Description<DamageFilterSettings>& fields) {
    fields.Add("Type", &DamageFilterSettings::Type)
        .Add("Delay", &DamageFilterSettings::Delay)
        .Add("MinPower", &DamageFilterSettings::MinPower);
}

void CHealth::Initialize() {
    // There is no upper limit. A victim with 0 health gets 1 and is no longer dead.
    AddHealth.Subscribe([this] { _health.Set(_health.Value() + 1); }).AddTo(UntilDisposed);
    ApplyDamage.Subscribe([this](const DamageRequest& request) { ReceiveDamage(request); })
        .AddTo(UntilDisposed);
    KillImmediate.Subscribe([this] { Kill(); }).AddTo(UntilDisposed);
    Renew
        .Subscribe([this] {
            _health.Set(LivesOnStart);
            IsImmortal.Set(false);
            CancelAllScheduledDamage();
        })
        .AddTo(UntilDisposed);
    // The timers' callbacks use `this`, so they must not outlive the object.
    Subscription::OnEnd([this] {
        CancelAllScheduledDamage();
        _immortalityTimer.Dispose();
    }).AddTo(UntilDisposed);
}

void CHealth::ReceiveDamage(const DamageRequest& request) {
    const std::vector<DamageFilterSettings>& filter = DamageFilter.Value();
    // The first entry that matches sets the delay. An entry whose `MinPower` is too high is passed
    // over, so a later one of the same type can still match.
    auto entry = std::ranges::find_if(filter, [&](const auto& settings) { return settings.Check(request); });
    if (IsImmortal.Value() || entry == filter.end() || entry->Type == DamageTypeEnum::None) {
        if (request.OnDecline) request.OnDecline();
        return;
    }
    if (!CheckRequestDelay(request.Type)) return;
    ScheduleDamage(entry->Delay, request.Amount);
    if (request.OnAccept) request.OnAccept();
}

bool CHealth::CheckRequestDelay(DamageTypeEnum type) {
    double now = Clocks::Current().Now();
    auto [entry, isFirst] = _lastAcceptedTimes.try_emplace(type, now);
    // After a hit at 10.0 seconds, one at 10.2 is ignored and one at 10.35 accepted. Ignored hits
    // don't restart the wait.
    if (!isFirst && now - entry->second < MinDamageDelay) return false;
    entry->second = now;
    return true;
}

void CHealth::ScheduleDamage(float delay, int amount) {
    if (delay <= 0) return LoseHealth(amount);
    // Rounds to milliseconds: 1.2346 becomes 1.235.
    Timer(std::round(delay * 1000) / 1000)
        .Subscribe([this, amount] { LoseHealth(amount); })
        .AddTo(_scheduledDamage);
}

void CHealth::LoseHealth(int amount) {
    _health.Set(_health.Value() - amount);
    OnDamage.Next();
    // Comes after the health has changed, so a fatal hit leaves the victim mortal and starts no
    // timer.
    IsImmortal.Set(!IsDead.Value());
    if (IsDead.Value()) return;
    _immortalityTimer = Timer(ImmortalTime).Subscribe([this] { IsImmortal.Set(false); });
}

void CHealth::Kill() {
    CancelAllScheduledDamage();
    // Taking away the current health leaves exactly 0, even if it was negative.
    LoseHealth(_health.Value());
}

}  // namespace Quarro
