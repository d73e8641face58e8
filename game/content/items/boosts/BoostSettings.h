#pragma once

#include "engine/data/Description.h"
#include "game/app/values/CurrencyAmount.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Quarro {

// One upgrade level of a boost: its price, and how many the player can have.
class BoostSettings {
public:
    static constexpr std::string_view MaxCountTranslationKey = "boosts.common.maxcount";
    // The properties that windows show for a boost: pairs of a translation key and a value.
    using Preview = std::vector<std::pair<std::string, std::string>>;

    static void Describe(Description<BoostSettings>& fields);
    virtual ~BoostSettings() = default;

    std::vector<CurrencyAmount> Price() const { return {_goldPrice}; }
    int MaxCount() const;

    Preview GetPreview() const;
    // Fills `properties`, which must be empty: not all boosts clear it.
    void GetPreviewNonAlloc(Preview& properties) const { GetPreviewInternal(properties); }

protected:
    virtual void GetPreviewInternal(Preview& properties) const;

private:
    bool _hasMaxCount = true;
    int _maxCount = 1;
    CurrencyAmount _goldPrice = CurrencyAmount::Gold(40);
};

class DynamiteSettings : public BoostSettings {};
class ProtectionSettings : public BoostSettings {};
class RocketSettings : public BoostSettings {};

class JetpackSettings : public BoostSettings {
public:
    static constexpr std::string_view DurationTranslationKey = "boosts.common.duration";
    static void Describe(Description<JetpackSettings>& fields);

    // Seconds in the air.
    int Duration() const { return _duration; }

protected:
    // Adds only the duration, and doesn't clear `properties` first.
    void GetPreviewInternal(Preview& properties) const override;

private:
    int _duration = 0;
};

}  // namespace Quarro
