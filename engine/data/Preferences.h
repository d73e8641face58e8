#pragma once

#include "engine/data/Json.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Stream.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// Small values that the player's device keeps by name: whole numbers and texts. A change reaches
// the disk soon after it, on a worker, or at once with `Save`. Main thread only.
class Preferences {
public:
    // A damaged file is kept aside, and the preferences start empty. `saveNow` tells when nothing may wait.
    explicit Preferences(std::string path, const Stream<Unit>& saveNow = {});
    // Saves what is not yet saved.
    ~Preferences();

    bool Has(std::string_view name) const { return _values.contains(name); }
    // The other value if there is none of that name and kind.
    int GetInt(std::string_view name, int otherwise = 0) const;
    std::string GetText(std::string_view name, std::string otherwise = {}) const;

    void SetInt(std::string_view name, int value) { Set(name, value); }
    void SetText(std::string_view name, std::string_view value) { Set(name, value); }

    // Answers whether the disk took it; a failure is logged and tried again with the next change.
    bool Save();

private:
    // A file that never goes back to an older state, whoever writes last.
    struct Target;

    void Set(std::string_view name, Json value);
    void Changed();
    Task<void> SaveSoon();
    std::string Text() const;

    std::map<std::string, Json, std::less<>> _values;
    std::shared_ptr<Target> _target;
    std::uint64_t _revision = 0;
    std::uint64_t _saved = 0;
    bool _saving = false;
    Disposables _disposables;
};

}  // namespace Engine
