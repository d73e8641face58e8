#pragma once

#include "engine/base/TypeKey.h"
#include "engine/data/AssetField.h"
#include "engine/data/AssetType.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>

namespace Corvane::SDK::Core {

// Converts a type's name to that of its asset: "Corvane::SDK::Core::LogSettings" to
// "Corvane.SDK.Core.LogSettings".
std::string SettingsAssetName(std::string_view typeName);

// Settings that ship with the game. Each type has one asset, named after the type.
//     REGISTER_ASSET(VersionControlSettings, VersionControlSettings::GetResourcePath());    // in its .cpp
//     VersionControlSettings::Instance()->ObjectStorageName                                 // anywhere
template <class T>
class ScriptableSettings {
public:
    static constexpr std::string_view ResourceDir = "Settings";

    // Throws an error that names the file if it is missing or faulty.
    static std::shared_ptr<const T> Instance() { return Assets::Current().Load<T>(GetResourcePath()); }
    static const std::string& GetResourcePath() {
        static const std::string path = std::string(T::ResourceDir) + "/" + SettingsAssetName(TypeName<T>());
        return path;
    }
};

// Settings of the tools that all our games share, in assets/Corvane/Settings.
template <class T>
class ScriptableSettingsCore : public ScriptableSettings<T> {
public:
    static constexpr std::string_view ResourceDir = "Corvane/Settings";
};

// Settings of one part of the game, in assets/Settings.
template <class T>
class ScriptableSettingsModule : public ScriptableSettings<T> {};

}  // namespace Corvane::SDK::Core
