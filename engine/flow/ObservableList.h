#pragma once

#include "engine/flow/Subject.h"

#include <algorithm>
#include <vector>

namespace Engine {

template <class T>
struct ListItem {
    int Index;
    T Value;
};

template <class T>
struct ListReplacement {
    int Index;
    T Old;
    T New;
};

template <class T>
struct ListMove {
    int From;
    int To;
    T Value;
};

// A list whose changes can be observed. Each change is reported after it is made, followed by the new count
// if that is different. Code that may only read and observe the list gets a `const ObservableList&`.
template <class T>
class ObservableList {
public:
    ObservableList() = default;
    explicit ObservableList(std::vector<T> items) : _items(std::move(items)) {}

    int Count() const { return static_cast<int>(_items.size()); }
    bool IsEmpty() const { return _items.empty(); }
    const T& operator[](int index) const { return _items[static_cast<std::size_t>(index)]; }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }
    // Returns -1 if there is none.
    int IndexOf(const T& value) const {
        auto found = std::find(_items.begin(), _items.end(), value);
        return found == _items.end() ? -1 : static_cast<int>(found - _items.begin());
    }
    bool Contains(const T& value) const { return IndexOf(value) >= 0; }

    void Add(T value) { Insert(Count(), std::move(value)); }
    void Insert(int index, T value) {
        _items.insert(_items.begin() + index, std::move(value));
        if (_added.HasObservers()) _added.Next({index, _items[static_cast<std::size_t>(index)]});
        _countChanged.Next(Count());
    }
    // Removes the first item that equals the value. Returns false if there is none.
    bool Remove(const T& value) {
        int index = IndexOf(value);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) {
        T value = std::move(_items[static_cast<std::size_t>(index)]);
        _items.erase(_items.begin() + index);
        _removed.Next({index, std::move(value)});
        _countChanged.Next(Count());
    }
    // Reported as a replacement even if the new value equals the old one.
    void Replace(int index, T value) {
        T old = std::exchange(_items[static_cast<std::size_t>(index)], value);
        _replaced.Next({index, std::move(old), std::move(value)});
    }
    // `to` is the item's index after the move.
    void Move(int from, int to) {
        T value = std::move(_items[static_cast<std::size_t>(from)]);
        _items.erase(_items.begin() + from);
        _items.insert(_items.begin() + to, value);
        _moved.Next({from, to, std::move(value)});
    }
    // Reported once, as `Cleared`, not as removals.
    void Clear() {
        std::vector<T> old = std::exchange(_items, {});
        _cleared.Next();
        if (!old.empty()) _countChanged.Next(Count());
    }

    Stream<ListItem<T>> Added() const { return _added; }
    Stream<ListItem<T>> Removed() const { return _removed; }
    Stream<ListReplacement<T>> Replaced() const { return _replaced; }
    Stream<ListMove<T>> Moved() const { return _moved; }
    Stream<Unit> Cleared() const { return _cleared; }
    Stream<int> CountChanged() const { return _countChanged; }

private:
    std::vector<T> _items;
    Subject<ListItem<T>> _added;
    Subject<ListItem<T>> _removed;
    Subject<ListReplacement<T>> _replaced;
    Subject<ListMove<T>> _moved;
    Subject<> _cleared;
    Subject<int> _countChanged;
};

}  // namespace Engine
