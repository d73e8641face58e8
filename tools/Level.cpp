#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "game/content/drawings/LevelDrawing.h"

#include <iostream>

using namespace Quarro;

// Turns a level's drawing into its record, and a record, as the editors save and share it, into a drawing:
//     level 05-leave-a-stair.txt > Stair.json
//     level Stair.json > 29-stair.txt
int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "usage: level DRAWING.txt | RECORD.json\n";
        return 2;
    }
    std::string path = arguments[1];
    try {
        Assets assets(Assets::FolderBeside(arguments[0]));
        std::optional<std::string> text = SafeFile::Read(path);
        if (!text) throw std::runtime_error("there is no such file");
        if (path.ends_with(".txt"))
            std::cout << ToJson(Drawings::ReadLevel(*text).Level).Write() << "\n";
        else
            std::cout << Drawings::WriteLevel(FromJson<LevelData>(Json::Parse(*text)));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << path << ": " << error.what() << "\n";
        return 1;
    }
}
