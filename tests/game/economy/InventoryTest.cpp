/*
 * Checks how the inventory is held in memory, saved as an encrypted JSON record and read back at
 * the next start. Most tests change the model's values, let game time pass or restart, and then
 * look at the model or at the decrypted file. Others stop the game, replace the file and start
 * again, to see how old, newer, damaged and unreadable records are treated. The file is replaced
 * only while the game is stopped, because a running game saves to it on its own.
 */
#include "engine/data/SafeFile.h"
#include "game/app/storage/CipherUtility.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/items/WorldsDatabase.h"
#include "tests/game/economy/TestEconomy.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum CurrencyEnum;

namespace {

struct InventoryTest : testing::Test {
    TestEconomy Economy;

    void SetGold(int amount) { Economy.Inventory().CurrenciesDict[Gold].Set({Gold, amount, 0}); }
    // Reads the file and not the model, so it shows what a restart would find. A missing or empty
    // file gives a null Json.
    Json StoredRecord() {
        std::string text = SafeFile::Read(Economy.InventoryFile()).value_or("");
        return text.empty() ? Json()
                            : Json::Parse(CipherUtility::Decrypt(text, InventoryManager::EncryptionKey()));
    }
    // Returns -1 if there is no record, which tells "not saved yet" apart from a saved balance of
    // 0.
    int StoredGold() {
        Json record = StoredRecord();
        return record.IsNull() ? -1
                               : FromJson<int>(record.At("Currencies").At("Gold").At("Value").At("Amount"));
    }
    void RestartWithRecord(const std::string& record) {
        // Stopping saves pending changes, so it must come before the write, or it could replace
        // the new record.
        Economy.Stop();
        SafeFile::Write(Economy.InventoryFile(),
                        CipherUtility::Encrypt(record, InventoryManager::EncryptionKey()));
        Economy.Start();
    }
};

// Finds the first collection that can be assembled and has several pieces, so that there is a
// stage at which just some of them are found. Returns null if there is none, which the caller must
// check.
std::shared_ptr<const CollectionItem> SomeCollection() {
    for (const auto& world : WorldsDatabase::Instance()->All()) {
        for (const auto& collection : world->GetCollections().All()) {
            if (collection->CanBeAssembled && collection->Elements.size() > 1) return collection;
        }
    }
    return nullptr;
}

}  // namespace

TEST_F(InventoryTest, ANewPlayerHasEnergyAndNothingElse) {
    InventoryModel& inventory = Economy.Inventory();
    EXPECT_EQ(inventory.CurrenciesDict[Energy].Value(), (CurrencyLimitedAmount{Energy, 40, 40}));
    for (const auto& [currency, balance] : inventory.CurrenciesDict) {
        if (currency == Energy) continue;
        EXPECT_EQ(balance.Value(), (CurrencyLimitedAmount{currency, 0, 0}));
    }
    EXPECT_EQ(inventory.BoostsDict.size(), 5u);
    for (const auto& [type, boost] : inventory.BoostsDict) {
        EXPECT_EQ(boost.Value(), BoostData(type));
        EXPECT_EQ(boost.Value().GetItem().Type(), type);
    }
    EXPECT_FALSE(inventory.Collections.empty());
    // Merely starting the game must not write a record.
    EXPECT_TRUE(StoredRecord().IsNull());
}

// The inventory is saved 2 s after the last change, but at most 4 s after the first.
TEST_F(InventoryTest, ChangesAreSavedTogetherWithinSeconds) {
    SetGold(1);
    Economy.Run(1.5);
    SetGold(2);
    Economy.Run(1.5);
    // 3 s have passed since the first change but only 1.5 s since the second, so neither limit is
    // reached. The save is due at 3.5 s.
    EXPECT_EQ(StoredGold(), -1);
    Economy.Run(1);
    EXPECT_EQ(StoredGold(), 2);

    // Sixteen changes, 0.25 s apart, never leave a pause of 2 s. Without the 4 s limit the save
    // would come at 5.75 s, but the check is made at 4.5 s. It accepts 20 or more, as the exact
    // moment of the save isn't fixed.
    for (int gold = 10; gold < 26; ++gold) {
        SetGold(gold);
        Economy.Run(0.25);
    }
    Economy.Run(0.5);
    EXPECT_GE(StoredGold(), 20);
}

