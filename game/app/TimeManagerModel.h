#pragma once

#include "engine/animation/Tween.h"
#include "game/Namespaces.h"
#include "game/app/AppModel.h"

#include <vector>

namespace Quarro::TimeTools {

// Decides how fast game time runs. Hold a token to slow it down, speed it up or stop it; the newest token
// wins. Without any token, time runs at normal speed. App-wide.
class TimeManagerModel {
public:
    // While one speed blends into another, the time scale changes by this much per real second.
    static constexpr float BlendVelocity = 2;

    class ControlToken;

    ~TimeManagerModel();
    void Construct(AppModel& appModel);

    // Blends to `timeScale`, and back when the token is released. Entering a different kind of scene revokes
    // all tokens.
    ControlToken GetControl(float timeScale);
    // Like `GetControl`, but changes the speed abruptly, without blending in or out.
    ControlToken GetControlWithoutBlending(float timeScale);
    // Revokes all tokens.
    void Reset();

private:
    // The time scale that a token asks for. Cut when the token is released or revoked.
    struct Claim final : Link {
        void OnCut() override;
        TimeManagerModel* Manager = nullptr;
        float TimeScale = 1;
        bool IsInstant = false;
    };
    ControlToken CreateToken(float timeScale, bool isInstant);
    void ChangeTimeScale(Claim& claim, float timeScale);
    void Remove(Claim& claim);
    void ActivateNewestClaim();
    void ApplyTimeScale(float timeScale, bool isInstant = false);

    // From the oldest to the newest.
    std::vector<Held<Claim>> _claims;
    Claim* _activeClaim = nullptr;
    Tween _blend;
    Disposables _disposables;
};

// Sets how fast game time runs while it is held, unless there is a newer token.
class [[nodiscard]] TimeManagerModel::ControlToken {
public:
    ControlToken() = default;

    void SetTargetTimeScale(float timeScale) {
        if (_claim && !_claim->IsCut() && _claim->Manager)
            _claim->Manager->ChangeTimeScale(*_claim, timeScale);
    }
    void Dispose() { _subscription.Dispose(); }
    void AddTo(Disposables& disposables) && { std::move(_subscription).AddTo(disposables); }

private:
    friend class TimeManagerModel;
    explicit ControlToken(Held<Claim> claim) : _claim(claim), _subscription(claim) {}

    Held<Claim> _claim;
    Subscription _subscription;
};

}  // namespace Quarro::TimeTools
