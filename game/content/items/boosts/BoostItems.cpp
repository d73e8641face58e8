/*
 * Registers the kinds of boost and binds their settings to field names. Descriptions build on each
 * other through `Include`: a horizontal rocket adds its delay to the fields of `RocketBoostItem`,
 * which adds to `LeveledBoostItem`, then `BoostItem`. A field added at one step thus reaches all
 * kinds that include it.
 */
#include "game/content/items/boosts/BoostItems.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(BoostItem, "items/boosts");
// `BoostItem` is abstract, so a boost has to be of a concrete type. A new kind needs a line of its
// own here.
REGISTER_TYPE(BoostItem, DynamiteBoostItem, "DynamiteBoostItem");
REGISTER_TYPE(BoostItem, ProtectionBoostItem, "ProtectionBoostItem");
REGISTER_TYPE(BoostItem, JetpackBoostItem, "JetpackBoostItem");
REGISTER_TYPE(BoostItem, HorizontalRocketBoostItem, "HorizontalRocketBoostItem");
REGISTER_TYPE(BoostItem, VerticalRocketBoostItem, "VerticalRocketBoostItem");

// Being a member, this function can bind the private `_minPlayerLevel`, which has no setter.
void BoostItem::Describe(Description<BoostItem>& fields) {
    fields.Include<IdentifiableScriptable>().Add("MinPlayerLevel", &BoostItem::_minPlayerLevel);
}

void DynamiteBoostItem::Describe(Description<DynamiteBoostItem>& fields) {
    // Brings in `LevelSettings`, whose order sets the levels: with 5 entries the highest level is
    // 4, so asking for level 9 gives entry 4, and -1 gives entry 0.
    fields.Include<LeveledBoostItem>()
        .Add("Delay", &DynamiteBoostItem::Delay)
        .Add("Offset", &DynamiteBoostItem::Offset)
        .Add("ThrowForce", &DynamiteBoostItem::ThrowForce)
        .Add("AngularVelocity", &DynamiteBoostItem::AngularVelocity)
        .Add("SpawnLayer", &DynamiteBoostItem::SpawnLayer)
        .Add("Dynamite", &DynamiteBoostItem::Dynamite)
        .Add("ExplosiveSettings", &DynamiteBoostItem::ExplosiveSettings);
}

void JetpackBoostItem::Describe(Description<JetpackBoostItem>& fields) {
    fields.Include<LeveledBoostItem>()
        .Add("VerticalVelocity", &JetpackBoostItem::VerticalVelocity)
        .Add("HorizontalVelocity", &JetpackBoostItem::HorizontalVelocity)
        .Add("SmoothTime", &JetpackBoostItem::SmoothTime);
}

// Holds what both rocket kinds share. It isn't registered itself; the two kinds below include it.
void RocketBoostItem::Describe(Description<RocketBoostItem>& fields) {
    fields.Include<LeveledBoostItem>()
        .Add("Velocity", &RocketBoostItem::Velocity)
        .Add("AccelerationTime", &RocketBoostItem::AccelerationTime)
        .Add("Offset", &RocketBoostItem::Offset)
        .Add("SpawnLayer", &RocketBoostItem::SpawnLayer)
        .Add("Rocket", &RocketBoostItem::Rocket)
        .Add("ExplosiveSettings", &RocketBoostItem::ExplosiveSettings);
}

void HorizontalRocketBoostItem::Describe(Description<HorizontalRocketBoostItem>& fields) {
    fields.Include<RocketBoostItem>().Add("AnimationSpawnDelay",
                                          &HorizontalRocketBoostItem::AnimationSpawnDelay);
}

void VerticalRocketBoostItem::Describe(Description<VerticalRocketBoostItem>& fields) {
    fields.Include<RocketBoostItem>()
        .Add("ThrowForce", &VerticalRocketBoostItem::ThrowForce)
        .Add("LaunchDelay", &VerticalRocketBoostItem::LaunchDelay);
}

}  // namespace Quarro
