#include "game/app/device/ZipUtils.h"

#include "engine/data/SafeFile.h"

#include <algorithm>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string_view>
#include <vector>

#include <zip.h>

namespace Quarro::Utils::ZipUtils {

namespace fs = std::filesystem;

namespace {

// Fast rather than small: levels compress well at any setting.
constexpr int CompressionLevel = 2;

// A zip archive without files. The library doesn't write empty ones.
constexpr std::string_view EmptyArchive("PK\5\6\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0", 22);

[[noreturn]] void Fail(const std::string& path, const char* reason) {
    throw std::runtime_error("can't pack \"" + path + "\": " + reason);
}

// In alphabetical order, so that the same folder always makes the same archive.
std::vector<fs::path> FilesBelow(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file()) files.push_back(entry.path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

void Add(zip_t* archive, const fs::path& file, const std::string& name) {
    zip_source_t* source = zip_source_file(archive, file.c_str(), 0, 0);
    if (!source) Fail(file, zip_strerror(archive));
    zip_int64_t index = zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8);
    if (index < 0) {
        zip_source_free(source);
        Fail(file, zip_strerror(archive));
    }
    zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, CompressionLevel);
}

}  // namespace

void CreateSample(const std::string& outPathname, const std::string& folderName) {
    std::vector<fs::path> files = FilesBelow(folderName);
    if (files.empty()) return SafeFile::Write(outPathname, EmptyArchive);

    int error = 0;
    std::unique_ptr<zip_t, decltype(&zip_discard)> archive(
        zip_open(outPathname.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error), &zip_discard);
    if (!archive) {
        zip_error_t reason;
        zip_error_init_with_code(&reason, error);
        Fail(outPathname, zip_error_strerror(&reason));
    }
    for (const fs::path& file : files)
        Add(archive.get(), file, file.lexically_relative(folderName).generic_string());
    // This reads all the files and writes the archive; the calls before only listed them.
    if (zip_close(archive.get()) < 0) Fail(outPathname, zip_strerror(archive.get()));
    archive.release();
}

}  // namespace Quarro::Utils::ZipUtils
