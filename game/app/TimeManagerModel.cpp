/*
 * Keeps claims on the time scale in order of age and applies the newest. Adding or removing a
 * claim ends in `ActivateNewestClaim`, which touches the clock only if the newest claim is no
 * longer `_activeClaim`. Releasing a token and `Reset` both cut the claim, and `OnCut` then takes
 * it off the list.
 */
#include "game/app/TimeManagerModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro::TimeTools {

TimeManagerModel::~TimeManagerModel() {
    // Tokens may outlive the manager; the null makes a later release or change of scale do
    // nothing.
    for (auto& claim : _claims) claim->Manager = nullptr;
}

void TimeManagerModel::Construct(AppModel& appModel) {
    appModel.CurrentSceneEnum.Subscribe([this] { Reset(); }).AddTo(_disposables);
}

TimeManagerModel::ControlToken TimeManagerModel::GetControl(float timeScale) {
    return CreateToken(timeScale, false);
}

TimeManagerModel::ControlToken TimeManagerModel::GetControlWithoutBlending(float timeScale) {
    return CreateToken(timeScale, true);
}

TimeManagerModel::ControlToken TimeManagerModel::CreateToken(float timeScale, bool isInstant) {
    auto claim = MakeHeld<Claim>();
    claim->Manager = this;
    claim->TimeScale = timeScale;
    claim->IsInstant = isInstant;
    _claims.push_back(claim);
    ActivateNewestClaim();
    return ControlToken(std::move(claim));
}

void TimeManagerModel::Reset() {
    while (!_claims.empty()) {
        // Holds the claim while `Remove` drops the list's own reference. The loop ends because
        // each cut shortens the list.
        Held<Claim> newest = _claims.back();
        newest->Cut();
    }
}

void TimeManagerModel::Claim::OnCut() {
    if (Manager) Manager->Remove(*this);
}

void TimeManagerModel::ChangeTimeScale(Claim& claim, float timeScale) {
    // The new scale is stored even for an older claim, so that it applies once the newer ones are
    // gone.
    if (std::exchange(claim.TimeScale, timeScale) != timeScale && &claim == _activeClaim)
        ApplyTimeScale(timeScale);
}

void TimeManagerModel::Remove(Claim& claim) {
    std::erase_if(_claims, [&](const auto& held) { return held.Get() == &claim; });
    ActivateNewestClaim();
}

void TimeManagerModel::ActivateNewestClaim() {
    Claim* newest = _claims.empty() ? nullptr : _claims.back().Get();
    if (newest == _activeClaim) return;
    // The outgoing claim counts too, so an instant claim also ends without a blend.
    const bool isInstant = (newest && newest->IsInstant) || (_activeClaim && _activeClaim->IsInstant);
    _activeClaim = newest;
    ApplyTimeScale(newest ? newest->TimeScale : 1, isInstant);
}

void TimeManagerModel::ApplyTimeScale(float timeScale, bool isInstant) {
    Clocks* clocks = Clocks::TryCurrent();
    if (!clocks) return;
    if (isInstant) {
        // A blend still running would overwrite the new scale.
        _blend.Kill();
        return clocks->SetTimeScale(timeScale);
    }
    // Going from 1 to 0 at a velocity of 2 takes 0.5 seconds. The blend runs in real time, as game
    // time stands still at scale 0.
    float seconds = std::abs(timeScale - clocks->TimeScale()) / BlendVelocity;
    _blend = Animate([clocks] { return clocks->TimeScale(); },
                     [clocks](float scale) { clocks->SetTimeScale(scale); }, timeScale, seconds)
                 .Eased(Ease::Linear)
                 .InRealTime();
}

}  // namespace Quarro::TimeTools
