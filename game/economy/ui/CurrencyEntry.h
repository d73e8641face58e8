#pragma once

#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Engine {
class UiLabel;
}

namespace Quarro {

class ShutterModel;
struct SeenAmounts;

// The player's balance in one currency. If the balance has grown since he last saw it, the number counts up
// once no shutter covers the screen. Hides itself for energy and crafting materials, as nothing costs them.
class CurrencyEntry : public ComponentOf<CurrencyEntry, UiElement> {
public:
    static void Describe(Description<CurrencyEntry>& fields);
    void Construct(IWalletToolsetProvider& wallet, SeenAmounts& seenAmounts, const ShutterModel& shutters);

private:
    Task<> Bind(Promise<IWalletToolset*> wallet, SeenAmounts* seenAmounts, const ShutterModel* shutters);
    void CountTo(const CurrencyLimitedAmount& balance);
    void ShowAmount(int amount, int limit);

    CurrencyEnum _currency{};
    // Whether to show the limit, too: "12/30" instead of "12".
    bool _displayLimit = false;
    Ref<UiLabel> _text;

    int _shownAmount = 0;
    Tween _countTween;
    Tween _swellTween;
};

}  // namespace Quarro
