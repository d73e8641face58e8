#pragma once

#include "engine/animation/Curve.h"
#include "engine/base/Vector2.h"
#include "engine/data/AssetField.h"
#include "game/content/items/ExplosiveSettings.h"
#include "game/content/items/boosts/BoostItem.h"

namespace Engine {
class Template;
}

namespace Quarro {

class DynamiteBoostItem final : public LeveledBoostItem<DynamiteSettings> {
public:
    static void Describe(Description<DynamiteBoostItem>& fields);
    BoostTypeEnum Type() const override { return BoostTypeEnum::Dynamite; }
    bool CanUseMultiple() const override { return true; }

    // In seconds. The dynamite explodes one second earlier than this: with 5, after 4 seconds.
    float Delay = 5;
    // Where the dynamite appears, relative to Pelko.
    Vector2 Offset;
    float ThrowForce = 15;
    // Degrees per second.
    float AngularVelocity = 360;
    // The layer in which the dynamite starts, so that it doesn't collide with Pelko.
    int SpawnLayer = 0;
    AssetRef<Template> Dynamite;
    std::shared_ptr<const Quarro::ExplosiveSettings> ExplosiveSettings;
};

class ProtectionBoostItem final : public LeveledBoostItem<ProtectionSettings> {
public:
    BoostTypeEnum Type() const override { return BoostTypeEnum::Protection; }
    bool CanUseMultiple() const override { return false; }
};

class JetpackBoostItem final : public LeveledBoostItem<JetpackSettings> {
public:
    static void Describe(Description<JetpackBoostItem>& fields);
    BoostTypeEnum Type() const override { return BoostTypeEnum::Jetpack; }
    bool CanUseMultiple() const override { return false; }

    // Speeds in cells per second, as functions of how far the stick is pushed upwards or sideways (0 to 1).
    Curve VerticalVelocity{{{.Time = 0, .Value = -1}, {.Time = 1, .Value = 2.5f}}};
    Curve HorizontalVelocity{{{.Time = 0, .Value = 0}, {.Time = 1, .Value = 2}}};
    // How smoothly Pelko reaches these speeds: the `smoothSeconds` of `SmoothDamp`.
    float SmoothTime = 0.5f;
};

class RocketBoostItem : public LeveledBoostItem<RocketSettings> {
public:
    static void Describe(Description<RocketBoostItem>& fields);
    bool CanUseMultiple() const override { return true; }

    float Velocity = 5;
    float AccelerationTime = 0.3f;
    // As in `DynamiteBoostItem`.
    Vector2 Offset;
    int SpawnLayer = 0;
    AssetRef<Template> Rocket;
    std::shared_ptr<const Quarro::ExplosiveSettings> ExplosiveSettings;
};

class HorizontalRocketBoostItem final : public RocketBoostItem {
public:
    static void Describe(Description<HorizontalRocketBoostItem>& fields);
    BoostTypeEnum Type() const override { return BoostTypeEnum::HorRocket; }

    // Seconds from the start of Pelko's gesture until the rocket appears.
    float AnimationSpawnDelay = 0.5f;
};

class VerticalRocketBoostItem final : public RocketBoostItem {
public:
    static void Describe(Description<VerticalRocketBoostItem>& fields);
    BoostTypeEnum Type() const override { return BoostTypeEnum::VertRocket; }

    float ThrowForce = 15;
    // Seconds until the rocket takes off.
    float LaunchDelay = 1.5f;
};

}  // namespace Quarro
