/*
 * Solves the spring for one frame in `Step`, then stops the value at the target if it went past.
 * The caller's `velocity` is the only state kept between calls.
 */
#include "engine/animation/SmoothDamp.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// One step of the spring, which may pass the target.
template <class T>
T Step(const T& current, const T& target, T& velocity, float smoothSeconds, float deltaSeconds) {
    // The lower bound avoids a division by zero if `smoothSeconds` is 0.
    float omega = 2 / std::max(0.0001f, smoothSeconds);
    float x = omega * deltaSeconds;
    // Approximates exp(-x). If `smoothSeconds` is 0.2 and a frame takes 0.1 s, `omega` is 10, `x`
    // is 1 and `decay` about 0.368. From rest at 0, a value with the target 10 then moves to about
    // 2.63.
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    T offset = current - target;
    T moved = (velocity + offset * omega) * deltaSeconds;
    velocity = (velocity - moved * omega) * decay;
    return target + (offset + moved) * decay;
}

template <class T>
T SmoothDampVector(const T& current, const T& target, T& velocity, float smoothSeconds, float deltaSeconds) {
    T next = Step(current, target, velocity, smoothSeconds, deltaSeconds);
    T distance = target - current, overshoot = next - target;
    T product = distance * overshoot;
    float dotProduct = product.X + product.Y;
    if constexpr (requires { product.Z; }) dotProduct += product.Z;
    // The product is positive only if the step ended beyond the target, as seen from `current`.
    if (dotProduct <= 0) return next;
    velocity = {};
    return target;
}

}  // namespace

float SmoothDamp(float current, float target, float& velocity, float smoothSeconds, float deltaSeconds) {
    float next = Step(current, target, velocity, smoothSeconds, deltaSeconds);
    bool passed = target > current ? next > target : next <= target;
    if (!passed) return next;
    velocity = 0;
    return target;
}

Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothSeconds,
                   float deltaSeconds) {
    return SmoothDampVector(current, target, velocity, smoothSeconds, deltaSeconds);
}

Vector3 SmoothDamp(const Vector3& current, const Vector3& target, Vector3& velocity, float smoothSeconds,
                   float deltaSeconds) {
    return SmoothDampVector(current, target, velocity, smoothSeconds, deltaSeconds);
}

float SmoothDampAngle(float current, float target, float& velocity, float smoothSeconds, float deltaSeconds) {
    // From 350 to 10, the target becomes 370, so the result isn't kept within 0 to 360.
    return SmoothDamp(current, current + DeltaAngle(current, target), velocity, smoothSeconds, deltaSeconds);
}

float DeltaAngle(float from, float to) {
    // A half turn can come out with either sign: from 0 to 540, `remainder` gives -180, which
    // becomes 180.
    float delta = std::remainder(to - from, 360.0f);
    return delta == -180 ? 180 : delta;
}

}  // namespace Engine
