#pragma once

#include "engine/base/Vector2.h"

#include <numbers>

#include <box2d/box2d.h>

// Conversions between our types and Box2D's. Include this header only in this folder's .cpp files and in
// `TouchTable.h`, as it pulls in all of Box2D.
namespace Engine {

constexpr float DegreesPerRadian = 180 / std::numbers::pi_v<float>;

class SimCollider;

inline b2Vec2 ToBox2D(Vector2 v) { return {v.X, v.Y}; }
inline Vector2 FromBox2D(const b2Vec2& v) { return {v.x, v.y}; }

inline SimCollider& ColliderOf(const b2Fixture* fixture) {
    return *reinterpret_cast<SimCollider*>(const_cast<b2Fixture*>(fixture)->GetUserData().pointer);
}

}  // namespace Engine
