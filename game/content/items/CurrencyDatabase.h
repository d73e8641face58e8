#pragma once

#include "engine/graphics/Sprite.h"
#include "game/app/databases/DatabaseSingleton.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

struct CurrencyDatabaseEntry {
    static void Describe(Description<CurrencyDatabaseEntry>& fields);

    // The tag that shows the currency's picture within a text.
    std::string InlineSpriteTag() const { return "<sprite=" + std::to_string(InlineSpriteIndex) + ">"; }

    CurrencyEnum Currency = NoCurrency;
    std::shared_ptr<Engine::Sprite> Sprite;
    // The index of the currency's picture among those that texts can contain.
    int InlineSpriteIndex = -1;
};

// The currencies' pictures.
class CurrencyDatabase : public Core::Databases::DatabaseSingleton<CurrencyDatabase> {
public:
    static void Describe(Description<CurrencyDatabase>& fields);

    // For a currency without an entry, the pointers are null and the tag is empty.
    const CurrencyDatabaseEntry* Get(CurrencyEnum currency) const;
    std::shared_ptr<Sprite> GetSprite(CurrencyEnum currency) const;
    std::string GetInlineSpriteTag(CurrencyEnum currency) const;

    std::vector<CurrencyDatabaseEntry> Currencies;
};

}  // namespace Quarro
