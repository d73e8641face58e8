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
std::map<std::string, Json, std::less<>> ReadValues(const std::string& path) {
    std::map<std::string, Json, std::less<>> values;
    std::optional<std::string> text = SafeFile::Read(path);
    if (!text) return values;
    try {
        for (const Json::Member& member : Json::Parse(*text).AsObject())
            values.insert_or_assign(member.Name, member.Value);
        return values;
    } catch (const DataError& error) {
        std::string aside = SafeFile::SetAside(path);
        Log::Error("Preferences are damaged and start over (" + std::string(error.what()) +
                   "); the old ones are kept as " + aside);
    }
    return {};
}

}  // namespace

Preferences::Preferences(std::string path, const Stream<Unit>& saveNow) : _path(std::move(path)) {
    saveNow.Subscribe([this] { Save(); }).AddTo(_disposables);
    try {
        _values = ReadValues(_path);
        if (!_values.empty()) _files.Remember(MakeFile());
    } catch (const std::exception& error) {
        _isUnreadable = true;
        Log::Error("Preferences start empty, and won't be saved this time: " + std::string(error.what()));
    }
}

Preferences::~Preferences() {
    _disposables.Dispose();
    Save();
}

int Preferences::GetInt(std::string_view name, int otherwise) const {
    auto found = _values.find(name);
    if (found == _values.end() || !found->second.IsInteger()) return otherwise;
    double value = found->second.AsNumber();
    bool fits = value >= std::numeric_limits<int>::min() && value <= std::numeric_limits<int>::max();
    return fits ? static_cast<int>(value) : otherwise;
}

std::string Preferences::GetText(std::string_view name, std::string otherwise) const {
    auto found = _values.find(name);
    return found == _values.end() || !found->second.IsText() ? otherwise : found->second.AsText();
}

void Preferences::Set(std::string_view name, Json value) {
    auto found = _values.find(name);
    if (found != _values.end() && found->second == value) return;
    if (found == _values.end())
        _values.emplace(name, std::move(value));
    else
        found->second = std::move(value);
    if (!std::exchange(_isChanged, true)) _disposables.Run(SaveSoon(), "saving preferences");
}

Task<void> Preferences::SaveSoon() {
    co_await Delay(SaveDelaySeconds, TimeKind::Real);
    Write();
}

void Preferences::Write() {
    if (!_isUnreadable && std::exchange(_isChanged, false)) _files.Write({MakeFile()});
}

bool Preferences::Save() {
    Write();
    _files.Finish();
    return !_isChanged && !_files.FindUnsaved(_path);
}

FileWriter::File Preferences::MakeFile() const {
    Json json = Json::Object{};
    for (const auto& [name, value] : _values) json.Add(name, value);
    return {_path, json.Write(1)};
}

}  // namespace Engine
