#pragma once

#include "game/app/values/EmoTypeEnum.h"
#include "game/app/values/LookDirection.h"

#include <memory>

namespace Quarro {

// Something that Pelko does or that happens to him. Animations, vibration and achievements respond to it. To
// send one:
//
//     context.CharacterEvent.Next(BarkEvent::Cached());
class ICharacterEvent {
public:
    virtual ~ICharacterEvent() = default;
};

// An event without any data. The same object is used each time.
template <class Event>
class CachedCharacterEvent : public ICharacterEvent {
public:
    static const std::shared_ptr<const Event>& Cached() {
        static const auto event = std::make_shared<const Event>();
        return event;
    }
};

class BarkEvent final : public CachedCharacterEvent<BarkEvent> {};
class HappyEvent final : public CachedCharacterEvent<HappyEvent> {};
class SniffEvent final : public CachedCharacterEvent<SniffEvent> {};
class ConfusedEvent final : public CachedCharacterEvent<ConfusedEvent> {};
class PeeEvent final : public CachedCharacterEvent<PeeEvent> {};
class PullLeverEvent final : public CachedCharacterEvent<PullLeverEvent> {};
// Pelko's paws start to dig out a tile.
class DigEvent final : public CachedCharacterEvent<DigEvent> {};
class WoundEvent final : public CachedCharacterEvent<WoundEvent> {};
class DeathEvent final : public CachedCharacterEvent<DeathEvent> {};

// Pelko tries to dig something that can't be dug. Sent in every fixed step while he keeps trying.
class UnableToDigEvent final : public ICharacterEvent {
public:
    explicit UnableToDigEvent(DirectionEnum dir) : Dir(dir) {}
    // `dir` must be a single direction.
    static const std::shared_ptr<const UnableToDigEvent>& Cached(DirectionEnum dir);

    const DirectionEnum Dir;
};

// Pelko lands after falling about `Height` cells, judging by his speed.
class LandEvent final : public ICharacterEvent {
public:
    explicit LandEvent(float height) : Height(height) {}

    const float Height;
};

// How Pelko moves when a cutscene sends him somewhere.
NAMED_ENUM(RunTypeEnum, None = 0, Simple = 1, Sniff = 2, Jog = 3)

// A cutscene starts or stops moving Pelko. Not sent when the player makes him run.
class RunEvent final : public ICharacterEvent {
public:
    RunEvent(float normalizedVelocity, RunTypeEnum runType)
        : NormalizedVelocity(normalizedVelocity), RunType(runType) {}
    static const std::shared_ptr<const RunEvent>& Stop();

    // How fast he runs: 1 is his full speed.
    const float NormalizedVelocity;
    const RunTypeEnum RunType;
};

// A cutscene turns Pelko. Not sent when the player turns him.
class TurnEvent final : public ICharacterEvent {
public:
    explicit TurnEvent(LookDirection direction) : Direction(direction) {}
    static const std::shared_ptr<const TurnEvent>& Cached(LookDirection direction);

    const LookDirection Direction;
};

// The rope is being tied to Pelko's collar, or taken off.
class KnotEvent final : public ICharacterEvent {
public:
    explicit KnotEvent(bool isTying) : IsTying(isTying) {}
    static const std::shared_ptr<const KnotEvent>& Cached(bool isTying);

    const bool IsTying;
};

// Returns the event that shows an emotion, or null for `None`. Throws `std::logic_error` for an unknown one.
std::shared_ptr<const ICharacterEvent> ToEvent(EmoTypeEnum emotion);

}  // namespace Quarro
