#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "game/content/drawings/DrawingText.h"
#include "game/content/drawings/DrawingThings.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/content/drawings/MapDrawing.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/records/ContentLimits.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <span>

namespace Quarro::Drawings {

namespace {

constexpr std::string_view PathSymbol = "+";

class MapReader {
public:
    MapData Read(std::string_view text) {
        std::vector<Block> blocks = SplitBlocks(text);
        if (blocks.size() < 2) ThrowAt({1, 1}, "expected a title and, after an empty line, the map's cells");
        ReadHeader(blocks[0]);
        if (blocks.size() > 2) {
            for (const Line& line : blocks[2]) ReadLegendLine(line);
        }
        ReadGrid(blocks[1]);
        for (const auto& [cell, word] : _cells) ReadCell(cell, word);
        // Levels are added in the order of their numbers, because `MapObjectRegistry` numbers them by their
        // order in the record.
        for (const auto& [number, cell] : _levelCells) AddLevel(cell, _cells.at(cell), number);
        return std::move(_map);
    }

private:
    void ReadHeader(const Block& block) {
        for (const Line& line : block) {
            std::size_t colon = std::min(line.Text.find(": "), line.Text.size());
            std::string_view name = line.Text.substr(0, colon);
            std::string value(line.Text.substr(std::min(colon + 2, line.Text.size())));
            if (name == "walk") _isLinear = value == "linear";
            if (name == "levels") _levels = ReadWords({line.Number, line.Text.substr(colon + 1)});
            if (name == "stage") _map.Meta.Stage = StagesDatabase::Instance()->GetItem(value);
        }
        if (!_map.Stage()) ThrowAt({block[0].Number, 1}, "a map needs a \"stage:\" that exists in the game");
    }

    void ReadLegendLine(const Line& line) {
        std::vector<Word> words = ReadWords(line);
        if (words.size() < 2) ThrowAt({line.Number, 1}, "expected a letter and a thing");
        _legend[words[0].Name].assign(words.begin() + 1, words.end());
    }

    // The drawing is a square that stands on one corner: the lowest line is the cell (0, 0), x increases to
    // the upper right and y to the upper left.
    void ReadGrid(const Block& rows) {
        int count = static_cast<int>(rows.size()), size = (count + 1) / 2;
        if (size > ContentLimits::MaxMapSize)
            ThrowAt({rows[0].Number, 1},
                    Format("a map has at most {0} cells each way", ContentLimits::MaxMapSize));
        for (int rowFromBottom = 0; rowFromBottom < count; ++rowFromBottom) {
            const Line& row = rows[static_cast<std::size_t>(count - 1 - rowFromBottom)];
            std::vector<Word> words = ReadWords(row);
            int width = static_cast<int>(words.size()),
                expectedWidth = size - std::abs(rowFromBottom + 1 - size);
            if (width != expectedWidth)
                ThrowAt({row.Number, 1}, Format("this line has {0} cells, not {1}", width, expectedWidth));
            for (int i = 0; i < width; ++i) {
                int halfCellsToRight = 2 * i + 1 - width;
                _cells[{(rowFromBottom + halfCellsToRight) / 2, (rowFromBottom - halfCellsToRight) / 2}] =
                    words[static_cast<std::size_t>(i)];
            }
        }
    }

    void ReadCell(std::pair<int, int> cell, const Word& word) {
        const std::string& symbol = word.Name;
        if (symbol == "." || symbol == "~") return;
        if (symbol == PathSymbol) return AddSteppingStones(cell);
        if (symbol == ",") {
            Add("grass", cell);
            return;
        }
        if (std::ranges::all_of(symbol, [](unsigned char c) { return std::isdigit(c); }))
            return AddLevelCell(cell, word);
        auto thing = _legend.find(symbol);
        if (thing == _legend.end()) ThrowAt(word.Position, "\"" + symbol + "\" isn't in the legend");
        AddThing(cell, thing->second);
    }

