#pragma once

#include "engine/base/Vector2.h"

#include <numbers>

#include <box2d/box2d.h>

// Converts between our values and the solver's. For this folder's .cpp files only.
namespace Engine {

constexpr float DegreesPerRadian = 180 / std::numbers::pi_v<float>;

class SimCollider;

inline b2Vec2 ToBox(Vector2 v) { return {v.X, v.Y}; }
inline Vector2 FromBox(const b2Vec2& v) { return {v.x, v.y}; }

inline SimCollider& ColliderOf(const b2Fixture* fixture) {
    return *reinterpret_cast<SimCollider*>(const_cast<b2Fixture*>(fixture)->GetUserData().pointer);
}

}  // namespace Engine
