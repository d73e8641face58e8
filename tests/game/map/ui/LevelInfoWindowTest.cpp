#include "engine/ui/UiLabel.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/economy/ui/OptionalPriceTag.h"
#include "game/services/localization/TextPalette.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

struct LevelInfoWindowTest : GameOnMap {};

TEST_F(LevelInfoWindowTest, APriceShowsWhetherHeCanPayIt) {
    Until("map stage1 ready");
    Ask("choose 1");
    Until("window SimpleLevelInfoWindow Opened");
    auto& tag = *GetWorld().Scene().GetBelow<OptionalPriceTag>(true);
    const CurrencyAmount price = CurrencyAmount::Crystal(20);
    tag.Price.Set(price);
    const auto& text = tag.Object().GetBelow<UiLabel>()->Text();
    const auto& palette = *tag.TextPalette.Value();
    const std::string usual = CurrencyExtensions::ToText(price, &palette),
                      tooDear = CurrencyExtensions::ToTextTooDear(price, palette);
    EXPECT_EQ(text, tooDear);
    Ask("earn Crystal 20");
    EXPECT_EQ(text, usual);
    Ask("earn Crystal -1");
    EXPECT_EQ(text, tooDear);
}
