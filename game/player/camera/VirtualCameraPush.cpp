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
        .Add("FallPush", &VirtualCameraPush::FallPush)
        .Add("Seconds", &VirtualCameraPush::Seconds);
}

void VirtualCameraPush::Construct(PlayerModel& player) {
    (player.CharacterContext | WhereNotNull() |
     Select([](const Held<ICharacterContext>& context) { return context->CharacterEvent.AsStream(); }) |
     SwitchLatest())
        .Subscribe([this, &player](const std::shared_ptr<const ICharacterEvent>& event) {
            constexpr float MinFall = 0.9f, MaxFall = 5;
            if (auto* land = dynamic_cast<const LandEvent*>(event.get())) {
                if (land->Height >= MinFall) Begin({0, -FallPush * std::min(land->Height, MaxFall)});
                return;
            }
            if (!dynamic_cast<const DigEvent*>(event.get())) return;
            const auto state = player.CharacterContext.Value()->State.Value();
            auto* dig = dynamic_cast<const CharacterDigState*>(state.get());
            if (!dig) return;
            const DirectionEnum direction = dig->DigDirection();
            Begin(direction == DirectionEnum::Down   ? Vector2(0, -DigPush)
                  : direction == DirectionEnum::Left ? Vector2(-DigPush, 0)
                                                     : Vector2(DigPush, 0));
        })
        .AddTo(UntilDestroyed);
}

void VirtualCameraPush::Begin(Vector2 push) {
    _push = push;
    _time = 0;
}

void VirtualCameraPush::OnFrame() {
    // The push ends after this many times `Seconds`, when it is too weak to be seen.
    constexpr float End = 8;
    if (_time >= End) return;
    _time += Clocks::Current().Delta() / Seconds;
    Object().Need<VirtualCamera>().ShakeOffset =
        _time < End ? _push * (_time * std::exp(1 - _time)) : Vector2();
}

}  // namespace Quarro
