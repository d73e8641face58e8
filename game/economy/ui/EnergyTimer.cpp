#include "game/economy/ui/EnergyTimer.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/app/UiBindings.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/services/localization/TimeUtils.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(EnergyTimer);

void EnergyTimer::Describe(Description<EnergyTimer>& fields) { fields.Require("Text", &EnergyTimer::_text); }

void EnergyTimer::Construct(IWalletToolsetProvider& wallet) {
    UntilDestroyed.Run(Bind(wallet.GetToolsetAsync()), "showing when energy grows");
}

Task<> EnergyTimer::Bind(Promise<IWalletToolset*> wallet) {
    co_await _enabledPromise;
    IWalletToolset* toolset = co_await wallet;
    toolset->GetCurrency(CurrencyEnum::Energy)
        .Subscribe(
            [this](const CurrencyLimitedAmount& energy) { Object().SetActive(energy.Amount < energy.Limit); })
        .AddTo(UntilDestroyed);
    auto repeatEverySecond = [](const DateTime& nextEnergy) {
        return Merge(Engine::Timer(1, TimeKind::Frames), Interval(1)) |
               Select([nextEnergy](Unit) { return nextEnergy; });
    };
    SubscribeToText(toolset->NextEnergy() | Select(repeatEverySecond) | SwitchLatest(), *_text,
                    [](const DateTime& nextEnergy) {
                        // Round up, so that the timer doesn't show 0 before the time is over.
                        auto secondsLeft =
                            static_cast<int>((nextEnergy - DateTime::UtcNow()).TotalSeconds() + 1);
                        return Corvane::SDK::Utils::TimeUtils::ToShortString(std::max(secondsLeft, 0));
                    })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
