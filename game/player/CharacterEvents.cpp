/*
 * Hands out shared event objects, so that sending a frequent event doesn't allocate a new one each
 * time. Each object is created on the first call that needs it and lives until the program ends.
 * Sharing works because the events are constant.
 */
#include "game/player/CharacterEvents.h"

#include <stdexcept>

namespace Quarro {

const std::shared_ptr<const UnableToDigEvent>& UnableToDigEvent::Cached(DirectionEnum dir) {
    // The first call creates all four events, whichever direction it asks for.
    static const auto leftEvent = std::make_shared<const UnableToDigEvent>(DirectionEnum::Left);
    static const auto rightEvent = std::make_shared<const UnableToDigEvent>(DirectionEnum::Right);
    static const auto upEvent = std::make_shared<const UnableToDigEvent>(DirectionEnum::Up);
    static const auto downEvent = std::make_shared<const UnableToDigEvent>(DirectionEnum::Down);
    switch (dir) {
        case DirectionEnum::Left:
            return leftEvent;
        case DirectionEnum::Right:
            return rightEvent;
        case DirectionEnum::Up:
            return upEvent;
        // Besides `Down`, a combination of directions would end up here too.
        default:
            return downEvent;
    }
}

const std::shared_ptr<const RunEvent>& RunEvent::Stop() {
    // Speed zero and no run type mark the end of a movement.
    static const auto event = std::make_shared<const RunEvent>(0.0f, RunTypeEnum::None);
    return event;
}

const std::shared_ptr<const TurnEvent>& TurnEvent::Cached(LookDirection direction) {
    static const auto leftEvent = std::make_shared<const TurnEvent>(LookDirection::Left);
    static const auto rightEvent = std::make_shared<const TurnEvent>(LookDirection::Right);
    return direction == LookDirection::Left ? leftEvent : rightEvent;
}

const std::shared_ptr<const KnotEvent>& KnotEvent::Cached(bool isTying) {
    static const auto tying = std::make_shared<const KnotEvent>(true);
    static const auto untying = std::make_shared<const KnotEvent>(false);
    return isTying ? tying : untying;
}

std::shared_ptr<const ICharacterEvent> ToEvent(EmoTypeEnum emotion) {
    switch (emotion) {
        case EmoTypeEnum::None:
            // Callers have to check for null before they send the result.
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
    // Reached only by a number outside the cases above. The switch has no `default`, so compilers
    // can warn when a new emotion isn't handled.
    throw std::logic_error("Pelko can't show the emotion " + EnumText(emotion));
}

}  // namespace Quarro
