#pragma once

#include "engine/graphics/Sprite.h"
#include "game/app/databases/DatabaseSingleton.h"
#include "game/app/values/CurrencyAmount.h"

#include <vector>

namespace Quarro {

// The shop's pictures for amounts of currencies: the larger the amount, the bigger the pile.
class ProductIconsDatabase : public Core::Databases::DatabaseSingleton<ProductIconsDatabase> {
public:
    struct IconData {
        static void Describe(Description<IconData>& fields);
        // The largest amount that this picture is for. The last picture is also used for all larger amounts.
        // List the pictures in ascending order of this amount.
        int Amount = 0;
        AssetRef<Sprite> IconAddress;
    };
    struct IconGroupData {
        static void Describe(Description<IconGroupData>& fields);
        CurrencyEnum Currency = NoCurrency;
        std::vector<IconData> Icons;
    };
    static void Describe(Description<ProductIconsDatabase>& fields);

    // Empty for a currency without pictures.
    AssetRef<Sprite> Get(const CurrencyAmount& amount) const;

    std::vector<IconGroupData> IconsData;
};

}  // namespace Quarro
