/*
 * Checks that an enum declared with `NAMED_ENUM` can be turned into text, listed and read back.
 */
#include "engine/base/EnumNames.h"

#include <gtest/gtest.h>

namespace Elsewhere {

// The values are -1, 0, 7, 8, 7 | 16 = 23 and 0. `Alias` equals `Gold`, so its text is the name
// declared first, yet the list of values still has an entry for each.
NAMED_ENUM(Coin,
           None = -1,  // a comment mustn't end up in the names
           Gold, Key = 7, Energy, Both = Key | (1 << 4), Alias = Gold)

TEST(EnumNames, KnowsNamesAndValuesAsDeclared) {
    EXPECT_EQ(Engine::EnumText(Coin::None), "None");
    EXPECT_EQ(Engine::EnumText(Coin::Energy), "Energy");
    EXPECT_EQ(Engine::EnumText(Coin::Both), "Both");
    EXPECT_EQ(Engine::EnumText(Coin::Alias), "Gold");
    EXPECT_EQ(Engine::EnumText(static_cast<Coin>(99)), "99");
    EXPECT_EQ(Engine::EnumValues<Coin>(),
              (std::vector{Coin::None, Coin::Gold, Coin::Key, Coin::Energy, Coin::Both, Coin::Alias}));
}

TEST(EnumNames, ReadsNamesExactlyOrInAnyCase) {
    EXPECT_EQ(Engine::ParseEnum<Coin>("Key"), Coin::Key);
    EXPECT_EQ(Engine::ParseEnum<Coin>("key"), std::nullopt);
    EXPECT_EQ(Engine::ParseEnumIgnoringCase<Coin>("eNERGY"), Coin::Energy);
    EXPECT_EQ(Engine::ParseEnumIgnoringCase<Coin>("Energ"), std::nullopt);
    EXPECT_EQ(Engine::ParseEnum<Coin>(""), std::nullopt);
}

}  // namespace Elsewhere
