#pragma once

#include "engine/flow/Subject.h"

#include <list>
#include <unordered_map>

namespace Engine {

template <class K, class V>
struct MapItem {
    K Key;
    V Value;
};

template <class K, class V>
struct MapReplacement {
    K Key;
    V Old;
    V New;
};

// A map whose changes can be observed. Each change is reported after it is made, followed by the new count if
// that is different. Iterates in the order in which the keys were added.
template <class K, class V>
class ObservableMap {
public:
    using Item = MapItem<K, V>;

    int Count() const { return static_cast<int>(_items.size()); }
    bool IsEmpty() const { return _items.empty(); }
    bool Contains(const K& key) const { return _positions.contains(key); }
    // Returns null if the key is unknown. The pointer is valid until the key is removed.
    const V* Find(const K& key) const {
        auto found = _positions.find(key);
        return found == _positions.end() ? nullptr : &found->second->Value;
    }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

    // Adds the key or replaces its value. A replacement is reported even if the new value equals the old one.
    void Set(const K& key, V value) {
        auto found = _positions.find(key);
        if (found == _positions.end()) {
            _items.push_back({key, std::move(value)});
            _positions.emplace(key, std::prev(_items.end()));
            if (_added.HasObservers()) _added.Next(Item(_items.back()));
            _countChanged.Next(Count());
        } else {
            V old = std::exchange(found->second->Value, value);
            if (_replaced.HasObservers()) _replaced.Next({K(key), std::move(old), std::move(value)});
        }
    }
    // Returns false if the key is unknown.
    bool Remove(const K& key) {
        auto found = _positions.find(key);
        if (found == _positions.end()) return false;
        Item removed = std::move(*found->second);
        _items.erase(found->second);
        _positions.erase(found);
        _removed.Next(removed);
        _countChanged.Next(Count());
        return true;
    }
    // Reported once, as `Cleared`, not as removals.
    void Clear() {
        _positions.clear();
        std::list<Item> old = std::exchange(_items, {});
        _cleared.Next();
        if (!old.empty()) _countChanged.Next(Count());
    }

    Stream<Item> Added() const { return _added; }
    Stream<Item> Removed() const { return _removed; }
    Stream<MapReplacement<K, V>> Replaced() const { return _replaced; }
    Stream<Unit> Cleared() const { return _cleared; }
    Stream<int> CountChanged() const { return _countChanged; }

private:
    std::list<Item> _items;
    std::unordered_map<K, typename std::list<Item>::iterator> _positions;
    Subject<Item> _added;
    Subject<Item> _removed;
    Subject<MapReplacement<K, V>> _replaced;
    Subject<> _cleared;
    Subject<int> _countChanged;
};

}  // namespace Engine
