/*
 * Describes the pool settings for loading and creates the manager of a group on demand. The
 * settings asset remembers its manager, so repeated calls share one set of pools for as long as
 * that manager exists.
 */
#include "game/app/pool/PoolGroupSettings.h"

#include "engine/data/AssetType.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "engine/scene/World.h"
#include "game/app/pool/PoolGroupManager.h"

namespace Quarro {

REGISTER_ASSET(PoolGroupSettings, "pools");

void PoolSettings::Describe(Description<PoolSettings>& fields) {
    // Required, because the constructor of `ObjectPool` throws without a template.
    fields.Require("Template", &PoolSettings::Template)
        .Add("InitialSize", &PoolSettings::InitialSize)
        .Add("MinimalSize", &PoolSettings::MinimalSize)
        .Add("OverrideTransform", &PoolSettings::OverrideTransform);
}

void PoolGroupSettings::Describe(Description<PoolGroupSettings>& fields) {
    fields.Add("Priority", &PoolGroupSettings::Priority).Add("Pools", &PoolGroupSettings::Pools);
}

PoolGroupManager& PoolGroupSettings::GetOrCreateManager(World& world, bool doNotDestroyOnLoad) {
    // `doNotDestroyOnLoad` matters only when a manager is created. An existing one is returned as
    // it is, even if it will end with the scene.
    if (!_lastManagerOfThisGroup) {
        // Objects that outlive the scene must not be wired by the scene's container, which ends with it.
        Container* container = &Wiring::ContainerOf(world.Scene());
        while (doNotDestroyOnLoad && container->Parent()) container = container->Parent();
        SceneObject& root = doNotDestroyOnLoad ? world.PersistentRoot() : world.Scene();
        std::string address = Assets::Current().AddressOf(this);
        // Names the object after the last part of the address: "pools/Effects" gives "Effects".
        // Without a slash, `npos + 1` wraps to 0 and the whole address is kept.
        auto object = std::make_unique<SceneObject>(address.substr(address.rfind('/') + 1));
        auto& manager = root.Adopt(std::move(object), *container).Add<PoolGroupManager>();
        _lastManagerOfThisGroup = manager;
        manager.Configure(*this);
    }
    return *_lastManagerOfThisGroup;
}

}  // namespace Quarro
