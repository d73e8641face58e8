#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace Engine {

// A field in which something may go on, such as a subscription: where it lies in its object, and what ends
// it.
struct RunningField {
    std::size_t Place = 0;
    void (*End)(void* field) = nullptr;
};

// Finds these fields in an object while it is being made: each tells that it is one. So what an object runs
// can be ended before its memory goes, whatever its class calls it.
class RunningFields {
public:
    RunningFields() : _outer(std::exchange(_current, this)) {}
    ~RunningFields() { _current = _outer; }
    RunningFields(const RunningFields&) = delete;
    RunningFields& operator=(const RunningFields&) = delete;

    // For the constructors of such fields.
    static void Tell(void* field, void (*end)(void*)) {
        if (_current) [[unlikely]]
            _current->_found.emplace_back(static_cast<char*>(field), end);
    }
    // Those that lie in the object itself.
    std::vector<RunningField> In(void* object, std::size_t size) const;

private:
    static inline constinit thread_local RunningFields* _current = nullptr;

    std::vector<std::pair<char*, void (*)(void*)>> _found;
    RunningFields* _outer;
};

}  // namespace Engine
