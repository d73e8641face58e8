/*
 * Finds the path of a font file. A name that already leads to a file is returned as it is; others
 * are looked up in a table of the files in the font folders, built at the first such lookup.
 */
#include "engine/graphics/FontFiles.h"

#include <cstdlib>
#include <filesystem>
#include <map>
#include <vector>

namespace Engine::FontFiles {

namespace {

namespace fs = std::filesystem;

std::vector<fs::path> FontFolders() {
    auto readVariable = [](const char* name, const char* fallback) {
        const char* value = std::getenv(name);
        // A variable that is set but empty counts as unset.
        return std::string(value && *value ? value : fallback);
    };
    std::vector<fs::path> folders;
    if (std::string home = readVariable("HOME", ""); !home.empty()) {
        folders.push_back(fs::path(home) / ".fonts");
        folders.push_back(fs::path(readVariable("XDG_DATA_HOME", (home + "/.local/share").c_str())) /
                          "fonts");
    }
    // The added colon ends the last entry, so the loop needs no special case: "/a::/b:" gives
    // "/a/fonts" and "/b/fonts", and the empty entry is skipped.
    std::string dataFolders = readVariable("XDG_DATA_DIRS", "/usr/local/share:/usr/share") + ":";
    for (std::size_t begin = 0, end; (end = dataFolders.find(':', begin)) != std::string::npos;
         begin = end + 1) {
        if (end > begin) folders.push_back(fs::path(dataFolders.substr(begin, end - begin)) / "fonts");
    }
    return folders;
}

std::map<std::string, std::string, std::less<>> FindPathsByName() {
    std::map<std::string, std::string, std::less<>> files;
    for (const fs::path& folder : FontFolders()) {
        std::error_code error;
        fs::recursive_directory_iterator entry(folder, fs::directory_options::skip_permission_denied, error);
        // A folder that doesn't exist sets `error`, which skips it; an error on the way ends only
        // that folder's search.
        for (; !error && entry != fs::recursive_directory_iterator(); entry.increment(error)) {
            // `emplace` keeps the first path for a name, so the user's folders win over the
            // system's.
            files.emplace(entry->path().filename().string(), entry->path().string());
        }
    }
    return files;
}

}  // namespace

std::string Find(std::string_view name) {
    std::error_code error;
    if (fs::is_regular_file(name, error)) return std::string(name);
    // Built once, so fonts installed later aren't found by name until the program restarts.
    static const auto files = FindPathsByName();
    auto found = files.find(name);
    return found == files.end() ? std::string() : found->second;
}

}  // namespace Engine::FontFiles
