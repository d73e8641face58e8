/*
 * Keeps named JSON values in memory, loaded once by the constructor and written back as one JSON
 * object. `Set` changes the map at once and starts a delayed write, `Write` hands the whole map to
 * the file writer, and `Save` also waits for it. They share `_isChanged`: the first change sets
 * it, and whichever write comes first clears it, so a later one has nothing left to do.
 */
#include "engine/data/Preferences.h"

#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"

#include <limits>

namespace Engine {

namespace {

// Combines many changes in a row into one write.
constexpr double SaveDelaySeconds = 0.25;

// Returns the values in the file. If it is damaged, renames it and returns an empty map. Throws if the file
// can't be read or renamed.
std::map<std::string, Json, std::less<>> ReadOrSetAside(const std::string& path) {
    std::map<std::string, Json, std::less<>> values;
    std::optional<std::string> text = SafeFile::Read(path);
    if (!text) return values;
    try {
        for (const Json::Member& member : Json::Parse(*text).AsObject())
            values.insert_or_assign(member.Name, member.Value);
        return values;
    } catch (const DataError& error) {
        std::string damagedPath = SafeFile::SetAside(path);
        Log::Error("Preferences are damaged and start over (" + std::string(error.what()) +
                   "); the old ones are kept as " + damagedPath);
    }
    return {};
}

}  // namespace

Preferences::Preferences(std::string path, const Stream<Unit>& finishWritesRequested)
    : _path(std::move(path)) {
    finishWritesRequested.Subscribe([this] { Save(); }).AddTo(_disposables);
    try {
        _values = ReadOrSetAside(_path);
        // Missing, damaged and empty files all give an empty map, for which nothing is registered
        // as saved.
        if (!_values.empty()) _fileWriter.RegisterSaved(MakeFile());
    } catch (const std::exception& error) {
        _isFileUnreadable = true;
        Log::Error("Preferences start empty, and won't be saved this time: " + std::string(error.what()));
    }
}

Preferences::~Preferences() {
    // Dispose of the subscription and the delayed save first. A change that was still waiting
    // isn't lost, as `_isChanged` stays set until `Save` writes it.
    _disposables.Dispose();
    Save();
}

int Preferences::GetInt(std::string_view name, int defaultValue) const {
    auto found = _values.find(name);
    if (found == _values.end() || !found->second.IsInteger()) return defaultValue;
    double value = found->second.AsNumber();
    // Compared as a double, because casting a number outside the range of `int` is undefined. A
    // stored 3000000000 gives `defaultValue`.
    bool fits = value >= std::numeric_limits<int>::min() && value <= std::numeric_limits<int>::max();
    return fits ? static_cast<int>(value) : defaultValue;
}

std::string Preferences::GetText(std::string_view name, std::string defaultValue) const {
    auto found = _values.find(name);
    return found == _values.end() || !found->second.IsText() ? defaultValue : found->second.AsText();
}

void Preferences::Set(std::string_view name, Json value) {
    auto found = _values.find(name);
    if (found != _values.end() && found->second == value) return;
    if (found == _values.end())
        _values.emplace(name, std::move(value));
    else
        found->second = std::move(value);
    // Only the change that turns the flag on starts a delay: changes at 0, 0.1 and 0.2 seconds
    // share the write at 0.25.
    if (!std::exchange(_isChanged, true)) _disposables.Run(SaveAfterDelay(), "saving preferences");
}

Task<void> Preferences::SaveAfterDelay() {
    co_await Delay(SaveDelaySeconds, TimeKind::Real);
    Write();
}

void Preferences::Write() {
    // The order of the conditions matters: with an unreadable file the flag isn't cleared, so
    // `Save` returns false after a change.
    if (!_isFileUnreadable && std::exchange(_isChanged, false)) _fileWriter.Write({MakeFile()});
}

bool Preferences::Save() {
    Write();
    _fileWriter.Finish();
    return !_isChanged && !_fileWriter.FindUnsaved(_path);
}

FileWriter::File Preferences::MakeFile() const {
    Json json = Json::Object{};
    for (const auto& [name, value] : _values) json.Add(name, value);
    return {_path, json.ToText(1)};
}

}  // namespace Engine
