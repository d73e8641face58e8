#pragma once

#include "game/app/storage/DelayedSave.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/services/variables/IStorage.h"

#include <map>

namespace RemoteVariables::Storage {

// Stores all variables in one record of the encrypted storage.
class ObjectStorage final : public IStorage {
public:
    // `objectStorage` must outlive this.
    ObjectStorage(std::string objectStorageName, Quarro::IEncryptedObjectStorage& objectStorage,
                  Device& device)
        : _objectStorage(objectStorage),
          _objectStorageName(std::move(objectStorageName)),
          _delayedSave(device, [this] { return _objectStorage.WriteAsync(_objectStorageName, _record); }) {}

    Task<> Initialize() override;
    bool HasValue(const std::string& name) const override { return _record.first.contains(name); }

private:
    void SetJson(const std::string& name, const LabeledValue<Json>& value) override;
    LabeledValue<Json> GetJson(const std::string& name) const override;
    bool ConvertsBetweenTypes() const override { return true; }

    Quarro::IEncryptedObjectStorage& _objectStorage;
    std::string _objectStorageName;
    // Two maps by variable name: the values, and the labels of those values that have one.
    std::pair<std::map<std::string, Json>, std::map<std::string, std::string>> _record;
    // Must be the last member: its destructor writes pending changes, for which it needs the others.
    Quarro::DelayedSave _delayedSave;
};

}  // namespace RemoteVariables::Storage
