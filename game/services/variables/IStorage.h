#pragma once

#include "engine/data/Json.h"
#include "engine/flow/Task.h"
#include "game/services/variables/LabeledValue.h"

#include <stdexcept>

namespace RemoteVariables::Storage {

// Stores the values of this device's remote variables, so that they stay the same in later runs. Values are
// int, float or bool; enums are stored as int.
class IStorage {
public:
    virtual ~IStorage() = default;

    // Loads the stored values. Until this has finished, the storage may seem empty, and values set in the
    // meantime may be lost.
    virtual Task<> Initialize() = 0;
    virtual bool HasValue(const std::string& name) const = 0;
    template <class T>
    void Set(const std::string& name, const LabeledValue<T>& value) {
        SetJson(name, {Json(value.Value), value.Label});
    }
    // Throws if there is no value, or if it can't be read as a T.
    template <class T>
    LabeledValue<T> Get(const std::string& name) const {
        LabeledValue<Json> stored = GetJson(name);
        if (!ConvertsBetweenTypes() && !HasType<T>(stored.Value))
            throw std::runtime_error("Unable to deserialize variable " + name +
                                     "!\nIt is of a different type");
        return {ValueFromJson<T>(stored.Value), std::move(stored.Label)};
    }

private:
    virtual void SetJson(const std::string& name, const LabeledValue<Json>& value) = 0;
    virtual LabeledValue<Json> GetJson(const std::string& name) const = 0;

    // Whether `Get` converts a value that was stored as a different type. If not, it throws.
    virtual bool ConvertsBetweenTypes() const = 0;

    template <class T>
    static bool HasType(const Json& json);
    template <class T>
    static T ValueFromJson(const Json& json);
};

}  // namespace RemoteVariables::Storage
