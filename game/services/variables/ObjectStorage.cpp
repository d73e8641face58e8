/*
 * Keeps values and labels in two maps in memory, which are loaded together from one record; each
 * change requests a delayed save of both.
 */
#include "game/services/variables/ObjectStorage.h"

namespace RemoteVariables::Storage {

Task<> ObjectStorage::Initialize() {
    _record = co_await _objectStorage.ReadAsync<decltype(_record)>(_objectStorageName);
    // Drops labels whose variable has no value.
    std::erase_if(_record.second, [&](const auto& label) { return !HasValue(label.first); });
}

void ObjectStorage::SetJson(const std::string& name, const LabeledValue<Json>& value) {
    auto& [values, labels] = _record;
    values[name] = value.Value;
    if (value.Label.value_or("").empty()) {
        // Without this, a new value with no label would keep the label of the old one.
        labels.erase(name);
    } else {
        labels[name] = *value.Label;
    }
    _delayedSave.Request();
}

LabeledValue<Json> ObjectStorage::GetJson(const std::string& name) const {
    const auto& [values, labels] = _record;
    auto label = labels.find(name);
    return {values.at(name), label == labels.end() ? std::nullopt : std::optional(label->second)};
}

}  // namespace RemoteVariables::Storage