    // Adds the stepping stones of a path cell: one in the middle, and some towards each neighbouring cell
    // with a path or a level.
    void AddSteppingStones(std::pair<int, int> cell) {
        Add("step-middle", cell);
        auto [x, y] = cell;
        if (IsPathOrLevel({x + 1, y})) Add("step-far", cell);
        if (IsPathOrLevel({x, y + 1})) Add("step-far", cell, true);
        if (IsPathOrLevel({x, y - 1})) Add("step-near", cell);
        if (IsPathOrLevel({x - 1, y})) Add("step-near", cell, true);
    }
    bool IsPathOrLevel(std::pair<int, int> cell) const {
        auto found = _cells.find(cell);
        return found != _cells.end() &&
               (found->second.Name == PathSymbol || std::isdigit(found->second.Name[0]));
    }

    void AddLevelCell(std::pair<int, int> cell, const Word& word) {
        std::size_t number = 0;
        std::from_chars(word.Name.data(), word.Name.data() + word.Name.size(), number);
        if (number == 0 || number > _levels.size())
            ThrowAt(word.Position, "\"levels:\" doesn't name this one");
        _levelCells.emplace(number, cell);
    }

    void AddLevel(std::pair<int, int> cell, const Word& word, std::size_t number) {
        BasicObjectData& level = Add("level", cell);
        SetParameter(level, "level", LoadLevelId("levels/" + _levels[number - 1].Name));
        SetParameter(level, "Index", _isLinear ? word.Name : "0");
    }

    // Returns a level's id, or an empty text if it can't be read. Ignores the rest of the file, so that a
    // faulty level keeps its place on the map and the player's progress.
    static std::string LoadLevelId(const std::string& level) {
        std::string id;
        try {
            ReadFile(Assets::Current().PathOf(level, AssetLoader<LevelData>::Extension),
                     [&id](std::string_view text) { id = ReadLevelId(text); });
        } catch (...) {
            Log::Exception("looking for a level of the map", std::current_exception());
        }
        return id;
    }

    void AddThing(std::pair<int, int> cell, std::span<const Word> words) {
        BasicObjectData& object = Add(words[0].Name, cell);
        // The ruin's place in the stage's `Ruins`, counted from 1.
        std::size_t ruinNumber = 1;
        for (const Word& word : words.subspan(1)) {
            if (word.Name == "stars")
                SetParameter(object, "stars", word.Value.value_or(""));
            else if (word.Name == "number")
                ruinNumber = static_cast<std::size_t>(std::atoi(word.Value.value_or("").c_str()));
            else if (word.Name == "after")
                SetParameter(object, "Index", _isLinear ? word.Value.value_or("") : "0");
            else if (word.Name == "flip")
                object.FlipX = true;
            else
                ThrowAt(word.Position, "\"" + word.Name + "\" isn't valid here");
        }
        if (object.ItemId == "ruin" && ruinNumber >= 1 && ruinNumber <= _map.Stage()->Ruins.size())
            SetParameter(object, "ruinId", _map.Stage()->Ruins[ruinNumber - 1]->ResourceId);
    }

    BasicObjectData& Add(std::string item, std::pair<int, int> cell, bool isFlipped = false) {
        BasicObjectData object{.ItemId = std::move(item), .FlipX = isFlipped};
        object.GridPosition = static_cast<Vector2>(Vector2Int(cell.first, cell.second));
        object.Id = DefaultObjectId(_map.Stage()->ResourceId, object);
        object.SkinId = SkinAt(object.GridPosition);
        return _map.Static.Objects.emplace_back(std::move(object));
    }

    MapData _map;
    bool _isLinear = false;
    std::vector<Word> _levels;
    std::map<std::string, std::vector<Word>> _legend;
    std::map<std::pair<int, int>, Word> _cells;
    // The cells of the levels, by number.
    std::multimap<std::size_t, std::pair<int, int>> _levelCells;
};

}  // namespace

MapData ReadMap(std::string_view text) { return MapReader().Read(text); }

}  // namespace Quarro::Drawings

namespace Engine {

std::shared_ptr<Quarro::MapData> AssetLoader<Quarro::MapData>::Load(Assets& assets,
                                                                    const std::string& address) {
    std::shared_ptr<Quarro::MapData> map;
    Quarro::Drawings::ReadFile(assets.PathOf(address, Extension), [&map](std::string_view text) {
        map = std::make_shared<Quarro::MapData>(Quarro::Drawings::ReadMap(text));
    });
    return map;
}

}  // namespace Engine
