#pragma once

#include "engine/data/AssetField.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// The type of asset in a file, for code that loads files without knowing their type, such as the test that
// loads every asset. Each type registers itself in its .cpp, with the folder of its files or the address of a
// single file:
//     REGISTER_ASSET(Font, "fonts");
// If several types match a file, the one with the longest folder or address wins. So one type's folder can be
// inside another's.
struct AssetType {
    // The class's full name.
    std::string_view Name;
    // A folder, or the address of a single file.
    std::string Root;
    std::string_view Extension;
    std::shared_ptr<void> (*Load)(Assets& assets, std::string_view address);

    // Returns null if no type is registered for this address and extension.
    static const AssetType* Find(std::string_view address, std::string_view extension);
    static void Register(const AssetType& type);
};

template <class T>
struct AssetRegistration {
    explicit AssetRegistration(std::string root, std::string_view extension = AssetLoader<T>::Extension) {
        AssetType::Register({TypeName<T>(), std::move(root), extension,
                             [](Assets& assets, std::string_view address) -> std::shared_ptr<void> {
                                 return assets.Load<T>(address);
                             }});
    }
};

#define REGISTER_ASSET(Class, ...) \
    static const ::Engine::AssetRegistration<Class> registered##Class##Asset(__VA_ARGS__)

}  // namespace Engine
