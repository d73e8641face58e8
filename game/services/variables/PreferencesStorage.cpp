/*
 * Keeps a variable as encrypted text: `SetJson` packs the value and its label into one JSON
 * object, encrypts that with the device's id as the key, and writes it under the name from
 * `NameToKey`. `GetJson` takes the same steps backwards. A failed encryption is only logged, while
 * a failed read is thrown, and `GetJson` doesn't check for an empty name or id itself, so ask
 * `HasValue` first.
 */
#include "game/services/variables/PreferencesStorage.h"

#include "engine/base/Log.h"
#include "game/app/storage/CipherUtility.h"

#include <stdexcept>

namespace RemoteVariables::Storage {

std::string PreferencesStorage::NameToKey(const std::string& name) {
    std::string key = "config.";
    for (char c : name) {
        // Only A to Z are converted, whatever the locale: "Energy Limit" becomes
        // "config.energylimit". Names that differ only in case or spaces therefore share one
        // preference.
        if (c != ' ') key += c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c;
    }
    return key;
}

bool PreferencesStorage::HasValue(const std::string& name) const {
    return !name.empty() && !_deviceId.empty() && _preferences.Has(NameToKey(name));
}

void PreferencesStorage::SetJson(const std::string& name, const LabeledValue<Json>& value) {
    if (name.empty()) return Log::Error("Variable name can't be empty!");
    if (_deviceId.empty()) return;
    Json json;
    json.Add("Value", value.Value);
    // A value without a label still gets the field; `GetJson` reads a null or absent label as
    // `nullopt`.
    json.Add("Label", value.Label ? Json(*value.Label) : Json());
    try {
        _preferences.SetText(NameToKey(name), Quarro::CipherUtility::Encrypt(json.ToText(), _deviceId));
    } catch (const std::exception& error) {
        Log::Error("Unable to encrypt variable " + name + "!\nException message: " + error.what());
    }
}

LabeledValue<Json> PreferencesStorage::GetJson(const std::string& name) const {
    std::string errorPrefix = "Unable to decrypt variable " + name + "!\nException message: ";
    try {
        std::string text = Quarro::CipherUtility::Decrypt(_preferences.GetText(NameToKey(name)), _deviceId);
        // From here on, a failure is about the content, no longer about the key.
        errorPrefix = "Unable to deserialize variable " + name + "!\nException message: ";
        Json json = Json::Parse(text);
        const Json* label = json.Find("Label");
        if (!label || label->IsNull()) return {json.At("Value"), std::nullopt};
        return {json.At("Value"), label->AsText()};
    } catch (const std::exception& error) {
        // Keep the decrypted text out of the message. It may be nonsense: preferences copied from another
        // device were encrypted with that device's id.
        throw std::runtime_error(errorPrefix + error.what());
    }
}

}  // namespace RemoteVariables::Storage
