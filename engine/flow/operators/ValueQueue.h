#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace Engine {

// A first-in, first-out queue that keeps its memory, so that a steady flow of values allocates nothing.
template <class T>
class ValueQueue {
public:
    bool IsEmpty() const { return _first == _values.size(); }
    const T& Front() const { return _values[_first]; }
    void Push(T value) {
        if (_first > 0 && _values.size() == _values.capacity()) {
            _values.erase(_values.begin(), _values.begin() + static_cast<std::ptrdiff_t>(_first));
            _first = 0;
        }
        _values.push_back(std::move(value));
    }
    T Pop() {
        T value = std::move(_values[_first]);
        if (++_first == _values.size()) {
            _values.clear();
            _first = 0;
        }
        return value;
    }

private:
    std::vector<T> _values;
    std::size_t _first = 0;
};

}  // namespace Engine
