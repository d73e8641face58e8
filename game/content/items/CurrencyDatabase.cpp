/*
 * Registers the table of currency pictures and looks up its entries. The getters for the sprite
 * and the tag both go through `Get` and turn a missing entry into an empty result of their own.
 */
#include "game/content/items/CurrencyDatabase.h"

#include "engine/data/AssetType.h"
#include "game/app/values/CurrencyEnum.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(CurrencyDatabase, "Databases/CurrencyDatabase");

void CurrencyDatabaseEntry::Describe(Description<CurrencyDatabaseEntry>& fields) {
    fields.Add("Currency", &CurrencyDatabaseEntry::Currency)
        .Add("Sprite", &CurrencyDatabaseEntry::Sprite)
        .Add("InlineSpriteIndex", &CurrencyDatabaseEntry::InlineSpriteIndex);
}

void CurrencyDatabase::Describe(Description<CurrencyDatabase>& fields) {
    fields.Add("Currencies", &CurrencyDatabase::Currencies);
}

// Searches from the front, so if a currency is listed twice, the first entry wins. The pointer
// leads into `Currencies` and must not be kept across a change of that list.
const CurrencyDatabaseEntry* CurrencyDatabase::Get(CurrencyEnum currency) const {
    auto found = std::ranges::find(Currencies, currency, &CurrencyDatabaseEntry::Currency);
    return found == Currencies.end() ? nullptr : &*found;
}

std::shared_ptr<Sprite> CurrencyDatabase::GetSprite(CurrencyEnum currency) const {
    const CurrencyDatabaseEntry* entry = Get(currency);
    return entry ? entry->Sprite : nullptr;
}

std::string CurrencyDatabase::GetInlineSpriteTag(CurrencyEnum currency) const {
    const CurrencyDatabaseEntry* entry = Get(currency);
    return entry ? entry->InlineSpriteTag() : std::string();
}

}  // namespace Quarro
