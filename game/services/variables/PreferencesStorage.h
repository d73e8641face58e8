#pragma once

#include "engine/data/Preferences.h"
#include "game/services/variables/IStorage.h"

namespace RemoteVariables::Storage {

// Stores each variable as a preference encrypted with the device's id. Without an id, nothing is stored or
// read.
class PreferencesStorage final : public IStorage {
public:
    // `preferences` must outlive this.
    PreferencesStorage(Preferences& preferences, std::string deviceId)
        : _preferences(preferences), _deviceId(std::move(deviceId)) {}

    Task<> Initialize() override { co_return; }
    bool HasValue(const std::string& name) const override;

    // Returns the preference in which a variable is stored: "config." and the variable's name, in lower case
    // and without spaces.
    static std::string NameToKey(const std::string& name);

private:
    void SetJson(const std::string& name, const LabeledValue<Json>& value) override;
    LabeledValue<Json> GetJson(const std::string& name) const override;
    bool ConvertsBetweenTypes() const override { return false; }

    Preferences& _preferences;
    std::string _deviceId;
};

}  // namespace RemoteVariables::Storage
