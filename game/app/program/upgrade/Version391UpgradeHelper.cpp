#include "game/app/program/upgrade/Version391UpgradeHelper.h"

#include "game/app/program/upgrade/UpgradeSettings.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/StorageSettings.h"
#include "game/content/items/StagesDatabase.h"

namespace Quarro {

namespace {

// Returns the amount of a currency in an inventory like this one:
// {"Currencies":{"Stage1_Artifact":{"Value":{"Currency":120,"Amount":3,"Limit":0}}}}
int AmountOf(int currency, const Json& inventory) {
    if (const Json* balances = inventory.Find("Currencies")) {
        for (const Json::Member& member : balances->AsObject()) {
            const Json& balance = member.Value.At("Value");
            if (balance.At("Currency") == Json(currency)) return FromJson<int>(balance.At("Amount"));
        }
    }
    return 0;
}

}  // namespace

Task<bool> Version391UpgradeHelper::ExecuteAsync() {
    auto settings = UpgradeSettings::Instance();
    auto keys = StorageSettings::Instance();
    Json inventory = co_await _storage->ReadAsync<Json>("data1", keys->InventoryKey);
    Json progress = co_await _storage->ReadAsync<Json>("storage_1v1", keys->ProgressKey);
    int amount = AmountOf(settings->FirstStageArtifactCurrency, inventory);
    if (amount <= 0 || !progress.IsObject()) co_return true;

    Json artifactBalance;
    artifactBalance.Add("Currency", settings->FirstStageArtifactCurrency);
    artifactBalance.Add("Amount", amount);
    // The limit is the number of parts that the artifact needs today. With a lower limit, the next stage
    // would open too early.
    artifactBalance.Add("Limit", StagesDatabase::Instance()->First()->ArtifactPartsTotal);
    // "po" is the portal, "pr" its progress.
    progress["po"]["pr"] = std::move(artifactBalance);
    co_return co_await _storage->WriteAsync("storage_1v1", progress, keys->ProgressKey);
}

}  // namespace Quarro
