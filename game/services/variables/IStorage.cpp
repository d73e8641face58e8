/*
 * Supplies the type checks and conversions with which `IStorage::Get` reads bool, int and float
 * from JSON. The check decides only in storages that don't convert between types; the conversion
 * then yields the value.
 */
#include "game/services/variables/IStorage.h"

#include <cmath>
#include <limits>

namespace RemoteVariables::Storage {

static bool IsBool(const Json& json) { return json == Json(true) || json == Json(false); }

template <>
bool IStorage::HasType<bool>(const Json& json) {
    return IsBool(json);
}
template <>
bool IStorage::HasType<int>(const Json& json) {
    return json.IsInteger();
}
template <>
bool IStorage::HasType<float>(const Json& json) {
    return json.IsNumber();
}

template <>
bool IStorage::ValueFromJson(const Json& json) {
    // Any number except 0 counts as true, even 0.5.
    return IsBool(json) ? json.AsBool() : json.AsNumber() != 0;
}

template <>
int IStorage::ValueFromJson(const Json& json) {
    if (IsBool(json)) return json.AsBool();
    using Limits = std::numeric_limits<int>;
    // Rounds instead of cutting off the fraction: 2.6 gives 3.
    return static_cast<int>(Json(std::nearbyint(json.AsNumber())).AsInt(Limits::min(), Limits::max()));
}

template <>
float IStorage::ValueFromJson(const Json& json) {
    return IsBool(json) ? json.AsBool() : static_cast<float>(json.AsNumber());
}

}  // namespace RemoteVariables::Storage
