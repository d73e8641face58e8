/*
 * Turns landings and digs into a short swing of the camera's `ShakeOffset`. `Construct` listens to
 * the character's events and passes a direction and strength to `Begin`, which restarts the
 * progress; `OnFrame` then plays the swing. There is one push at a time, so a new one replaces the
 * one before it.
 */
#include "game/player/camera/VirtualCameraPush.h"

#include "engine/flow/Clocks.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/player/CharacterEvents.h"
#include "game/player/PlayerModel.h"
#include "game/player/states/CharacterDigState.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraPush, VirtualCamera);

void VirtualCameraPush::Describe(Description<VirtualCameraPush>& fields) {
    fields.Add("DigPush", &VirtualCameraPush::DigPush)
        .Add("PushPerCellFallen", &VirtualCameraPush::PushPerCellFallen)
        .Add("SecondsToPeak", &VirtualCameraPush::SecondsToPeak);
}

// `SwitchLatest` drops the events of the previous character context as soon as another one
// arrives.
void VirtualCameraPush::Construct(PlayerModel& player) {
    (player.CharacterContext | WhereNotNull() |
     Select([](const Held<ICharacterContext>& context) { return context->CharacterEvent.AsStream(); }) |
     SwitchLatest())
        .Subscribe([this, &player](const std::shared_ptr<const ICharacterEvent>& event) {
            constexpr float MinFall = 0.9f, MaxFall = 5;
            if (auto* landing = dynamic_cast<const LandEvent*>(event.get())) {
                // A fall of 2 cells pushes by 0.06 with the default setting, and one of 5 or more
                // by 0.15.
                if (landing->Height >= MinFall)
                    Begin({0, -PushPerCellFallen * std::min(landing->Height, MaxFall)});
                return;
            }
            if (!dynamic_cast<const DigEvent*>(event.get())) return;
            const auto state = player.CharacterContext.Value()->State.Value();
            auto* dig = dynamic_cast<const CharacterDigState*>(state.get());
            if (!dig) return;
            const DirectionEnum direction = dig->DigDirection();
            // `CharacterDigState` reduces its direction to left, right or down, so the last case
            // is right.
            Begin(direction == DirectionEnum::Down   ? Vector2(0, -DigPush)
                  : direction == DirectionEnum::Left ? Vector2(-DigPush, 0)
                                                     : Vector2(DigPush, 0));
        })
        .AddTo(UntilDestroyed);
}

void VirtualCameraPush::Begin(Vector2 push) {
    _push = push;
    _progress = 0;
}

void VirtualCameraPush::OnFrame() {
    // The push ends after this many times `SecondsToPeak`, when it is too weak to be seen.
    constexpr float End = 8;
    if (_progress >= End) return;
    _progress += Clocks::Current().Delta() / SecondsToPeak;
    // The factor rises from 0 to 1 at progress 1, falls to about 0.74 at 2 and is below 0.01 at 8.
    // The frame that reaches the end writes a zero offset, so no remainder stays behind.
    Object().Need<VirtualCamera>().ShakeOffset =
        _progress < End ? _push * (_progress * std::exp(1 - _progress)) : Vector2();
}

}  // namespace Quarro
