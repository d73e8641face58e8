#pragma once

#include "engine/animation/Tween.h"
#include "game/Namespaces.h"
#include "game/app/AppModel.h"

#include <vector>

namespace Quarro::TimeTools {

// Decides how fast game time goes. Whoever wants it slower or stopped holds a token; the newest token counts,
// and without any it goes at full speed. App-wide.
class TimeManagerModel {
public:
    // Time scale a second, of real time, by which one speed blends into another.
    static constexpr float BlendVelocity = 2;

    class ControlToken;

    ~TimeManagerModel();
    void Construct(AppModel& appModel);

    // Counts at once. Another kind of scene takes all tokens back.
    ControlToken GetControl(float timeScale);
    // The same without a blend at its beginning and end: for when nobody sees it.
    ControlToken GetControlUnseen(float timeScale);
    // Takes all tokens back.
    void Reset();

private:
    struct Claim final : Link {
        void OnCut() override;
        TimeManagerModel* Manager = nullptr;
        float TimeScale = 1;
        bool IsUnseen = false;
    };
    ControlToken Take(float timeScale, bool isUnseen);
    void Change(Claim& claim, float timeScale);
    void Remove(Claim& claim);
    void Update();
    void BlendTo(float timeScale, bool isUnseen = false);

    // The newest last.
    std::vector<Held<Claim>> _claims;
    Claim* _active = nullptr;
    Tween _blend;
    Disposables _disposables;
};

// Says how fast game time shall go while it is held.
class [[nodiscard]] TimeManagerModel::ControlToken {
public:
    ControlToken() = default;

    void SetTargetTimeScale(float timeScale) {
        if (_claim && !_claim->IsCut() && _claim->Manager) _claim->Manager->Change(*_claim, timeScale);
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
