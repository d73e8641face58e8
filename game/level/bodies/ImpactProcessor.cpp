/*
 * Keeps a short history of velocities and derives the extremes along each axis, and the ratios
 * between them, whenever they are asked for. `StoreVelocity` adds an entry, also on behalf of
 * `Tick`. `Reset` only sets the count to 0 and leaves old entries in place, so each query must
 * restrict itself to the first `_storedCount` entries.
 */
#include "game/level/bodies/ImpactProcessor.h"

#include "game/app/tools/PhysicsUtils.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

namespace Quarro {

namespace {

constexpr float Infinity = std::numeric_limits<float>::infinity();

// Returns the velocity along `axis` that comes first in the order of `isBefore`: the lowest for `std::less`,
// the highest for `std::greater`. 0 if there are no velocities.
template <class Before>
float ExtremeComponent(std::span<const Vector2> velocities, float Vector2::*axis, Before isBefore) {
    if (velocities.empty()) return 0;
    return (*std::ranges::min_element(velocities, isBefore, axis)).*axis;
}

}  // namespace

ImpactProcessor::ImpactProcessor(int velocityCount, float gravity)
    : _velocities(static_cast<std::size_t>(velocityCount)), _gravity(gravity) {}

float ImpactProcessor::Tick(Vector2 velocity) {
    StoreVelocity(velocity);
    return Utils::PhysicsUtils::FallHeightByVelocity(MaxFallVelocity(), _gravity);
}

void ImpactProcessor::StoreVelocity(Vector2 velocity) {
    // Moves the oldest entry to the front, where the new one overwrites it: {a, b, c} becomes {c,
    // a, b}, then {new, a, b}. This needs room for at least one velocity.
    std::ranges::rotate(_velocities, _velocities.end() - 1);
    _velocities.front() = velocity;
    _storedCount = std::min(_storedCount + 1, _velocities.size());
}

float ImpactProcessor::MaxFallVelocity() const {
    return ExtremeComponent(std::span(_velocities).first(_storedCount), &Vector2::Y, std::less());
}
float ImpactProcessor::MinFallVelocity() const {
    return ExtremeComponent(std::span(_velocities).first(_storedCount), &Vector2::Y, std::greater());
}

float ImpactProcessor::GetFallDecelerationRatio() const {
    if (_storedCount < 2) return 1;
    float fastest = MaxFallVelocity(), slowest = MinFallVelocity();
    // Velocities of -6 and -2 give 3. With -6 and 0, or -6 and 2, the product isn't positive, so
    // the result is infinite. A body that only rises, at 2 and 4, gets 0.5.
    return fastest * slowest <= 0 ? Infinity : fastest / slowest;
}

float ImpactProcessor::MaxHorizontalVelocitySigned() const {
    return ExtremeComponent(std::span(_velocities).first(_storedCount), &Vector2::X, std::greater());
}
float ImpactProcessor::MinHorizontalVelocitySigned() const {
    return ExtremeComponent(std::span(_velocities).first(_storedCount), &Vector2::X, std::less());
}
float ImpactProcessor::MaxHorizontalVelocityUnsigned() const {
    return std::max(std::abs(MaxHorizontalVelocitySigned()), std::abs(MinHorizontalVelocitySigned()));
}

float ImpactProcessor::GetHorizontalAccelerationRatioUnsigned() const {
    if (_storedCount < 2) return 1;
    float max = MaxHorizontalVelocitySigned(), min = MinHorizontalVelocitySigned();
    float slowest = std::min(std::abs(max), std::abs(min));
    // Going from 2 to 4 gives (2 + 2) / 2 = 2, while turning round from 2 to -4 gives (2 + 6) / 2
    // = 4.
    return slowest == 0 ? Infinity : (slowest + std::abs(max - min)) / slowest;
}

}  // namespace Quarro