TEST_F(InventoryTest, NothingIsLostWhenTheGameIsPausedOrCloses) {
    SetGold(7);
    Economy.Phone.SetPaused(true);
    // Much shorter than the usual 2 s, so it is the pause that must trigger the save.
    Economy.Run(0.5);
    EXPECT_EQ(StoredGold(), 7);
    Economy.Phone.SetPaused(false);

    SetGold(8);
    Economy.Inventory().BoostsDict[BoostTypeEnum::Jetpack].Set({BoostTypeEnum::Jetpack, 1, 2, true});
    // Restarts right after the changes, with no time in between, so they survive only if closing
    // the game saves them.
    Economy.Start();
    EXPECT_EQ(Economy.Amount(Gold), 8);
    EXPECT_EQ(Economy.Inventory().BoostsDict[BoostTypeEnum::Jetpack].Value(),
              BoostData(BoostTypeEnum::Jetpack, 1, 2, true));
    for (const auto& [type, boost] : Economy.Inventory().BoostsDict)
        EXPECT_EQ(boost.Value().GetItem().Type(), type);
    EXPECT_EQ(Economy.Amount(Energy), 40);
}

// The record has the wrong currency under "Gold", outdated limits, more dynamite than fits into the bag, and
// a boost and a collection that the game doesn't have.
TEST_F(InventoryTest, AdaptsStoredRecordsToTheCurrentContent) {
    RestartWithRecord(
        R"({"Currencies": {"Gold": {"Value": {"Currency": 2, "Amount": 9, "Limit": 5}, "HasValue": true},
                           "Energy": {"Value": {"Currency": 0, "Amount": 99, "Limit": 200}}},
            "Boosts": {"Dynamite": {"Value": {"Type": 0, "Count": 50, "Level": 0, "IsUnlocked": true}},
                       "Rocket": {"Value": {"Type": 5, "Count": 1, "Level": 0, "IsUnlocked": true}}},
            "LastEnergy": {"Value": "2029-12-31T23:00:00Z"},
            "CollectedObjects": {"garden": {"o1": "i1"}},
            "CollectionViews": {"gone": {"Value": {"id": "gone", "e": {"x": true}, "s": 2}}}})");
    InventoryModel& inventory = Economy.Inventory();
    // The key "Gold" decides the currency, not the 2 stored inside, and the limit comes from the
    // game instead of the record.
    EXPECT_EQ(inventory.CurrenciesDict[Gold].Value(), (CurrencyLimitedAmount{Gold, 9, 0}));
    // Energy above the limit is kept, unlike the dynamite, which is cut from 50 to 3.
    EXPECT_EQ(inventory.CurrenciesDict[Energy].Value(), (CurrencyLimitedAmount{Energy, 99, 40}));
    EXPECT_EQ(inventory.CurrenciesDict[Key].Value(), (CurrencyLimitedAmount{Key, 0, 0}));
    EXPECT_EQ(inventory.BoostsDict[BoostTypeEnum::Dynamite].Value().Count(), 3);
    EXPECT_FALSE(inventory.BoostsDict.contains(BoostTypeEnum::Rocket));
    EXPECT_EQ(inventory.LastEnergy.Value(), DateTime::FromCalendar(2029, 12, 31, 23));
    EXPECT_TRUE(inventory.IsItemCollected("i1"));
    // The state of an unknown collection is still read, so that progress isn't lost.
    EXPECT_EQ(inventory.Collections["gone"].Value().State(), CollectionState::Revealed);

    SetGold(10);
    Economy.Stop();
    Json record = StoredRecord();
    std::vector<std::string> keys;
    for (const Json::Member& member : record.AsObject()) keys.push_back(member.Name);
    // Comparing lists also checks the order in which the sections are written.
    EXPECT_EQ(keys, (std::vector<std::string>{"Currencies", "Boosts", "LastEnergy", "CollectedObjects",
                                              "CollectionViews"}));
    EXPECT_EQ(record.At("Boosts").At("Dynamite").At("Value").ToText(),
              R"({"Type":0,"Count":3,"Level":0,"IsUnlocked":true})");
}

TEST_F(InventoryTest, KeepsDataFromLaterVersions) {
    RestartWithRecord(R"({"Currencies":{"Gold":{"Value":{"Currency":1,"Amount":9,"Limit":0}},
                                        "Stage9_Star":{"Value":{"Currency":950,"Amount":3,"Limit":0}}},
                          "Boosts":{"Submarine":{"Value":{"Type":77,"Count":1,"Level":2,"IsUnlocked":true}}},
                          "Pets":["Mole"]})");
    EXPECT_EQ(Economy.Amount(Gold), 9);
    // The change forces a new save. Without it the unknown entries would still be there simply
    // because nobody had touched the file.
    SetGold(10);
    Economy.Run(3);
    Json stored = StoredRecord();
    EXPECT_EQ(StoredGold(), 10);
    EXPECT_EQ(stored.At("Currencies").At("Stage9_Star").At("Value").At("Amount"), Json(3));
    EXPECT_EQ(stored.At("Boosts").At("Submarine").At("Value").At("Level"), Json(2));
    EXPECT_EQ(stored.At("Pets").ToText(), R"(["Mole"])");
    // Unknown entries must not make the record count as damaged.
    EXPECT_FALSE(SafeFile::Exists(Economy.InventoryFile() + ".damaged"));
}

