#pragma once

#include "engine/data/ListKinds.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/ObservableMap.h"
#include "engine/flow/Property.h"

namespace Engine {

// Properties as fields: {"Value":5,"HasValue":true}. In content written by people (`IsStrict`), the value
// alone is enough: 5. If reading changes the value, observers are notified.
template <class T>
struct FieldKind<Property<T>> {
    using Element = T;
    static constexpr std::string_view Name = "property";

    static void Read(Property<T>& property, const Json& json, FieldContext& context) {
        if (json.IsNull()) return;
        T value{};
        bool isWrapped = !context.IsStrict || json.Find("Value");
        FieldKind<T>::Read(value, isWrapped ? json.At("Value") : json, context);
        property.Set(std::move(value));
    }
    static void Write(const Property<T>& property, Json& json, FieldContext& context) {
        FieldKind<T>::Write(property.Value(), json.Add("Value", {}), context);
        json.Add("HasValue", true);
    }
    static void Copy(Property<T>& to, const Property<T>& from, FieldContext& context) {
        T value{};
        CopyValue(value, from.Value(), context);
        to.Set(std::move(value));
    }
};

// Observable lists, written like ordinary ones. Reading replaces their items.
template <class T>
struct FieldKind<ObservableList<T>> {
    using Element = T;
    static constexpr std::string_view Name = "list";

    static void Read(ObservableList<T>& value, const Json& json, FieldContext& context) {
        std::vector<T> items;
        FieldKind<std::vector<T>>::Read(items, json, context);
        value.Clear();
        for (T& item : items) value.Add(std::move(item));
    }
    static void Write(const ObservableList<T>& value, Json& json, FieldContext& context) {
        FieldKind<std::vector<T>>::Write({value.begin(), value.end()}, json, context);
    }
    static void Copy(ObservableList<T>& to, const ObservableList<T>& from, FieldContext&) {
        to.Clear();
        for (const T& item : from) to.Add(item);
    }
};

// Observable maps, written like ordinary ones, but in the order in which their keys were added. Reading
// replaces their items.
template <class Key, class T>
struct FieldKind<ObservableMap<Key, T>> {
    using Element = T;
    static constexpr std::string_view Name = "map";

    static void Read(ObservableMap<Key, T>& value, const Json& json, FieldContext& context) {
        value.Clear();
        ReadMembers(json, [&](const std::string& name, const Json& member) {
            T element{};
            FieldKind<T>::Read(element, member, context);
            value.Set(KeyConverter<Key>::Read(name), std::move(element));
        });
    }
    static void Write(const ObservableMap<Key, T>& value, Json& json, FieldContext& context) {
        json = Json::Object{};
        for (const auto& item : value)
            FieldKind<T>::Write(item.Value, json.Add(KeyConverter<Key>::Write(item.Key), {}), context);
    }
    static void Copy(ObservableMap<Key, T>& to, const ObservableMap<Key, T>& from, FieldContext&) {
        to.Clear();
        for (const auto& item : from) to.Set(item.Key, item.Value);
    }
};

// Maps of properties. Properties can't be moved, so each one is read in place.
template <class Key, class T>
struct FieldKind<std::map<Key, Property<T>>> : MapKind<std::map<Key, Property<T>>> {
    static void Read(std::map<Key, Property<T>>& value, const Json& json, FieldContext& context) {
        value.clear();
        ReadMembers(json, [&](const std::string& name, const Json& member) {
            FieldKind<Property<T>>::Read(value[KeyConverter<Key>::Read(name)], member, context);
        });
    }
};

}  // namespace Engine
