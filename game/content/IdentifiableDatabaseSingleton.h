#pragma once

#include "engine/base/TypeKey.h"
#include "engine/data/AssetField.h"
#include "game/content/IdentifiableScriptable.h"

#include <concepts>
#include <memory>
#include <string>
#include <vector>

namespace Quarro::Core::Databases {

// All content of one kind, in an order that may matter. There is one such asset for each kind, named after
// the database: "Databases/StagesDatabase".
template <class Self, std::derived_from<IdentifiableScriptable> Item>
class IdentifiableDatabaseSingleton {
public:
    static void Describe(Description<IdentifiableDatabaseSingleton>& fields) {
        fields.Add("Items", &IdentifiableDatabaseSingleton::Items);
    }

    // Throws an error that names the file if it is missing or faulty.
    static std::shared_ptr<const Self> Instance() {
        std::string name(TypeName<Self>());
        return Assets::Current().Load<Self>("Databases/" + name.substr(name.rfind(':') + 1));
    }

    const std::vector<std::shared_ptr<const Item>>& All() const { return Items; }
    // None if no item suits.
    template <std::predicate<const Item&> F>
    std::shared_ptr<const Item> First(F suits) const {
        for (const auto& item : Items) {
            if (suits(*item)) return item;
        }
        return nullptr;
    }
    std::shared_ptr<const Item> First() const {
        return First([](const Item&) { return true; });
    }

    std::vector<std::shared_ptr<const Item>> Items;
};

}  // namespace Quarro::Core::Databases
