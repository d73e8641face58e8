#include "engine/data/Preferences.h"

#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Workers.h"

#include <filesystem>
#include <limits>
#include <mutex>

namespace Engine {

namespace {

// Many changes in a row become one write.
constexpr double SaveDelaySeconds = 0.25;

// Throws if it can't be read, or makes no sense and can't be kept aside either.
std::map<std::string, Json, std::less<>> ReadValues(const std::string& path) {
    std::map<std::string, Json, std::less<>> values;
    std::optional<std::string> text = SafeFile::Read(path);
    if (!text) return values;
    try {
        for (const Json::Member& member : Json::Parse(*text).AsObject())
            values.insert_or_assign(member.Name, member.Value);
        return values;
    } catch (const DataError& error) {
        std::string aside = SafeFile::KeepAside(path);
        Log::Error("Preferences are damaged and start anew (" + std::string(error.what()) + "); kept as " +
                   aside);
    }
    return {};
}

}  // namespace

struct Preferences::Target {
    std::string Path;
    // What is there can't be read now, but may be good the next time.
    bool IsLeftAlone = false;
    std::mutex Writing;
    std::uint64_t Written = 0;

    bool Write(const std::string& text, std::uint64_t revision) {
        std::lock_guard lock(Writing);
        if (IsLeftAlone) return false;
        if (revision <= Written) return true;
        try {
            SafeFile::Write(Path, text);
        } catch (...) {
            Log::Exception("saving preferences", std::current_exception());
            return false;
        }
        Written = revision;
        return true;
    }
};

Preferences::Preferences(std::string path, const Stream<Unit>& saveNow)
    : _target(std::make_shared<Target>()) {
    _target->Path = std::move(path);
    saveNow.Subscribe([this] { Save(); }).AddTo(_disposables);
    try {
        _values = ReadValues(_target->Path);
    } catch (const std::exception& error) {
        _target->IsLeftAlone = true;
        Log::Error("Preferences start empty, and are not kept this time: " + std::string(error.what()));
    }
}

Preferences::~Preferences() {
    _disposables.Dispose();
    Save();
}

int Preferences::GetInt(std::string_view name, int otherwise) const {
    auto found = _values.find(name);
    if (found == _values.end() || !found->second.IsWhole()) return otherwise;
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
    Changed();
}

void Preferences::Changed() {
    _revision++;
    if (!_saving) _disposables.Run(SaveSoon(), "saving preferences");
}

Task<void> Preferences::SaveSoon() {
    _saving = true;
    co_await Delay(SaveDelaySeconds, TimeKind::Real);
    // What changes from here on belongs to the next write.
    _saving = false;
    std::uint64_t revision = _revision;
    if (revision == _saved) co_return;
    auto write = [target = _target, text = Text(), revision] { return target->Write(text, revision); };
    bool written = co_await OnWorker(std::move(write));
    if (written && revision > _saved) _saved = revision;
}

bool Preferences::Save() {
    // The player may have deleted the file meanwhile.
    std::error_code failure;
    bool isGone = !std::filesystem::exists(_target->Path, failure) && !failure;
    if (!_values.empty() && isGone) ++_revision;
    if (_saved == _revision) return true;
    if (!_target->Write(Text(), _revision)) return false;
    _saved = _revision;
    return true;
}

std::string Preferences::Text() const {
    Json json = Json::Object{};
    for (const auto& [name, value] : _values) json.Add(name, value);
    return json.Write(1);
}

}  // namespace Engine
