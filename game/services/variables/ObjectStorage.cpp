#include "game/services/variables/ObjectStorage.h"

namespace RemoteVariables::Storage {

Task<> ObjectStorage::Initialize() {
    _record = co_await _objectStorage.ReadAsync<decltype(_record)>(_objectStorageName);
    std::erase_if(_record.second, [&](const auto& label) { return !HasValue(label.first); });
}

void ObjectStorage::SetJson(const std::string& name, const LabeledValue<Json>& value) {
    _record.first[name] = value.Value;
    if (value.Label.value_or("").empty()) {
        _record.second.erase(name);
    } else {
        _record.second[name] = *value.Label;
    }
    _delayedSave.Request();
}

LabeledValue<Json> ObjectStorage::GetJson(const std::string& name) const {
    auto label = _record.second.find(name);
    return {_record.first.at(name),
            label == _record.second.end() ? std::nullopt : std::optional(label->second)};
}

}  // namespace RemoteVariables::Storage
