/*
 * Converts containers, optional values and pairs to and from JSON. Each `FieldKind` here passes
 * its elements to the `FieldKind` of their own type, so a map of lists works by recursion, with
 * the same context handed down. `Write` fills a `Json` that the caller provides, and containers
 * add an empty one for each element. Except for pairs, `Copy` exists only if the elements have a
 * copy of their own.
 */
#pragma once

#include "engine/data/FieldKind.h"

#include <algorithm>
#include <array>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

// Fields that hold several values, or an optional one. Null reads as no values. Reading replaces the old
// values; only sets keep them and add the new ones.
namespace Engine {

// The loops behind `ReadItems` and `ReadMembers`, compiled only once.
void ForEachItem(const Json& json, void* reader, void (*read)(void* reader, const Json& item));
void ForEachMember(const Json& json, void* reader,
                   void (*read)(void* reader, const std::string& name, const Json& value));

// Calls `read` for each item. Errors name the item.
template <class Read>
void ReadItems(const Json& json, Read read) {
    // The lambda captures nothing, so it converts to a plain function pointer, and the cast
    // restores the type that `void*` hides. The pointer to the local `read` is valid long enough,
    // because the loop ends before this function returns.
    ForEachItem(json, &read, [](void* reader, const Json& item) { (*static_cast<Read*>(reader))(item); });
}

// Calls `read` with the name and value of each member. Errors name the member.
template <class Read>
void ReadMembers(const Json& json, Read read) {
    ForEachMember(json, &read, [](void* reader, const std::string& name, const Json& value) {
        (*static_cast<Read*>(reader))(name, value);
    });
}

template <class T>
struct FieldKind<std::vector<T>> {
    using Element = T;
    static constexpr std::string_view Name = "list";
    static void Read(std::vector<T>& value, const Json& json, FieldContext& context) {
        value.clear();
        // The check is needed because `AsList` throws for null, which counts as an empty list
        // here.
        if (!json.IsNull()) value.reserve(json.AsList().size());
        ReadItems(json, [&](const Json& item) {
            // Each element is read completely before it is added, so a failed one never gets into
            // the vector; those before it stay. A local variable also works for
            // `std::vector<bool>`, which has no real references to its elements.
            T element{};
            FieldKind<T>::Read(element, item, context);
            value.push_back(std::move(element));
        });
    }
    static void Write(const std::vector<T>& value, Json& json, FieldContext& context) {
        // Assigned even if there are no elements, so that an empty vector is written as [] and not
        // as null.
        json = Json::List{};
        // The reference from `Add` is valid only until the next item is added, so each element is
        // written completely first.
        for (const auto& element : value) FieldKind<T>::Write(element, json.Add(Json()), context);
    }
    static void Copy(std::vector<T>& to, const std::vector<T>& from,
                     FieldContext& context) requires HasOwnCopy<T> {
        to.clear();
        to.resize(from.size());
        for (std::size_t i = 0; i < from.size(); ++i) FieldKind<T>::Copy(to[i], from[i], context);
    }
};

void CheckCount(std::size_t found, std::size_t expected);

// A fixed number of values; any other number is an error.
template <class T, std::size_t Count>
struct FieldKind<std::array<T, Count>> {
    using Element = T;
    static constexpr std::string_view Name = "list";
    // Reads into a vector first, so `value` is unchanged if an item or the count is wrong. Two
    // items for an array of three give "expected 3 items, found 2"; null counts as no items.
    static void Read(std::array<T, Count>& value, const Json& json, FieldContext& context) {
        std::vector<T> items;
        FieldKind<std::vector<T>>::Read(items, json, context);
        CheckCount(items.size(), Count);
        std::ranges::move(items, value.begin());
    }
    static void Write(const std::array<T, Count>& value, Json& json, FieldContext& context) {
        json = Json::List{};
        for (const T& element : value) FieldKind<T>::Write(element, json.Add(Json()), context);
    }
    static void Copy(std::array<T, Count>& to, const std::array<T, Count>& from,
                     FieldContext& context) requires HasOwnCopy<T> {
        for (std::size_t i = 0; i < Count; ++i) FieldKind<T>::Copy(to[i], from[i], context);
    }
};

template <class T>
struct FieldKind<std::optional<T>> {
    using Element = T;
    static constexpr std::string_view Name = "optional";
    static void Read(std::optional<T>& value, const Json& json, FieldContext& context) {
        value.reset();
        if (!json.IsNull()) FieldKind<T>::Read(value.emplace(), json, context);
    }
    static void Write(const std::optional<T>& value, Json& json, FieldContext& context) {
        // Without a value, `json` isn't touched, so one that was just added stays null, which
        // `Read` turns back into an empty optional.
        if (value) FieldKind<T>::Write(*value, json, context);
    }
    static void Copy(std::optional<T>& to, const std::optional<T>& from,
                     FieldContext& context) requires HasOwnCopy<T> {
        to.reset();
        if (from) FieldKind<T>::Copy(to.emplace(), *from, context);
    }
};

Json NumberOrText(const std::string& text);

// Converts a map's keys to and from names of JSON members. Keys can be texts, whole numbers or enum values.
template <class Key>
struct KeyConverter {
    static std::string Write(const Key& key) {
        if constexpr (std::is_convertible_v<Key, std::string>)
            return key;
        else if constexpr (NamedEnum<Key>)
            return EnumText(key);
        else
            return std::to_string(key);
    }
    static Key Read(const std::string& text) {
        if constexpr (std::is_convertible_v<std::string, Key>) {
            return text;
        } else {
            Key key{};
            FieldContext context;
            // Member names are always texts in JSON. `NumberOrText` turns "12" into the number 12
            // before the key's `FieldKind` reads it, while the name of an enum value stays a text.
            FieldKind<Key>::Read(key, NumberOrText(text), context);
            return key;
        }
    }
};
template <class Map>
struct MapKind {
    using Element = typename Map::mapped_type;
    static constexpr std::string_view Name = "map";
    static void Read(Map& value, const Json& json, FieldContext& context) {
        value.clear();
        ReadMembers(json, [&](const std::string& name, const Json& member) {
            Element element{};
            FieldKind<Element>::Read(element, member, context);
            // If a name appears twice, the last one wins, as in `Json::Find`.
            value.insert_or_assign(KeyConverter<typename Map::key_type>::Read(name), std::move(element));
        });
    }
    // In the order of the keys, so that equal maps give equal texts.
    static void Write(const Map& value, Json& json, FieldContext& context) {
        // Sorts pointers, so that no element is copied. The order is that of the keys and not of
        // their texts: the number 2 comes before 10, although "10" comes before "2" as text.
        std::vector<const typename Map::value_type*> members;
        for (const auto& member : value) members.push_back(&member);
        std::ranges::sort(
            members, {}, [](auto* member) -> const auto& { return member->first; });
        json = Json::Object{};
        for (const auto* member : members)
            FieldKind<Element>::Write(
                member->second, json.Add(KeyConverter<typename Map::key_type>::Write(member->first), {}),
                context);
    }
    static void Copy(Map& to, const Map& from, FieldContext& context) requires HasOwnCopy<Element> {
        to.clear();
        for (const auto& [key, element] : from) FieldKind<Element>::Copy(to[key], element, context);
    }
};
template <class Key, class T>
struct FieldKind<std::map<Key, T>> : MapKind<std::map<Key, T>> {};
template <class Key, class T>
struct FieldKind<std::unordered_map<Key, T>> : MapKind<std::unordered_map<Key, T>> {};

template <class Set>
struct SetKind {
    using Element = typename Set::value_type;
    static constexpr std::string_view Name = "set";
    // Doesn't clear the set, so null or an empty list leaves it as it is. Items that it already
    // contains are ignored.
    static void Read(Set& value, const Json& json, FieldContext& context) {
        ReadItems(json, [&](const Json& item) {
            Element element{};
            FieldKind<Element>::Read(element, item, context);
            value.insert(std::move(element));
        });
    }
    static void Write(const Set& value, Json& json, FieldContext& context) {
        json = Json::List{};
        for (const Element& element : value) FieldKind<Element>::Write(element, json.Add(Json()), context);
    }
};
template <class T>
struct FieldKind<std::set<T>> : SetKind<std::set<T>> {};
template <class T>
struct FieldKind<std::unordered_set<T>> : SetKind<std::unordered_set<T>> {};

// A pair is an object in JSON: {"Item1":...,"Item2":...}
template <class A, class B>
struct FieldKind<std::pair<A, B>> {
    static constexpr std::string_view Name = "pair";
    static void Read(std::pair<A, B>& value, const Json& json, FieldContext& context) {
        // A missing half therefore gets its default value instead of keeping the old one. Members
        // with other names are ignored.
        value = {};
        ReadMembers(json, [&](const std::string& name, const Json& member) {
            if (name == "Item1") FieldKind<A>::Read(value.first, member, context);
            if (name == "Item2") FieldKind<B>::Read(value.second, member, context);
        });
    }
    static void Write(const std::pair<A, B>& value, Json& json, FieldContext& context) {
        // The first `Add` turns null into an object. The second may move the first member in
        // memory, so that one has to be written completely before.
        FieldKind<A>::Write(value.first, json.Add("Item1", {}), context);
        FieldKind<B>::Write(value.second, json.Add("Item2", {}), context);
    }
    // Has no `HasOwnCopy` condition, unlike the others: `CopyValue` is called for each half,
    // whatever its type.
    static void Copy(std::pair<A, B>& to, const std::pair<A, B>& from, FieldContext& context) {
        CopyValue(to.first, from.first, context);
        CopyValue(to.second, from.second, context);
    }
};

}  // namespace Engine
