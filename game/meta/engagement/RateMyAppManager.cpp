/*
 * Asks the player for a store rating when he comes to the map with enough of the stage currency.
 * `Construct` disables the request on TVs and for players who have already answered; otherwise
 * each load of the map starts `AskForRating`. Two marks end the asking: a saved preference and
 * `_isPostponed`, which isn't written to the preferences.
 */
#include "game/meta/engagement/RateMyAppManager.h"

#include "engine/data/Preferences.h"
#include "engine/device/Device.h"
#include "engine/flow/Clocks.h"
#include "game/app/AppModel.h"
#include "game/services/localization/TranslationManager.h"

namespace Quarro {

static constexpr const char* RatedKey = "RateMyApp_Rated";

// Looked up again for each request, so that the texts can follow a change of language.
static RatingTexts Texts() {
    auto text = [](const char* key) {
        return Corvane::SDK::Localization::TranslationManager::GetTranslation(key);
    };
    std::string message = text("ratemyapp.message");
    std::string accept = text("ratemyapp.accept");
    return {
        .Title = text("ratemyapp.title"),
        .Message = message,
        .MessageAfterHighRating = message,
        .MessageAfterLowRating = message,
        .Cancel = text("ratemyapp.cancel"),
        .Refuse = text("ratemyapp.never"),
        .Postpone = text("ratemyapp.remind"),
        .Rate = accept,
        .GiveFeedback = accept,
    };
}

void RateMyAppManager::Construct(AppModel& app, IWalletToolsetProvider& wallets, StoreRating& store,
                                 Preferences& preferences, const Device& device) {
    _app = &app;
    _walletProvider = &wallets;
    _store = &store;
    _preferences = &preferences;
    if (Rated() || device.IsTv()) return DisableRatingRequest();
    app.EverySceneLoad(GameSceneEnum::MapScene)
        .Subscribe([this] { _requestTask = KeepRunning(AskForRating(), "asking for a rating"); })
        .AddTo(_disposables);
}

bool RateMyAppManager::Rated() const { return _preferences->GetInt(RatedKey) == 1; }

Task<> RateMyAppManager::AskForRating() {
    // Checked on each visit, since the player may have answered after `Construct` ran.
    if (Rated() || _isPostponed) co_return;
    IWalletToolset* wallet = co_await _walletProvider->GetToolsetAsync();
    // Exactly the required amount is enough.
    if (wallet->GetStageCurrency().Value().Amount < StarsRequirements) co_return;
    co_await Delay(RequestDelay);
    // If the player has left the map in the meantime, he is asked on his next visit.
    if (_app->CurrentSceneEnum.Value() != GameSceneEnum::MapScene || !_store->CanAsk()) co_return;
    Task<RatingAnswer> answerTask = _store->Ask(Texts());
    // Any answer other than Postponed is saved as rated, a refusal included, so the player isn't
    // asked again.
    if (co_await answerTask == RatingAnswer::Postponed)
        _isPostponed = true;
    else
        _preferences->SetInt(RatedKey, 1);
}

}  // namespace Quarro
