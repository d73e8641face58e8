#pragma once

#include "engine/data/AssetField.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// What a file below the assets folder holds, for who must load it without being told: the content check.
// Each type registers itself once, in its .cpp, with the place where its files lie:
//     REGISTER_ASSET(Font, "fonts");
// The place is a folder, or the address of a single file. The nearest one counts: what lies below "fonts"
// belongs to that type rather than to one that lies anywhere.
struct AssetType {
    // The class's full name.
    std::string_view Name;
    std::string Place;
    std::string_view Extension;
    std::shared_ptr<void> (*Load)(Assets& assets, std::string_view address);

    // Null if no type has such files there.
    static const AssetType* Of(std::string_view address, std::string_view extension);
    static void Register(const AssetType& type);
};

template <class T>
struct AssetRegistration {
    explicit AssetRegistration(std::string place, std::string_view extension = AssetKind<T>::Extension) {
        AssetType::Register({TypeName<T>(), std::move(place), extension,
                             [](Assets& assets, std::string_view address) -> std::shared_ptr<void> {
                                 return assets.Load<T>(address);
                             }});
    }
};

#define REGISTER_ASSET(Class, ...) \
    static const ::Engine::AssetRegistration<Class> registered##Class##Asset(__VA_ARGS__)

}  // namespace Engine
