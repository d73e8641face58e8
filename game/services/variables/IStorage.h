#pragma once

#include "engine/data/Json.h"
#include "engine/flow/Task.h"
#include "game/services/variables/LabeledValue.h"

#include <stdexcept>

namespace RemoteVariables::Storage {

// Keeps the values that the variables have settled on, so that this device stays with them. They are int,
// float or bool; enums go as int.
class IStorage {
public:
    virtual ~IStorage() = default;

    // Nothing else may be called before this is done.
    virtual Task<> Initialize() = 0;
    virtual bool HasValue(const std::string& name) const = 0;
    template <class T>
    void Set(const std::string& name, const LabeledValue<T>& value) {
        SetJson(name, {Json(value.Value), value.Label});
    }
    // Throws if there is none, or none that can be read as a T.
    template <class T>
    LabeledValue<T> Get(const std::string& name) const {
        LabeledValue<Json> stored = GetJson(name);
        if (!ConvertsValues() && !IsValueOf<T>(stored.Value))
            throw std::runtime_error("Unable to deserialize variable " + name + "!\nIt is of another type");
        return {ValueFromJson<T>(stored.Value), std::move(stored.Label)};
    }

private:
    virtual void SetJson(const std::string& name, const LabeledValue<Json>& value) = 0;
    virtual LabeledValue<Json> GetJson(const std::string& name) const = 0;

    // A variable may have had another type in an older version. Its value is converted or refused.
    virtual bool ConvertsValues() const = 0;

    template <class T>
    static bool IsValueOf(const Json& json);
    template <class T>
    static T ValueFromJson(const Json& json);
};

}  // namespace RemoteVariables::Storage
