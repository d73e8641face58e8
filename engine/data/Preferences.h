#pragma once

#include "engine/data/FileWriter.h"
#include "engine/data/Json.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Stream.h"

#include <map>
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

    // Begins at once; no frame waits for it.
    void Write();
    // Waits for the disk, and answers whether it has all of it.
    bool Save();

private:
    void Set(std::string_view name, Json value);
    Task<void> SaveSoon();
    FileWriter::File File() const;

    std::map<std::string, Json, std::less<>> _values;
    const std::string _path;
    // What is there can't be read now, but may be good the next time.
    bool _isLeftAlone = false;
    bool _isChanged = false;
    FileWriter _files;
    Disposables _disposables;
};

}  // namespace Engine
