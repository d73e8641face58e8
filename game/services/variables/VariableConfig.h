#pragma once

#include "engine/data/Assets.h"
#include "engine/data/Description.h"
#include "game/app/values/ControlTypeEnum.h"
#include "game/app/values/ExtraRewardEnum.h"
#include "game/app/values/FogTypeEnum.h"
#include "game/app/values/JetpackControlType.h"
#include "game/app/values/SkipLevelOptionEnum.h"
#include "game/services/variables/RemoteVariablesManager.h"

#include <string>

namespace RemoteVariables::Variables {

// A remote variable as an asset. Its name is that of its file, and identifies it in the remote configuration,
// in the device's storage and in analytics.
class VariableConfig {
public:
    virtual ~VariableConfig() = default;
    std::string Name;
};

// A default that platforms can override.
template <class T>
class PlatformBoundValue {
public:
    static void Describe(Engine::Description<PlatformBoundValue>& fields) {
        fields.Add("Default", &PlatformBoundValue::Default)
            .Add("OverrideFlags", &PlatformBoundValue::OverrideFlags)
            .Add("Standalone", &PlatformBoundValue::Standalone)
            .Add("Android", &PlatformBoundValue::Android)
            .Add("iOS", &PlatformBoundValue::iOS)
            .Add("tvOS", &PlatformBoundValue::tvOS)
            .Add("Switch", &PlatformBoundValue::Switch);
    }

    T Default{};
    // One bit for each platform that has its own value.
    long long OverrideFlags = 0;
    T Standalone{}, Android{}, iOS{}, tvOS{}, Switch{};

    bool CheckOverrideFlagPosition(int position) const {
        return static_cast<unsigned long long>(OverrideFlags) >> (position & 63) & 1;
    }
    bool AndroidOverrideFlag() const { return CheckOverrideFlagPosition(7); }
    // Returns the value for Android, or else the default. The game always counts as running on Android, even
    // on the desktop.
    T GetValue() const { return AndroidOverrideFlag() ? Android : Default; }
};

template <class T>
class TypedVariableConfig final : public VariableConfig {
public:
    static void Describe(Engine::Description<TypedVariableConfig>& fields) {
        fields.Add("Default", &TypedVariableConfig::Default);
    }

    PlatformBoundValue<T> Default;

    Task<T> CreateValueRequestAsync(RemoteVariablesManager& manager, float timeout = -1,
                                    CancellationToken cancellation = {}) const {
        if constexpr (std::is_same_v<T, int>)
            return manager.GetIntAsync(Name, Default.GetValue(), timeout, std::move(cancellation));
        else if constexpr (std::is_same_v<T, float>)
            return manager.GetFloatAsync(Name, Default.GetValue(), timeout, std::move(cancellation));
        else if constexpr (std::is_same_v<T, bool>)
            return manager.GetBoolAsync(Name, Default.GetValue(), timeout, std::move(cancellation));
        else
            return manager.GetEnumAsync<T>(Name, Default.GetValue(), timeout, std::move(cancellation));
    }
};

using IntVariableConfig = TypedVariableConfig<int>;
using FloatVariableConfig = TypedVariableConfig<float>;
using BoolVariableConfig = TypedVariableConfig<bool>;
using ControlTypeVariableConfig = TypedVariableConfig<Quarro::ControlTypeEnum>;
using FogTypeVariableConfig = TypedVariableConfig<Quarro::FogTypeEnum>;
using ExtraRewardVariableConfig = TypedVariableConfig<Quarro::ExtraRewardEnum>;
using JetpackControlTypeVariableConfig = TypedVariableConfig<Quarro::JetpackControlType>;
using SkipLevelOptionVariableConfig = TypedVariableConfig<Quarro::SkipLevelOptionEnum>;

}  // namespace RemoteVariables::Variables

namespace Engine {

// The files look like this: {"type":"IntVariableConfig","Default":{"Default":40}}
template <>
struct AssetLoader<RemoteVariables::Variables::VariableConfig> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<RemoteVariables::Variables::VariableConfig> Load(Assets& assets,
                                                                            const std::string& address);
};

}  // namespace Engine
