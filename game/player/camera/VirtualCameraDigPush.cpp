/*
 * Nudges a virtual camera in the direction of each dig. A `DigEvent` from Pelko's current context
 * starts the push, and `OnFrame` then plays it as a quick rise and a slow return.
 */
#include "game/player/camera/VirtualCameraDigPush.h"

#include "engine/flow/Clocks.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/player/CharacterEvents.h"
#include "game/player/PlayerModel.h"
#include "game/player/states/CharacterDigState.h"

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraDigPush, VirtualCamera);

void VirtualCameraDigPush::Describe(Description<VirtualCameraDigPush>& fields) {
    fields.Add("Way", &VirtualCameraDigPush::Way).Add("Seconds", &VirtualCameraDigPush::Seconds);
}

void VirtualCameraDigPush::Construct(PlayerModel& player) {
    (player.CharacterContext | WhereNotNull() |
     Select([](const Held<ICharacterContext>& context) { return context->CharacterEvent.AsStream(); }) |
     SwitchLatest())
        .Subscribe([this, &player](const std::shared_ptr<const ICharacterEvent>& event) {
            if (!dynamic_cast<const DigEvent*>(event.get())) return;
            const auto state = player.CharacterContext.Value()->State.Value();
            // The event itself isn't asked for a direction; the current state is. If that is no
            // longer a dig, there is no push.
            if (auto* dig = dynamic_cast<const CharacterDigState*>(state.get())) Begin(dig->DigDirection());
        })
        .AddTo(UntilDestroyed);
}

void VirtualCameraDigPush::Begin(DirectionEnum direction) {
    const bool isDown = direction == DirectionEnum::Down;
    _way = isDown ? Vector2(0, -Way) : Vector2(direction == DirectionEnum::Left ? -Way : Way, 0);
    // A dig during a running push starts the curve again from 0.
    _time = 0;
}

void VirtualCameraDigPush::OnFrame() {
    // By then nobody sees it any more.
    constexpr float End = 8;
    if (_time >= End) return;
    _time += Clocks::Current().Delta() / Seconds;
    // `_time` counts in units of `Seconds`. The factor is 0 at the start, peaks at 1 when `_time`
    // is 1, and is about 0.74 at 2 and 0.007 at 8, where the push is set to exactly zero.
    Object().Need<VirtualCamera>().Push = _time < End ? _way * (_time * std::exp(1 - _time)) : Vector2();
}

}  // namespace Quarro
