#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace Engine {

// A field that may hold something running, such as a subscription: its offset in the object, and the function
// that ends what it holds.
struct RunningField {
    std::size_t Offset = 0;
    void (*End)(void* field) = nullptr;
};

// Finds these fields while an object is being constructed: each one reports itself. This way, everything that
// an object has running can be ended before its memory is freed, and its class needn't list the fields.
class RunningFields {
public:
    RunningFields() : _outer(std::exchange(_current, this)) {}
    ~RunningFields() { _current = _outer; }
    RunningFields(const RunningFields&) = delete;
    RunningFields& operator=(const RunningFields&) = delete;

    // Called by the constructors of such fields.
    static void Report(void* field, void (*end)(void*)) {
        if (_current) [[unlikely]]
            _current->_found.emplace_back(static_cast<char*>(field), end);
    }
    // The fields that lie inside the object itself.
    std::vector<RunningField> In(void* object, std::size_t size) const;

private:
    static inline constinit thread_local RunningFields* _current = nullptr;

    std::vector<std::pair<char*, void (*)(void*)>> _found;
    RunningFields* _outer;
};

}  // namespace Engine
