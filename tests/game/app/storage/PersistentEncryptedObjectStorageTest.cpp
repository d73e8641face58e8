#include "engine/base/Log.h"
#include "engine/data/SafeFile.h"
#include "engine/data/TypeRegistry.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/flow/Workers.h"
#include "game/app/storage/CipherUtility.h"
#include "game/app/storage/DraftStorage.h"
#include "tests/engine/data/FullDisk.h"
#include "tests/engine/data/TestFolder.h"

#include <fstream>
#include <random>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Quarro;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

namespace {

struct StorageTest : testing::Test {
    StorageTest() {
        Storage.Construct(Phone);
        _listener = Log::Listen([this](const LogLine& line) { LoggedLines.push_back(line.Text); });
    }
    ~StorageTest() override { Log::StopListening(_listener); }

    // Returns the result of a read. Reads finish synchronously.
    template <class T>
    static T ResultOf(Task<T> task) {
        std::optional<T> result;
        auto awaitTask = [](Task<T> task, std::optional<T>& result) -> Task<void> {
            result.emplace(co_await task);
        };
        Task<void> awaitedTask = awaitTask(std::move(task), result);
        return std::move(result.value());
    }
    int Read(const std::string& slot, const std::string& key = {}) {
        return ResultOf(Storage.ReadAsync<int>(
            slot, [] { return -1; }, key));
    }

    // Returns the number in the slot's file; -1 if there is no file.
    int ReadFromDisk(const std::string& slot) {
        std::optional<std::string> text = SafeFile::Read(FilePath(slot + ".json"));
        return text ? FromJson<int>(Json::Parse(CipherUtility::Decrypt(*text, Phone.Id()))) : -1;
    }

    std::string FilePath(const std::string& name) { return Phone.DataFolder() + "/" + name; }

    TestFolder Folder;
    SimulatedDevice Phone{Folder / "data"};
    PersistentEncryptedObjectStorage Storage;
    std::vector<std::string> LoggedLines;

private:
    int _listener;
};

// A record encrypted with a pass phrase that none of these tests uses.
constexpr std::string_view RecordWithUnknownPhrase =
    "hlZaMzgt2O2l6bfdULLyTJDVMVP1z5j3T4i6O3Qkap5k4vmCW765FzDbE6c+V3Jh6ijvqEb102d69Z1Zox0vwvJzjFEF53nB1i1RPOLV"
    "thEPjzvnu741Dn0SXW9kUNCV";

// The records that a process writes until it is killed. Their length depends on `number`, so an incomplete
// one is noticed.
std::vector<int> MakeRecord(int number) {
    return std::vector<int>(static_cast<std::size_t>(100 + number % 7 * 1000), number);
}

}  // namespace

TEST_F(StorageTest, KeepsRecordsApartAndDeletesThem) {
    EXPECT_EQ(Read("data1"), -1);
    EXPECT_FALSE(ResultOf(Storage.ExistsAsync("data1")));
    EXPECT_TRUE(*Storage.WriteAsync("data1", 1).TryGet());
    EXPECT_TRUE(*Storage.WriteAsync("old.json", 2, "phrase").TryGet());
    EXPECT_EQ(Read("data1"), 1);
    EXPECT_EQ(Read("old.json", "phrase"), 2);
    // A link that leads to itself mustn't stop the listing.
    std::filesystem::create_symlink("loop.json", FilePath("loop.json"));
    EXPECT_THAT(ResultOf(Storage.ListAsync()),
                UnorderedElementsAre(FilePath("data1.json"), FilePath("old.json")));

    // A stored null is read as an empty value, here 0, and not as the default, which is -1.
    Storage.WriteAsync("data1", Json());
    EXPECT_EQ(Read("data1"), 0);
    Storage.DeleteAsync("data1");
    EXPECT_TRUE(*Storage.DeleteAsync("data1").TryGet());
    EXPECT_EQ(Read("data1"), -1);
    EXPECT_THAT(LoggedLines, ElementsAre());
}

