#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Subject.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/services/variables/IStorage.h"

#include <map>

namespace RemoteVariables::Storage {

// All variables are one record of the encrypted storage, written 2 s after the last change of a burst.
class ObjectStorage final : public IStorage {
public:
    // The storage must live longer.
    ObjectStorage(std::string objectStorageName, Quarro::IEncryptedObjectStorage& objectStorage)
        : _objectStorage(objectStorage), _objectStorageName(std::move(objectStorageName)) {}

    Task<> Initialize() override;
    bool HasValue(const std::string& name) const override { return _record.first.contains(name); }

private:
    void SetJson(const std::string& name, const LabeledValue<Json>& value) override;
    LabeledValue<Json> GetJson(const std::string& name) const override;
    bool ConvertsValues() const override { return true; }

    Quarro::IEncryptedObjectStorage& _objectStorage;
    std::string _objectStorageName;
    // The values, and the labels of those that have one.
    std::pair<std::map<std::string, Json>, std::map<std::string, std::string>> _record;
    Disposables _disposables;
    // Ends first, and so writes what still waits.
    Subject<> _changed;
};

}  // namespace RemoteVariables::Storage
