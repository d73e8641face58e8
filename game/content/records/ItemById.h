#pragma once

#include "engine/data/FieldKind.h"
#include "game/Namespaces.h"

#include <memory>

namespace Quarro {

// An item that a record refers to by its id. Null if the database has no such item; the id is then lost when
// the record is written again.
template <class Item, class Database>
class ItemById : public std::shared_ptr<const Item> {
public:
    ItemById() = default;
    ItemById(std::shared_ptr<const Item> item) : std::shared_ptr<const Item>(std::move(item)) {}
};

}  // namespace Quarro

namespace Engine {

template <class Item, class Database>
struct FieldKind<Quarro::ItemById<Item, Database>> {
    static constexpr std::string_view Name = "item";
    static void Read(Quarro::ItemById<Item, Database>& value, const Json& json, FieldContext&) {
        value = json.IsNull() ? nullptr : Database::Instance()->GetItem(json.AsText());
    }
    static void Write(const Quarro::ItemById<Item, Database>& value, Json& json, FieldContext&) {
        if (value) json = value->ResourceId;
    }
};

}  // namespace Engine