TEST_F(StorageTest, WritesInTheBackgroundButReadsTheNewest) {
    Workers workers(Workers::Mode::Repeatable);
    Promise<bool> first = Storage.WriteAsync("data1", 1), other = Storage.WriteAsync("data2", 2);
    EXPECT_FALSE(SafeFile::Exists(FilePath("data1.json")));
    EXPECT_EQ(Read("data1"), 1);
    Storage.WriteAsync("data1", 3);
    EXPECT_FALSE(first.IsSettled());
    workers.DeliverResults();
    EXPECT_TRUE(*first.TryGet() && *other.TryGet());
    EXPECT_EQ(Read("data1"), 3);

    Storage.WriteAsync("data3", 3);
    EXPECT_THAT(ResultOf(Storage.ListAsync()), Contains(FilePath("data3.json")));
    Storage.WriteAsync("data4", 4);
    Phone.SetPaused(true);
    EXPECT_TRUE(SafeFile::Exists(FilePath("data4.json")));
}

TEST_F(StorageTest, DraftsCanBeReadBeforeTheyAreOnDisk) {
    Workers workers(Workers::Mode::Repeatable);
    DraftStorage storage;
    storage.Construct(Phone);
    storage.SaveDraftAsync("level", std::make_shared<const int>(7));
    EXPECT_EQ(ResultOf(storage.ReadAsync<int>("level")), 7);
    EXPECT_EQ(ReadFromDisk("level"), -1);
    workers.DeliverResults();
    EXPECT_EQ(ReadFromDisk("level"), 7);
}

TEST_F(StorageTest, WritesPendingRecordsOnDestruction) {
    Workers workers(Workers::Mode::Repeatable);
    {
        PersistentEncryptedObjectStorage endingStorage;
        endingStorage.Construct(Phone);
        endingStorage.WriteAsync("data1", 5);
    }
    EXPECT_EQ(Read("data1"), 5);
}

TEST_F(StorageTest, FailedWritesAreRetriedWithTheNextOne) {
    Storage.WriteAsync("purse", 1);
    {
        FullDisk disk;
        EXPECT_FALSE(*Storage.WriteAsync("purse", 2).TryGet());
        EXPECT_FALSE(*Storage.WriteAsync("map", 2).TryGet());
        EXPECT_EQ(Read("purse") + Read("map"), 4);
        EXPECT_EQ(ReadFromDisk("purse"), 1);
    }
    Storage.WriteAsync("other", 3);
    EXPECT_EQ(ReadFromDisk("purse"), 2);
    EXPECT_EQ(ReadFromDisk("map"), 2);
    // The failure is only logged once, however often the write was tried.
    EXPECT_EQ(LoggedLines.size(), 1u);
}

// Records may depend on each other: the map, for example, may record what was bought with money from the
// purse.
TEST_F(StorageTest, PendingRecordsReachTheDiskTogether) {
    {
        FullDisk disk(1000);
        Storage.WriteAsync("purse", std::string(2000, 'x'));
        Storage.WriteAsync("map", 1);
        // The map alone would fit on the disk, but it has to wait for the purse.
        EXPECT_THAT(ResultOf(Storage.ListAsync()), ElementsAre());
    }
    // `bad` can't be written, because a folder is in the way of its temporary file. That doesn't hold up the
    // other records.
    std::filesystem::create_directories(FilePath("bad_temp.json"));
    Storage.WriteAsync("bad", 1);
    EXPECT_EQ(ReadFromDisk("map"), 1);
    EXPECT_EQ(ReadFromDisk("bad"), -1);
}

// Without the device's id, the records couldn't be decrypted.
TEST_F(StorageTest, TheDevicesIdIsOnDiskBeforeRecordsEncryptedWithIt) {
    struct : SimulatedDevice {
        using SimulatedDevice::SimulatedDevice;
        const std::string& Id() override {
            try {
                SafeFile::Write(DataFolder() + "/id", DeviceId);
            } catch (const std::exception&) {
            }
            return DeviceId;
        }
    } phone(FilePath("phone"));
    PersistentEncryptedObjectStorage storage;
    storage.Construct(phone);
    {
        FullDisk disk;
        storage.WriteAsync("data1", 1);
    }
    phone.SetPaused(true);
    EXPECT_TRUE(SafeFile::Exists(FilePath("phone/data1.json")));
    EXPECT_TRUE(SafeFile::Exists(FilePath("phone/id")));
}

