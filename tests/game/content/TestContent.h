#pragma once

#include "engine/data/Assets.h"
#include "tests/engine/data/TestFolder.h"

#include <string>

// Two stages with one world each: "forest-01" with "garden", and "sand-02" with "desert".
class TestContent {
public:
    TestContent() : Content(WriteAssets(Folder)) {}

    TestFolder Folder;
    Engine::Assets Content;

private:
    // Returns the folder's path.
    static std::string WriteAssets(const TestFolder& folder) {
        folder.Write("Databases/WorldsDatabase.json", R"({"Items": ["worlds/Garden", "worlds/Desert"]})");
        folder.Write("Databases/StagesDatabase.json", R"({"Items": ["stages/Forest", "stages/Sand"]})");
        folder.Write("worlds/Garden.json", R"({"ResourceId": "garden"})");
        folder.Write("worlds/Desert.json", R"({"ResourceId": "desert"})");
        folder.Write("stages/Forest.json", R"({"ResourceId": "forest-01", "Worlds": ["worlds/Garden"]})");
        folder.Write("stages/Sand.json", R"({"ResourceId": "sand-02", "Worlds": ["worlds/Desert"]})");
        return folder / "";
    }
};

// Returns the text with the first `from` replaced by `to`. Throws if there is none.
inline std::string ReplaceFirst(std::string text, const std::string& from, const std::string& to) {
    return text.replace(text.find(from), from.size(), to);
}
