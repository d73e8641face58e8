/*
 * Runs a thrown stick of dynamite from the throw to the explosion. `Configure` sets up the shared
 * explosion, throws the stick and starts `BurnFuse`, which counts down and then kills the stick's
 * health. That death, whatever its cause, stops the sound and the trail and hides the timer.
 * `OnLateFrame` keeps the timer beside the spinning stick.
 */
#include "game/level/play/boosts/DynamiteBoostObject.h"

#include "engine/base/Format.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DynamiteBoostObject);

void DynamiteBoostObject::Describe(Description<DynamiteBoostObject>& fields) {
    fields.Include<BoostObject>()
        .Require("Timer", &DynamiteBoostObject::_timer)
        .Require("TimerBack", &DynamiteBoostObject::_timerBackground);
}

void DynamiteBoostObject::OnCreated() {
    // Measured once, before the stick starts to turn. `OnLateFrame` adds this offset without
    // rotating it.
    _timerOffset = (_timerBackground->Position() - Body().Object().Position()).XY();
    // Invisible until `Configure` plays the animation that shows it.
    _timerBackground->SetLocalScale({});
}

void DynamiteBoostObject::Configure(float directionX, Vector2 inheritedVelocity,
                                    const DynamiteBoostItem& item, BoostContextModel& context) {
    ConfigureBase(*item.ExplosiveSettings, item.SpawnLayer, context);
    RestoreLayerLater();
    Extensions::EaseOutShow(*_timerBackground).Detach();
    Health()
        .IsDead
        .Subscribe([this](bool isDead) {
            if (!isDead) return;
            SetSoundPlaying(AudioEventEnum::Fly, false);
            SetTrailActive(false);
            // Hidden at once, so that there is no number in front of the explosion.
            _timerBackground->SetActive(false);
        })
        .AddTo(UntilDestroyed);

    if (directionX < 0) Body().Object().SetRotation(180);
    // Must come before `Throw`, whose impulse adds to this velocity. In the opposite order, the
    // throw would be overwritten.
    Body().SetVelocity(inheritedVelocity);
    Throw(directionX, item.ThrowForce);
    Body().SetAngularVelocity(-directionX * item.AngularVelocity);
    SetSoundPlaying(AudioEventEnum::Fly, true);
    SetTrailActive(true);
    UntilDestroyed.Run(BurnFuse(item.Delay), "burning a fuse");
}

Task<> DynamiteBoostObject::BurnFuse(float secondsLeft) {
    while (!Health().IsDead.Value()) {
        // The item's `Delay` is one second longer than the fuse burns. With a `Delay` of 3, the timer shows
        // 2, then 1, and the dynamite explodes at 0.
        secondsLeft -= 1;
        // Clamped, since a fractional `Delay` ends below zero: 2.5 shows 1.5, then 0.5, then 0
        // instead of -0.5.
        _timer->Text = Format("{0}", std::max(secondsLeft, 0.0f));
        if (secondsLeft <= 0) {
            // There is no wait in this branch, so the loop relies on `IsDead` being true as soon
            // as this returns.
            Health().KillImmediate.Execute();
        } else {
            co_await Delay(1);
        }
    }
}

void DynamiteBoostObject::OnLateFrame() {
    _timerBackground->SetPose(Body().Object().Position().XY() + _timerOffset, 0);
}

}  // namespace Quarro