// While the inventory can't be read, nothing is saved at all. Otherwise the player's new progress would be
// saved next to an empty inventory.
TEST_F(InventoryTest, AnUnreadableInventoryStopsAllSaving) {
    SetGold(9);
    Economy.Stop();
    // Make the record unreadable, as if the disk had failed.
    std::filesystem::rename(Economy.InventoryFile(), Economy.Folder / "away");
    // A folder at this path makes reading fail. If nothing were there, the game would take it for
    // a new player.
    std::filesystem::create_directory(Economy.InventoryFile());
    Economy.Start();
    auto& storage = Economy.Services().Get<IEncryptedObjectStorage>();
    EXPECT_TRUE(storage.HasUnreadableRecords().Value());
    SetGold(1);
    // An unrelated record must be held back as well, even when the game stops.
    storage.WriteAsync("map", 1);
    Economy.Stop();
    EXPECT_FALSE(SafeFile::Exists(Economy.Phone.DataFolder() + "/map.json"));
    // This removes a folder only if it is empty, so it would also throw if something had been
    // saved inside.
    std::filesystem::remove(Economy.InventoryFile());
    std::filesystem::rename(Economy.Folder / "away", Economy.InventoryFile());
    Economy.Start();
    // The gold is 9 again, and the 1 that was set in the meantime is gone.
    EXPECT_EQ(Economy.Amount(Gold), 9);
}

TEST_F(InventoryTest, ADamagedRecordIsSetAside) {
    Economy.Stop();
    SafeFile::Write(Economy.InventoryFile(), "nonsense");
    Economy.Start();
    EXPECT_EQ(Economy.Amount(Energy), 40);
    // Unlike an unreadable file, a damaged one doesn't stop saving: the new balance must survive
    // the next start.
    SetGold(1);
    Economy.Start();
    EXPECT_EQ(Economy.Amount(Gold), 1);
    // Looks for the copy by its content, whatever its name. The second start must not add another
    // one.
    int keptCopies = 0;
    for (const auto& file : std::filesystem::directory_iterator(Economy.Phone.DataFolder()))
        keptCopies += SafeFile::Read(file.path().string()) == "nonsense";
    EXPECT_EQ(keptCopies, 1);
}

TEST_F(InventoryTest, TheStateOfACollectionOnlyMovesForward) {
    InventoryModel& inventory = Economy.Inventory();
    auto collection = SomeCollection();
    ASSERT_TRUE(collection);
    auto& data = inventory.Collections[collection->ResourceId];
    int pieceNumber = 0;
    for (const auto& element : collection->Elements) {
        // Checked before each piece is added, so even with all but one found the collection isn't
        // complete.
        EXPECT_EQ(data.Value().State(), CollectionState::NotComplete);
        // The pieces may have been found in different worlds.
        std::string suffix = std::to_string(++pieceNumber);
        inventory.CollectObject({"world" + suffix, "object" + suffix, element->ResourceId});
    }
    EXPECT_EQ(data.Value().State(), CollectionState::WaitingForReveal);
    // SetRevealed returns a changed copy, which has to be stored again to take effect.
    for (const auto& element : collection->Elements)
        data.Set(data.Value().SetRevealed(element->ResourceId, true));
    EXPECT_EQ(data.Value().State(), CollectionState::Revealed);

    // Hides a piece again and marks the collection as merely collected. The pieces do change, but
    // the state must not fall back with them.
    data.Set(data.Value().SetRevealed(collection->Elements[0]->ResourceId, false).SetCollected());
    EXPECT_EQ(data.Value().State(), CollectionState::Revealed);
    EXPECT_FALSE(data.Value().IsFullyRevealed());
    EXPECT_EQ(data.Value().SetElements(collection->Elements), data.Value());
}

TEST_F(InventoryTest, BoostsStayWithinTheLimitsOfTheirLevel) {
    BoostData dynamite(BoostTypeEnum::Dynamite);
    // A locked boost can be neither filled nor upgraded: both calls return it unchanged.
    EXPECT_EQ(dynamite.Increment(), dynamite);
    EXPECT_EQ(dynamite.Upgrade(), dynamite);
    dynamite = dynamite.Unlock();
    EXPECT_EQ(dynamite.Decrement().Count(), 0);
    // Nine tries, but the count stops at the 3 that the first level allows.
    for (int i = 0; i < 9; ++i) dynamite = dynamite.Increment();
    EXPECT_EQ(dynamite.Count(), 3);
    for (int i = 0; i < 9; ++i) dynamite = dynamite.Upgrade();
    EXPECT_EQ(dynamite.Level(), 2);
    // Three sticks filled the bag before the upgrades, so the higher level must hold more.
    EXPECT_FALSE(dynamite.IsFull());
}
