/*
 * Gives a test a folder with a unique name, and deletes it with all its contents when the object
 * is destroyed.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

#include <stdlib.h>

// A temporary folder for one test.
class TestFolder {
public:
    TestFolder() {
        // `mkdtemp` replaces the X's in place, so it needs a buffer that it can write to.
        std::string pattern = (std::filesystem::temp_directory_path() / "pelko-XXXXXX").string();
        _path = ::mkdtemp(pattern.data());
    }
    ~TestFolder() { std::filesystem::remove_all(_path); }
    std::string operator/(const std::string& name) const { return _path + "/" + name; }
    // Writes a file, and creates missing folders.
    void Write(const std::string& name, std::string_view text) const {
        std::filesystem::path path = *this / name;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << text;
    }

private:
    std::string _path;
};
