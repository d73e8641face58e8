#pragma once

#include <filesystem>
#include <string>

#include <stdlib.h>

// A folder of its own for one test.
class TestFolder {
public:
    TestFolder() {
        std::string pattern = (std::filesystem::temp_directory_path() / "pelko-XXXXXX").string();
        _path = ::mkdtemp(pattern.data());
    }
    ~TestFolder() { std::filesystem::remove_all(_path); }
    std::string operator/(const std::string& name) const { return _path + "/" + name; }

private:
    std::string _path;
};