TEST_F(StorageTest, UnreadableRecordsAreNotOverwritten) {
    Storage.WriteAsync("data1", 1);
    Storage.WriteAsync("data2", 2, "phrase");
    std::string stored = *SafeFile::Read(FilePath("data1.json"));
    PersistentEncryptedObjectStorage nextStorage;
    nextStorage.Construct(Phone);
    {
        // Makes reading fail, as if too many files were open.
        rlimit usualLimit;
        ::getrlimit(RLIMIT_NOFILE, &usualLimit);
        rlimit none{0, usualLimit.rlim_max};
        ::setrlimit(RLIMIT_NOFILE, &none);
        EXPECT_EQ(ResultOf(nextStorage.ReadAsync<int>("data1", 7)), 7);
        ::setrlimit(RLIMIT_NOFILE, &usualLimit);
    }
    EXPECT_TRUE(nextStorage.HasUnreadableRecords().Value());
    EXPECT_FALSE(*nextStorage.WriteAsync("data1", 8).TryGet());
    EXPECT_EQ(SafeFile::Read(FilePath("data1.json")), stored);
    // While the device's id can't be read, neither can the records encrypted with it.
    Phone.IsIdReadable = false;
    Phone.DeviceId = "another";
    EXPECT_EQ(Read("data1"), -1);
    EXPECT_FALSE(*Storage.WriteAsync("data1", 8).TryGet());
    EXPECT_FALSE(*Storage.WriteAsync("data3", 8).TryGet());
    EXPECT_EQ(SafeFile::Read(FilePath("data1.json")), stored);
    EXPECT_FALSE(SafeFile::Exists(FilePath("data3.json")));
    EXPECT_EQ(Read("data2", "phrase"), 2);
    // Deleting an unreadable record sets it aside, as it may still be good. It must not come back by itself.
    EXPECT_TRUE(*nextStorage.DeleteAsync("data1").TryGet());
    EXPECT_FALSE(SafeFile::Exists(FilePath("data1.json")));
    EXPECT_EQ(SafeFile::Read(FilePath("data1.json.damaged")), stored);
}

TEST_F(StorageTest, RewritesItsFilesIfTheFolderIsDeleted) {
    SafeFile::Write(FilePath("data1.json"), CipherUtility::Encrypt("1", Phone.Id()));
    EXPECT_EQ(Read("data1"), 1);
    Storage.WriteAsync("data2", 2);
    Storage.WriteAsync("data3", 3);
    Storage.DeleteAsync("data3");
    std::filesystem::remove_all(Phone.DataFolder());
    Phone.SetPaused(true);
    EXPECT_THAT(ResultOf(Storage.ListAsync()),
                UnorderedElementsAre(FilePath("data1.json"), FilePath("data2.json")));
    EXPECT_EQ(ReadFromDisk("data1"), 1);
}

TEST_F(StorageTest, LogsFailuresWithoutQuotingTheRecord) {
    Storage.WriteAsync("data1", std::string("secret"));
    EXPECT_EQ(Read("data1"), -1);
    // A fixed record, because decryption with a wrong phrase doesn't always fail: about one in 256 freshly
    // encrypted records would be decrypted to nonsense, which gives a different message.
    SafeFile::Write(FilePath("foreign.json"), RecordWithUnknownPhrase);
    EXPECT_EQ(Read("foreign", "another phrase"), -1);
    SafeFile::Write(FilePath("data2.json"), CipherUtility::Encrypt("{\"secret", Phone.Id()));
    EXPECT_EQ(Read("data2"), -1);
    std::filesystem::create_directories(FilePath("data3.json"));
    EXPECT_EQ(Read("data3"), -1);
    std::filesystem::create_directories(FilePath("data4_temp.json"));
    EXPECT_FALSE(*Storage.WriteAsync("data4", 1).TryGet());
    EXPECT_THAT(LoggedLines,
                ElementsAre(HasSubstr("Unable to deserialize storage from file: " + FilePath("data1.json")),
                            HasSubstr("Unable to decrypt storage from file: "),
                            HasSubstr("Unable to deserialize storage from file: "),
                            HasSubstr("Unable to read storage from file: "),
                            HasSubstr("Unable to write storage to file. Paths: ")));
    EXPECT_THAT(LoggedLines, Each(Not(HasSubstr("secret"))));
}

