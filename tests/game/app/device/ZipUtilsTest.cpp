/*
 * Packs folders with ZipUtils::CreateSample and reads the archives back with libzip, independently
 * of the code under test. Unpack turns an archive into a map from entry names to contents, which
 * can be compared with the files that were written.
 */
#include "engine/data/SafeFile.h"
#include "game/app/device/ZipUtils.h"
#include "tests/engine/data/TestFolder.h"

#include <map>

#include <gtest/gtest.h>
#include <zip.h>

using namespace Quarro::Utils;
using namespace Engine;

namespace {

std::map<std::string, std::string> Unpack(const std::string& path) {
    std::map<std::string, std::string> files;
    // ZIP_CHECKCONS makes libzip refuse an archive whose directory and entries disagree.
    zip_t* archive = zip_open(path.c_str(), ZIP_RDONLY | ZIP_CHECKCONS, nullptr);
    if (!archive) throw std::runtime_error("no archive: " + path);
    for (zip_int64_t i = 0; i < zip_get_num_entries(archive, 0); ++i) {
        zip_stat_t entry;
        zip_stat_index(archive, i, 0, &entry);
        std::string content(entry.size, ' ');
        zip_file_t* file = zip_fopen_index(archive, i, 0);
        EXPECT_EQ(zip_fread(file, content.data(), content.size()), static_cast<zip_int64_t>(entry.size));
        zip_fclose(file);
        files[entry.name] = content;
    }
    // Closes the archive without writing anything to it.
    zip_discard(archive);
    return files;
}

}  // namespace

TEST(ZipUtilsTest, PacksFoldersWithTheirSubfolders) {
    TestFolder folder;
    // These cover a file that compresses well, an empty one, and a name outside ASCII in a nested
    // folder.
    std::map<std::string, std::string> files{
        {"a.lv", std::string(100000, 'x')}, {"sub/b.mp", ""}, {"sub/deep/Уровень 1.lv", "two"}};
    for (auto& [name, content] : files) SafeFile::Write(folder / "Dump/" + name, content);
    SafeFile::Write(folder / "Dump.zip", "an older export");

    ZipUtils::CreateSample(folder / "Dump.zip", folder / "Dump");
    EXPECT_EQ(Unpack(folder / "Dump.zip"), files);
    // The x's alone take 100000 bytes, so the entries must really be compressed.
    EXPECT_LT(SafeFile::Read(folder / "Dump.zip")->size(), 2000u);
    // A slash at the end of the folder must not change the entry names.
    ZipUtils::CreateSample(folder / "Dump.zip", folder / "Dump/");
    EXPECT_EQ(Unpack(folder / "Dump.zip"), files);

    std::filesystem::create_directory(folder / "Empty");
    // Unpack throws if there is no archive, so even an empty folder has to produce a valid one.
    ZipUtils::CreateSample(folder / "Dump.zip", folder / "Empty");
    EXPECT_TRUE(Unpack(folder / "Dump.zip").empty());
}

TEST(ZipUtilsTest, ThrowsIfItCannotReadOrWrite) {
    TestFolder folder;
    SafeFile::Write(folder / "Dump/a.lv", "one");
    EXPECT_THROW(ZipUtils::CreateSample(folder / "Dump.zip", folder / "Missing"), std::exception);
    // A failed export must not leave an archive behind.
    EXPECT_FALSE(SafeFile::Exists(folder / "Dump.zip"));
    EXPECT_THROW(ZipUtils::CreateSample(folder / "Missing/Dump.zip", folder / "Dump"), std::exception);
}
