/*
 * Registers the data fields of a boost's levels and turns one level into the rows that windows
 * show. `GetPreview` starts with an empty list and lets the virtual `GetPreviewInternal` fill it,
 * so a subclass can choose its own rows.
 */
#include "game/content/items/boosts/BoostSettings.h"

#include "engine/data/Describe.h"
#include "game/services/localization/TimeUtils.h"

#include <limits>

namespace Quarro {

void BoostSettings::Describe(Description<BoostSettings>& fields) {
    fields.Add("HasMaxCount", &BoostSettings::_hasMaxCount)
        .Add("MaxCount", &BoostSettings::_maxCount)
        .Add("GoldPrice", &BoostSettings::_goldPrice);
}

// Without a limit this is the largest `int`, so compare with it but don't add to it.
int BoostSettings::MaxCount() const { return _hasMaxCount ? _maxCount : std::numeric_limits<int>::max(); }

BoostSettings::Preview BoostSettings::GetPreview() const {
    Preview properties;
    GetPreviewInternal(properties);
    return properties;
}

void BoostSettings::GetPreviewInternal(Preview& properties) const {
    properties.clear();
    properties.emplace_back(MaxCountTranslationKey, std::to_string(_maxCount));
}

void JetpackSettings::Describe(Description<JetpackSettings>& fields) {
    fields.Include<BoostSettings>().Add("Duration", &JetpackSettings::_duration);
}

void JetpackSettings::GetPreviewInternal(Preview& properties) const {
    properties.emplace_back(DurationTranslationKey, Corvane::SDK::Utils::TimeUtils::ToShortString(_duration));
}

}  // namespace Quarro
