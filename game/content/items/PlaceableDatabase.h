/*
 * Gives item databases of different types one common interface, so that code can list and find
 * placeable items without knowing their exact type. The template takes storage and lookup from
 * `AbstractItemDatabase` and only converts the results to pointers to constant `PlaceableItem`
 * objects.
 */
#pragma once

#include "game/content/items/AbstractItemDatabase.h"
#include "game/content/items/PlaceableItem.h"

namespace Quarro {

// Placeable things of one kind, as the editors offer them.
class IPlaceableDatabase {
public:
    virtual ~IPlaceableDatabase() = default;

    // The translation key of the kind's name.
    virtual std::string_view GetTranslation() const = 0;
    // Null if there is no item with this id.
    virtual std::shared_ptr<const PlaceableItem> GetPlaceable(std::string_view itemId) const = 0;
    virtual std::vector<std::shared_ptr<const PlaceableItem>> GetPlaceables() const = 0;
};

template <std::derived_from<PlaceableItem> Item>
class PlaceableDatabase : public AbstractItemDatabase<Item>, public IPlaceableDatabase {
public:
    explicit PlaceableDatabase(std::string translationKey) : _translationKey(std::move(translationKey)) {}

    // The view points into this database's own string, so it is valid only as long as the database
    // lives.
    std::string_view GetTranslation() const override { return _translationKey; }
    std::shared_ptr<const PlaceableItem> GetPlaceable(std::string_view itemId) const override {
        return this->GetItem(itemId);
    }
    // Builds a new list on each call, as a vector of `Item` pointers can't be returned as one of
    // base pointers. The items themselves are shared, and their order stays that of `All`.
    std::vector<std::shared_ptr<const PlaceableItem>> GetPlaceables() const override {
        return {this->All().begin(), this->All().end()};
    }

private:
    std::string _translationKey;
};

}  // namespace Quarro
