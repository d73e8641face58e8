#include "game/player/CharacterEvents.h"

#include <stdexcept>

namespace Quarro {

const std::shared_ptr<const UnableToDigEvent>& UnableToDigEvent::Cached(DirectionEnum dir) {
    static const auto left = std::make_shared<const UnableToDigEvent>(DirectionEnum::Left);
    static const auto right = std::make_shared<const UnableToDigEvent>(DirectionEnum::Right);
    static const auto up = std::make_shared<const UnableToDigEvent>(DirectionEnum::Up);
    static const auto down = std::make_shared<const UnableToDigEvent>(DirectionEnum::Down);
    switch (dir) {
        case DirectionEnum::Left:
            return left;
        case DirectionEnum::Right:
            return right;
        case DirectionEnum::Up:
            return up;
        default:
            return down;
    }
}

const std::shared_ptr<const RunEvent>& RunEvent::Stop() {
    static const auto event = std::make_shared<const RunEvent>(0.0f, RunTypeEnum::None);
    return event;
}

const std::shared_ptr<const TurnEvent>& TurnEvent::Cached(LookDirection direction) {
    static const auto left = std::make_shared<const TurnEvent>(LookDirection::Left);
    static const auto right = std::make_shared<const TurnEvent>(LookDirection::Right);
    return direction == LookDirection::Left ? left : right;
}

const std::shared_ptr<const KnotEvent>& KnotEvent::Cached(bool isTying) {
    static const auto tying = std::make_shared<const KnotEvent>(true);
    static const auto untying = std::make_shared<const KnotEvent>(false);
    return isTying ? tying : untying;
}

std::shared_ptr<const ICharacterEvent> ToEvent(EmoTypeEnum emotion) {
    switch (emotion) {
        case EmoTypeEnum::None:
            return nullptr;
        case EmoTypeEnum::Bark:
            return BarkEvent::Cached();
        case EmoTypeEnum::HappyJump:
            return HappyEvent::Cached();
        case EmoTypeEnum::Sniff:
            return SniffEvent::Cached();
        case EmoTypeEnum::Confused:
            return ConfusedEvent::Cached();
    }
    throw std::logic_error("Pelko can't show the feeling " + EnumText(emotion));
}

}  // namespace Quarro
