#pragma once

#include "engine/data/FileWriter.h"
#include "engine/data/Json.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Stream.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

// Small values kept by name on the player's device: whole numbers and texts. Changes reach the disk soon
// afterwards, on a worker, or at once with `Save`. Main thread only.
class Preferences {
public:
    // A damaged file is renamed (see `SafeFile::SetAside`), and the preferences start empty. Each
    // `finishWritesRequested` saves everything at once.
    explicit Preferences(std::string path, const Stream<Unit>& finishWritesRequested = {});
    // Saves any unsaved changes.
    ~Preferences();

    bool Has(std::string_view name) const { return _values.contains(name); }
    // Returns `defaultValue` if there is no value of that name and type.
    int GetInt(std::string_view name, int defaultValue = 0) const;
    std::string GetText(std::string_view name, std::string defaultValue = {}) const;

    void SetInt(std::string_view name, int value) { Set(name, value); }
    void SetText(std::string_view name, std::string_view value) { Set(name, value); }

    // Starts writing unsaved changes, and doesn't wait for the disk.
    void Write();
    // Writes unsaved changes, waits for the disk, and returns whether everything is saved.
    bool Save();

private:
    void Set(std::string_view name, Json value);
    Task<void> SaveAfterDelay();
    FileWriter::File MakeFile() const;

    std::map<std::string, Json, std::less<>> _values;
    const std::string _path;
    // True if the file couldn't be read. It may be fine next time, so it isn't overwritten.
    bool _isFileUnreadable = false;
    bool _isChanged = false;
    FileWriter _fileWriter;
    Disposables _disposables;
};

}  // namespace Engine
