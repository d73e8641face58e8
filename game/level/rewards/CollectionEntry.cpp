/*
 * Switches a slot between its empty back and its found front, either at once or with a flip.
 * Configure and Reveal both lead to SetRevealed, which first stops all tweens and restores the
 * neutral look, then picks the views to show. A found piece ends in Pulse, directly or after Flip.
 */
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
    // A tween stopped halfway leaves its scale or colour behind, for example a front of zero
    // width, so both are reset before the new state is shown.
    _flipTween.Kill();
    _fadeTween.Kill();
    _scaleTween.Kill();
    _activeView->Color = Color::White();
    for (const Ref<UiImage>& view : {_activeView, _inactiveView, _icon}) view->Object().SetLocalScale({1, 1});

    bool isAnimated = isRevealed && !skipAnimation;
    _activeView->Object().SetActive(isRevealed);
    _icon->Object().SetActive(isRevealed);
    // The back stays visible at the start of an animated reveal, because Flip has to narrow it
    // first and hides it afterwards.
    _inactiveView->Object().SetActive(isAnimated || !isRevealed);
    if (isAnimated)
        Flip();
    else if (isRevealed)
        Pulse();
}

void CollectionEntry::Flip() {
    constexpr double HideBackSeconds = 1.0 / 15;
    constexpr double ShowFrontSeconds = 2.0 / 15;
    constexpr double PauseSeconds = 0.2;
    SceneObject& back = _inactiveView->Object();
    SceneObject& front = _activeView->Object();
    SceneObject& icon = _icon->Object();
    // Front and icon start with no width and 1.3 times their height, as if seen from the edge.
    // They settle at scale 1 on both axes once the back is gone.
    front.SetLocalScale({0, 1.3f});
    icon.SetLocalScale({0, 1.3f});
    Sequence flip;
    flip.Append(ScaleXTo(back, 0, HideBackSeconds).Eased(Ease::Linear))
        .Call([this] { _inactiveView->Object().SetActive(false); })
        .Append(ScaleTo(front, 1, ShowFrontSeconds).Eased(Ease::OutBack))
        .Join(ScaleTo(icon, 1, ShowFrontSeconds).Eased(Ease::OutBack))
        .Wait(PauseSeconds);
    _flipTween = std::move(flip).BoundTo(*this).OnEnd([this] { Pulse(); });
}

void CollectionEntry::Pulse() {
    constexpr float FadedAlpha = 0.8f;
    constexpr float LongestDelaySeconds = 0.3f;
    // The random delay keeps neighbouring entries from pulsing in unison. Fade and scale share one
    // value, so they stay together within an entry.
    double delay = Random::Visual().Range(0.0f, LongestDelaySeconds);
    auto pulse = [delay](Tween tween) {
        return std::move(tween).Eased(Ease::InOutSine).Delayed(delay).Endless(LoopKind::Yoyo).InGameTime();
    };
    // These tweens run in game time. If that has stopped, as after a win, the frame just stays at its
    // brightest.
    _fadeTween = pulse(FadeTo(*_activeView, FadedAlpha, PulsePeriod));
    _scaleTween = pulse(ScaleTo(_activeView->Object(), PulseAmplitude, PulsePeriod));
}

}  // namespace Quarro