TEST_F(StorageTest, SetsDamagedRecordsAside) {
    SafeFile::Write(FilePath("data1.json"), "foreign");
    EXPECT_EQ(Read("data1"), -1);
    {
        FullDisk disk;
        Storage.WriteAsync("data1", 1);
    }
    EXPECT_EQ(SafeFile::Read(FilePath("data1.json")), "foreign");
    Storage.WriteAsync("data1", 1);
    EXPECT_EQ(Read("data1"), 1);
    EXPECT_EQ(SafeFile::Read(FilePath("data1.json.damaged")), "foreign");
}

TEST_F(StorageTest, RecoversTheTemporaryFileOfAnInterruptedWrite) {
    std::string encryptedText = CipherUtility::Encrypt("7", Phone.Id());
    SafeFile::Write(FilePath("data1_temp.json"), encryptedText);
    SafeFile::Write(FilePath("data2_temp.json"), encryptedText.substr(0, 100));
    EXPECT_FALSE(ResultOf(Storage.ExistsAsync("data2")));
    EXPECT_EQ(Read("data1"), 7);
    EXPECT_TRUE(SafeFile::Exists(FilePath("data1.json")));
    EXPECT_EQ(Read("data2"), -1);
    // Deleting a record also deletes its temporary file, from which the record would come back.
    SafeFile::Write(FilePath("data1_temp.json"), encryptedText);
    Storage.DeleteAsync("data1");
    EXPECT_EQ(Read("data1"), -1);
}

// Kills a writing process 40 times, each time at a random moment. --gtest_repeat=5 makes that 200.
TEST_F(StorageTest, HoldsTheOldOrTheNewRecordAfterAKillAtAnyMoment) {
    const std::string slots[] = {"data1", "data2", "map"};
    std::minstd_rand random(std::random_device{}());
    int number = 0;
    for (int round = 0; round < 40; ++round) {
        for (const std::string& slot : slots) Storage.WriteAsync(slot, MakeRecord(number));
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        pid_t writer = ::fork();
        if (writer == 0) {
            for (;;) {
                ++number;
                for (const std::string& slot : slots) Storage.WriteAsync(slot, MakeRecord(number));
                if (::write(pipe[1], &number, sizeof number) < 0) ::_exit(1);
            }
        }
        ::usleep(static_cast<useconds_t>(random() % 20000));
        ::kill(writer, SIGKILL);
        ::waitpid(writer, nullptr, 0);
        ::close(pipe[1]);
        while (::read(pipe[0], &number, sizeof number) > 0) {
        }
        ::close(pipe[0]);

        // `number` is the last record written to all slots. The next one may have reached some of them.
        int next = number;
        for (const std::string& slot : slots) {
            std::vector<int> record = ResultOf(Storage.ReadAsync<std::vector<int>>(slot));
            ASSERT_FALSE(record.empty()) << slot;
            ASSERT_TRUE(record == MakeRecord(number) || record == MakeRecord(number + 1))
                << slot << ": " << record[0];
            next = std::max(next, record[0]);
        }
        number = next;
    }
    EXPECT_THAT(LoggedLines, ElementsAre());
}

TEST_F(StorageTest, SurvivesDamagedFiles) {
    Log::SetPrintLevel(LogLevel::Exception);
    std::minstd_rand random(std::random_device{}());
    const std::string key = "phrase", text = Json(Json::List(50, "record")).ToText();
    const std::string encryptedText = CipherUtility::Encrypt(text, key);
    Storage.WriteAsync("good", text);
    for (int i = 0; i < 10000; ++i) {
        // Change, cut off or add bytes, either in the encrypted file or in the text before it is encrypted.
        std::string damaged = i % 2 ? encryptedText : text;
        for (int changes = static_cast<int>(random() % 4); changes >= 0; --changes)
            damaged[random() % damaged.size()] = static_cast<char>(random());
        if (random() % 3 == 0) damaged.resize(random() % (2 * damaged.size()));
        // Remove the old file first. Overwriting it would be slow, because some file systems then flush it to
        // the disk.
        std::filesystem::remove(FilePath("bad.json"));
        std::ofstream(FilePath("bad.json")) << (i % 2 ? damaged : CipherUtility::Encrypt(damaged, key));
        ResultOf(Storage.ReadAsync<std::vector<std::string>>("bad", key));
    }
    EXPECT_GT(LoggedLines.size(), 5000u);
    EXPECT_EQ(ResultOf(Storage.ReadAsync<std::string>("good")), text);
}
