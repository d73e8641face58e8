/*
 * Builds one JSON record in the layout of the saved settings from separate old preferences.
 * `ExecuteAsync` writes it only if the storage holds no JSON object yet, so a second run leaves
 * the existing record alone. `ReadAsync` makes the same choice but writes nothing.
 */
#include "game/ui/settings/SettingsManagerV372ManualUpgrader.h"

#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/Preferences.h"
#include "engine/device/Device.h"
#include "game/app/storage/IEncryptedObjectStorage.h"

#include <cstdio>

namespace Quarro {

namespace {

constexpr const char* StorageName = "data7";

// Returns the value in the form in which a `Property` is saved.
Json AsSavedProperty(Json value) {
    // For example, 5 becomes an object with "Value" 5 and "HasValue" true.
    Json json;
    json.Add("Value", std::move(value));
    json.Add("HasValue", true);
    return json;
}

// Reads a date such as "03/05/2024 14:07:09", with the month first, or "2024-03-05T14:07:09". Returns
// `DateTime()` if it isn't a date.
DateTime ReadDate(const std::string& text) {
    int month, day, year, hour = 0, minute = 0, second = 0;
    // Three fields are enough, so "03/05/2024" gives midnight. In "2024-03-05" the first field
    // takes "20" and the slash then fails to match, so only one field is read and the text goes to
    // `Parse` below.
    if (std::sscanf(text.c_str(), "%2d/%2d/%4d %2d:%2d:%2d", &month, &day, &year, &hour, &minute, &second) >=
        3) {
        // Large enough for six numbers of 11 characters, five separators and the final null: 72
        // bytes.
        char iso[80];
        std::snprintf(iso, sizeof iso, "%04d-%02d-%02dT%02d:%02d:%02d", year, month, day, hour, minute,
                      second);
        return DateTime::Parse(iso).value_or(DateTime());
    }
    return DateTime::Parse(text).value_or(DateTime());
}

}  // namespace

Task<bool> SettingsManagerV372ManualUpgrader::ExecuteAsync() {
    Json stored = co_await _storage.ReadAsync<Json>(StorageName);
    if (stored.IsObject()) co_return true;
    co_return co_await _storage.WriteAsync(StorageName, ReadPreferencesStorage());
}

Task<Json> SettingsManagerV372ManualUpgrader::ReadAsync() {
    Json stored = co_await _storage.ReadAsync<Json>(StorageName);
    co_return stored.IsObject() ? stored : ReadPreferencesStorage();
}

Json SettingsManagerV372ManualUpgrader::ReadPreferencesStorage() const {
    // Only 1 counts as true; any other number gives false.
    auto flag = [this](const char* name) { return AsSavedProperty(_preferences.GetInt(name) == 1); };
    Json record;
    Json& settings = record["Settings"];
    settings.Add("introVideo", flag("IntroVideo"));
    // Text that isn't a date is stored as `DateTime()`, which `GeneralAnalyticsReporter` takes as
    // a launch not yet reported.
    settings.Add("firstLaunch", AsSavedProperty(ToJson(ReadDate(_preferences.GetText("FirstLaunchTime")))));
    Json& account = record["Account"];
    // Saved bare, without "HasValue", because the model keeps the id as a plain string and not as
    // a `Property`.
    account.Add("id", _preferences.GetText("UUID", _device.Id()));
    account.Add("age", AsSavedProperty(_preferences.GetInt("account.age", -1)));
    account.Add("policy", flag("account.policy"));
    Json& tutorial = record["Tutorial"];
    tutorial.Add("level", AsSavedProperty(_preferences.GetInt("TutorialLevelIndex")));
    tutorial.Add("complete", flag("TutorialComplete"));
    tutorial.Add("dialog", ReadDialogsLog());
    return record;
}

Json SettingsManagerV372ManualUpgrader::ReadDialogsLog() const {
    try {
        // Reading the text as a list of integers and turning it back checks its form. A damaged
        // log is replaced by an empty list, so that it doesn't stop the other settings from being
        // copied.
        return ToJson(FromJson<std::vector<int>>(Json::Parse(_preferences.GetText("MessengerLog", "[]"))));
    } catch (const DataError&) {
        Log::Exception("reading the old log of dialogs", std::current_exception());
        return Json::List{};
    }
}

}  // namespace Quarro
