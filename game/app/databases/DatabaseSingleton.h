#pragma once

#include "engine/base/Log.h"
#include "engine/base/TypeKey.h"
#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

#include <concepts>
#include <memory>
#include <string>

namespace Quarro::Core::Databases {

// A list of content, stored as a single asset that is named after the class, such as
// "Databases/StagesDatabase".
template <class Self>
class DatabaseSingleton {
public:
    using Database = Self;

    // If the file is missing or faulty, logs the error and returns an empty database.
    static std::shared_ptr<const Self> Instance() {
        constexpr std::string_view Name = TypeName<Self>();
        static const std::string address = "Databases/" + std::string(Name.substr(Name.rfind(':') + 1));
        return Assets::Current().Load<Self>(address);
    }
};

}  // namespace Quarro::Core::Databases

namespace Engine {

template <Described T>
requires std::derived_from<T, Quarro::Core::Databases::DatabaseSingleton<typename T::Database>>
struct AssetLoader<T> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<T> Load(Assets& assets, const std::string& address) {
        try {
            return ReadAsset<T>(assets, address);
        } catch (const std::exception& error) {
            Log::Error(error.what());
            return std::make_shared<T>();
        }
    }
};

}  // namespace Engine
