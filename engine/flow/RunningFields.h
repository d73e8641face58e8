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

// Collects an object's running fields while it is being constructed: each one reports itself, so a class
// needn't list them.
//
// Components need this. When a component is destroyed, its running fields must end at once, but its
// destructor only runs later. They end in the order in which they are declared, not in reverse as in a
// destructor.
class RunningFields {
public:
    RunningFields() : _outer(std::exchange(_current, this)) {}
    ~RunningFields() { _current = _outer; }
    RunningFields(const RunningFields&) = delete;
    RunningFields& operator=(const RunningFields&) = delete;

    // Called by the default constructors of running fields. A field that is initialised with something that
    // already runs isn't reported, so only its destructor ends it.
    static void Report(void* field, void (*end)(void*)) {
        if (_current) [[unlikely]]
            _current->_reportedFields.emplace_back(static_cast<char*>(field), end);
    }
    // Returns the reported fields that lie inside the object itself.
    std::vector<RunningField> FindInside(void* object, std::size_t size) const;

private:
    static inline constinit thread_local RunningFields* _current = nullptr;

    std::vector<std::pair<char*, void (*)(void*)>> _reportedFields;
    RunningFields* _outer;
};

}  // namespace Engine
