#include "game/level/rewards/CollectionEntry.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Quarro {

REGISTER_COMPONENT(CollectionEntry);

void CollectionEntry::Describe(Description<CollectionEntry>& fields) {
    fields.Require("ActiveView", &CollectionEntry::_activeView)
        .Require("InactiveView", &CollectionEntry::_inactiveView)
        .Require("Icon", &CollectionEntry::_icon);
}

void CollectionEntry::Configure(std::shared_ptr<Sprite> icon, bool isCollected) {
    _icon->SetSprite(std::move(icon));
    SetRevealed(isCollected, true);
}

void CollectionEntry::SetRevealed(bool isRevealed, bool skipAnimation) {
    _flipping.Kill();
    _fading.Kill();
    _scaling.Kill();
    _activeView->Color = Color::White();
    for (const Ref<UiImage>& view : {_activeView, _inactiveView, _icon}) view->Object().SetLocalScale({1, 1});

    bool animate = isRevealed && !skipAnimation;
    _activeView->Object().SetActive(isRevealed);
    _icon->Object().SetActive(isRevealed);
    _inactiveView->Object().SetActive(animate || !isRevealed);
    if (animate)
        Flip();
    else if (isRevealed)
        Pulse();
}

void CollectionEntry::Flip() {
    constexpr double AwaySeconds = 1.0 / 15;
    constexpr double BackSeconds = 2.0 / 15;
    constexpr double RestSeconds = 0.2;
    SceneObject& back = _inactiveView->Object();
    SceneObject& front = _activeView->Object();
    SceneObject& icon = _icon->Object();
    front.SetLocalScale({0, 1.3f});
    icon.SetLocalScale({0, 1.3f});
    Sequence flip;
    flip.Append(ScaleXTo(back, 0, AwaySeconds).Eased(Ease::Linear))
        .Call([this] { _inactiveView->Object().SetActive(false); })
        .Append(ScaleTo(front, 1, BackSeconds).Eased(Ease::OutBack))
        .Join(ScaleTo(icon, 1, BackSeconds).Eased(Ease::OutBack))
        .Wait(RestSeconds);
    _flipping = std::move(flip).For(*this).OnEnd([this] { Pulse(); });
}

void CollectionEntry::Pulse() {
    constexpr float Faded = 0.8f;
    constexpr float LongestDelaySeconds = 0.3f;
    double delay = Random::Visual().Range(0.0f, LongestDelaySeconds);
    auto pulse = [delay](Tween tween) {
        return std::move(tween).Eased(Ease::InOutSine).Delayed(delay).Endless(LoopKind::Yoyo).InGameTime();
    };
    // These tweens run in game time. If that has stopped, as after a win, the icon just stays at its
    // brightest.
    _fading = pulse(FadeTo(*_activeView, Faded, PulsePeriod));
    _scaling = pulse(ScaleTo(_activeView->Object(), PulseAmplitude, PulsePeriod));
}

}  // namespace Quarro
