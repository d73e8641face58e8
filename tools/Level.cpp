#include "engine/data/Describe.h"
#include "engine/data/SafeFile.h"
#include "game/content/drawings/LevelDrawing.h"
#include "tools/LevelCheck.h"
#include "tools/LevelWriter.h"

#include <iostream>

using namespace Quarro;

namespace {

std::string Read(const std::string& path) {
    std::optional<std::string> text = SafeFile::ReadFileOrPipe(path);
    return text ? *text : throw std::runtime_error("there is no such file");
}

void Convert(const std::string& path) {
    std::string text = Read(path);
    if (path.ends_with(".txt"))
        std::cout << ToJson(Drawings::ReadLevel(text).Level).ToText() << "\n";
    else
        std::cout << Drawings::WriteLevel(FromJson<LevelData>(Json::Parse(text)));
}

bool Check(const std::string& path) {
    std::vector<std::string> faults = FaultsOf(Drawings::ReadLevel(Read(path)));
    for (const std::string& fault : faults) std::cout << path << ": " << fault << "\n";
    return faults.empty();
}

}  // namespace

// Converts a level's drawing into the JSON that the level editor saves and shares, or such JSON into a
// drawing:
//     level 05-leave-a-stair.txt > Stair.json
//     level Stair.json > 29-stair.txt
// Or reports faults in levels, such as gold that can't be reached:
//     level check assets/levels/*.txt
int main(int count, char** arguments) {
    bool isCheck = count > 2 && arguments[1] == std::string_view("check");
    if (count != 2 && !isCheck) {
        std::cerr << "usage: level DRAWING.txt | LEVEL.json | check DRAWING.txt...\n";
        return 2;
    }
    Assets assets(Assets::FindFolder(arguments[0]));
    bool succeeded = true;
    for (int i = isCheck ? 2 : 1; i < count; ++i) {
        std::string path = arguments[i];
        try {
            if (!isCheck)
                Convert(path);
            else if (!Check(path))
                succeeded = false;
        } catch (const std::exception& error) {
            std::cerr << path << ": " << error.what() << "\n";
            succeeded = false;
        }
    }
    return succeeded ? 0 : 1;
}
