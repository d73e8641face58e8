#include "game/app/pool/PoolGroupSettings.h"

#include "engine/data/AssetType.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "game/app/pool/PoolGroupManager.h"

namespace Quarro {

REGISTER_ASSET(PoolGroupSettings, "pools");

void PoolSettings::Describe(Description<PoolSettings>& fields) {
    fields.Require("Template", &PoolSettings::Template)
        .Add("InitialSize", &PoolSettings::InitialSize)
        .Add("MinimalSize", &PoolSettings::MinimalSize)
        .Add("OverrideTransform", &PoolSettings::OverrideTransform);
}

void PoolGroupSettings::Describe(Description<PoolGroupSettings>& fields) {
    fields.Add("Priority", &PoolGroupSettings::Priority).Add("Pools", &PoolGroupSettings::Pools);
}

PoolGroupManager& PoolGroupSettings::GetOrCreateManager(World& world, bool doNotDestroyOnLoad) {
    if (!_lastManagerOfThisGroup) {
        SceneObject& home = doNotDestroyOnLoad ? world.Lasting() : world.Scene();
        std::string address = Assets::Current().AddressOf(this);
        auto& manager = home.AddChild(address.substr(address.rfind('/') + 1)).Add<PoolGroupManager>();
        _lastManagerOfThisGroup = manager;
        manager.Configure(*this);
    }
    return *_lastManagerOfThisGroup;
}

}  // namespace Quarro
