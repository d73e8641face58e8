#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/Guid.h"
#include "engine/base/Hash.h"
#include "engine/base/Random.h"
#include "engine/data/DataError.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/drawings/DrawingText.h"
#include "game/content/drawings/DrawingThings.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/content/items/WorldsDatabase.h"
#include "game/content/records/ContentLimits.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <span>

namespace Quarro::Drawings {

namespace {

// The number of open cells that the start and the exit need, for themselves and for the rope above them.
constexpr int GatewayHeight = 3;

bool IsGatewayOpen(const LevelData& level, Vector2Int cell) {
    Vector2Int size = level.Size();
    const Vector2Int top = cell + Vector2Int(0, GatewayHeight - 1);
    if (!Utils::CellUtils::IsInside(cell, size) || !Utils::CellUtils::IsInside(top, size)) return false;
    for (int y = cell.Y; y < cell.Y + GatewayHeight; ++y) {
        if (level.Static.Tiles[static_cast<std::size_t>(y * size.X + cell.X)].Type != TileTypeEnum::Empty)
            return false;
    }
    return true;
}

class LevelReader {
public:
    LevelDrawing Read(std::string_view text) {
        std::vector<Block> blocks = SplitBlocks(text);
        if (blocks.size() < 2)
            ThrowAt({1, 1}, "expected a title and, after an empty line, the level's cells");
        ReadHeader(blocks[0]);
        _rows = blocks[1];
        bool hasLegend = blocks.size() > 2 && blocks[2][0].Text.substr(1).starts_with(' ');
        if (hasLegend) ReadLegend(blocks[2]);
        ReadSize();
        ReadGrid();
        // Below the cells and the legend, only these three kinds of blocks are read. All others are notes for
        // people. tools/levels/dress.py writes `Decor`.
        for (const Block& block : blocks) {
            if (block[0].Text == "Exactly" || block[0].Text == "Decor") ReadExactlyPlacedObjects(block);
            if (block[0].Text == "Visuals") ReadVisuals(block);
        }
        if (_pieces.size() != _nextPiece)
            ThrowAt(_piecesTextPosition,
                    Format("{0} pieces are named, {1} are drawn", _pieces.size(), _nextPiece));
        CheckRequiredObjects();
        return std::move(_drawing);
    }

private:
    struct LegendEntry {
        const Drawings::Thing* Thing = nullptr;
        std::vector<Word> Attributes;
        std::optional<TileTypeEnum> Tile;
    };

    LevelData& Level() { return _drawing.Level; }
    TextPosition TextPositionOf(int x, int row) const {
        return {_rows[static_cast<std::size_t>(row)].Number, x + 1};
    }
    char CharacterAt(int x, int row) const {
        return Utils::CellUtils::IsInside({x, row}, Size())
                   ? _rows[static_cast<std::size_t>(row)].Text[static_cast<std::size_t>(x)]
                   : '\0';
    }
    Vector2Int Size() const { return _drawing.Level.Meta.Size; }
    TileData& TileAt(int x, int row) {
        return Level().Static.Tiles[static_cast<std::size_t>((Size().Y - 1 - row) * Size().X + x)];
    }

    void ReadHeader(const Block& block) {
        std::map<std::string_view, Line> values;
        for (const Line& line : block) {
            std::size_t colon = line.Text.find(": ");
            if (colon == std::string_view::npos) ThrowAt({line.Number, 1}, "expected \"name: text\"");
            values[line.Text.substr(0, colon)] = {line.Number, line.Text.substr(colon + 2)};
        }
        auto find = [&](std::string_view name) {
            auto found = values.find(name);
            return found == values.end() ? Line{block[0].Number, {}} : found->second;
        };
        LevelMeta& meta = Level().Meta;
        meta.Label = find("title").Text;
        Line id = find("id");
        meta.Id = id.Text;
        if (!Guid::Parse(id.Text))
            ThrowAt({id.Number, 1}, "a level needs an id, such as " + Guid::New().ToText());
        meta.World = WorldsDatabase::Instance()->GetItem(find("world").Text);
        Line updated = find("updated");
        if (!updated.Text.empty()) {
            std::optional<DateTime> date = DateTime::Parse(updated.Text);
            if (!date) ThrowAt({updated.Number, 1}, "this isn't a date");
            meta.Updated = *date;
        }
        Line pieces = find("pieces");
        _piecesTextPosition = {pieces.Number, 1};
        if (pieces.Text == "none") return;
        while (!pieces.Text.empty()) {
            std::size_t end = std::min(pieces.Text.find(", "), pieces.Text.size());
            _pieces.push_back(PieceNameToItemId(std::string(pieces.Text.substr(0, end))));
            pieces.Text.remove_prefix(std::min(end + 2, pieces.Text.size()));
        }
    }

    void ReadLegend(const Block& block) {
        for (const Line& line : block) {
            std::vector<Word> words = ReadWords(line);
            if (words.size() < 2 || words[0].Name.size() != 1)
                ThrowAt({line.Number, 1}, "expected a letter and a thing");
            LegendEntry& entry = _legend[words[0].Name[0]];
            entry.Thing = FindThing(words[1].Name);
            entry.Attributes.assign(words.begin() + 2, words.end());
            if (words[1].Name == "tile" && words.size() == 3) {
                entry.Tile = ParseEnumIgnoringCase<TileTypeEnum>(words[2].Name);
                entry.Attributes.clear();
            }
            if (!entry.Thing && !entry.Tile)
                ThrowAt(words[1].Position, "unknown thing \"" + words[1].Name + "\"");
        }
    }

    void ReadSize() {
        Vector2Int size(static_cast<int>(_rows[0].Text.size()), static_cast<int>(_rows.size()));
        for (const Line& row : _rows) {
            if (static_cast<int>(row.Text.size()) != size.X)
                ThrowAt({row.Number, static_cast<int>(row.Text.size())},
                        Format("this row has {0} cells, the first has {1}", row.Text.size(), size.X));
        }
        Level().Meta.Size = size;
        try {
            Level().Meta.AfterRead({});
        } catch (const DataError& error) {
            ThrowAt({_rows[0].Number, 1}, error.what());
        }
    }

    void ReadGrid() {
        Level().Static.Tiles.resize(static_cast<std::size_t>(Size().X * Size().Y));
        for (int i = 0; i < Size().X * Size().Y; ++i)
            Level().Static.Tiles[static_cast<std::size_t>(i)].Visual = DefaultTileVisual(Level().Id(), i);
        for (int row = 0; row < Size().Y; ++row) {
            for (int x = 0; x < Size().X; ++x) ReadCell(x, row);
        }
    }

    void ReadCell(int x, int row) {
        char symbol = CharacterAt(x, row);
        if (auto entry = _legend.find(symbol); entry != _legend.end())
            return AddFromLegend(entry->second, x, row);
        TileTypeEnum& tile = TileAt(x, row).Type;
        switch (symbol) {
            case ' ':
            case '\'':
                return;
            case '=':
            case ':':
                tile = TileTypeEnum::DefaultDiggable;
                return;
            case '%':
                tile = TileTypeEnum::DefaultDestructible;
                return;
            case '#':
                tile = TileTypeEnum::DefaultIndestructible;
                return;
            case '*':
                return Add("gold", x, row);
            case '$':
                tile = TileTypeEnum::DefaultDiggable;
                return Add("gold-buried", x, row);
            case '!':
                tile = TileTypeEnum::DefaultDiggable;
                [[fallthrough]];
            case '?':
                if (_nextPiece >= _pieces.size())
                    ThrowAt(TextPositionOf(x, row), "\"pieces:\" doesn't name this one");
                return Add(_pieces[_nextPiece++], x, row);
            case '^':
                return Add("spikes", x, row);
            case 'S':
                return Add("start", x, row);
            case 'E':
                return Add("exit", x, row);
        }
        ThrowAt(TextPositionOf(x, row), "\"" + std::string(1, symbol) + "\" isn't in the legend");
    }

    void AddFromLegend(const LegendEntry& entry, int x, int row) {
        if (entry.Tile) {
            TileAt(x, row).Type = *entry.Tile;
            return;
        }
        if (entry.Thing->Name == "door") return ReadDoorCell(entry, x, row);
        if (entry.Thing->IsBuried) TileAt(x, row).Type = TileTypeEnum::DefaultDiggable;
        AddThing(entry, x, row, 0);
    }

    // A door's letter appears three times, in a column or in a row. The first of them adds the door, and the
    // other two are skipped.
    void ReadDoorCell(const LegendEntry& entry, int x, int row) {
        if (std::erase(_doorCellsToSkip, Vector2Int(x, row)) > 0) return;
        char letter = CharacterAt(x, row);
        bool isUpright = CharacterAt(x, row + 1) == letter && CharacterAt(x, row + 2) == letter;
        bool isFlat = !isUpright && CharacterAt(x + 1, row) == letter && CharacterAt(x + 2, row) == letter;
        if (!isUpright && !isFlat)
            ThrowAt(TextPositionOf(x, row), "a door is three cells long, upright or flat");
        Vector2Int step = isUpright ? Vector2Int(0, 1) : Vector2Int(1, 0);
        Vector2Int middle = Vector2Int(x, row) + step;
        _doorCellsToSkip.insert(_doorCellsToSkip.end(), {middle, middle + step});
        AddThing(entry, middle.X, middle.Y, isFlat ? 90 : 0);
    }

    void AddThing(const LegendEntry& entry, int x, int row, int rotation) {
        BasicObjectData object{.ItemId = std::string(entry.Thing->Name), .Rotation = rotation};
        object.GridPosition = PositionOf(x, row) + entry.Thing->Offset;
        object.SkinId = DefaultSkin(entry.Thing, object.GridPosition);
        SetAttributes(object, entry.Thing, entry.Attributes);
        Add(std::move(object), TextPositionOf(x, row));
    }

    void SetAttributes(BasicObjectData& object, const Drawings::Thing* thing, std::span<const Word> words) {
        for (const Word& word : words) {
            try {
                bool isNone = word.Value == "none" && !word.IsValueQuoted;
                if (word.IsNameQuoted)
                    SetParameter(object, word.Name, isNone ? std::nullopt : word.Value);
                else
                    SetAttribute(object, thing, word.Name, word.Value.value_or(""));
            } catch (const DataError& error) {
                ThrowAt(word.Position, error.what());
            }
        }
    }

    Vector2 PositionOf(int x, int row) const {
        return static_cast<Vector2>(Vector2Int(x, Size().Y - 1 - row));
    }
    void Add(std::string item, int x, int row) {
        Add({.ItemId = std::move(item), .GridPosition = PositionOf(x, row)}, TextPositionOf(x, row));
    }
    void Add(BasicObjectData object, TextPosition textPosition) {
        try {
            object.AfterRead({});
            ContentLimits::CheckPointDistances(object);
        } catch (const DataError& error) {
            ThrowAt(textPosition, error.what());
        }
        auto isSameItem = [&](const BasicObjectData& other) { return object.ItemId == other.ItemId; };
        bool isGateway = object.ItemId == "start" || object.ItemId == "exit";
        if (isGateway && std::ranges::any_of(Level().Static.Objects, isSameItem))
            ThrowAt(textPosition, "a second " + object.ItemId);
        if (object.Id.empty()) object.Id = DefaultObjectId(Level().Id(), object);
        if (std::ssize(Level().Static.Objects) >= ContentLimits::MaxLevelObjects)
            ThrowAt(textPosition, Format("a level has at most {0} things", ContentLimits::MaxLevelObjects));
        Level().Static.Objects.push_back(std::move(object));
        _drawing.ObjectTextPositions.push_back(textPosition);
    }

    // Reads lines such as "lamp 3,4.5 scale=1.5", which place an item at exact coordinates.
    void ReadExactlyPlacedObjects(const Block& block) {
        for (const Line& line : std::span(block).subspan(1)) {
            std::vector<Word> words = ReadWords(line);
            Vector2 position;
            std::size_t comma = words.size() > 1 ? words[1].Name.find(',') : std::string::npos;
            if (comma == std::string::npos)
                ThrowAt({line.Number, 1}, "expected an item and its place: lamp 3,4.5");
            try {
                FieldContext context;
                Json coordinates(Json::List{Json::Parse(words[1].Name.substr(0, comma)),
                                            Json::Parse(words[1].Name.substr(comma + 1))});
                FieldKind<Vector2>::Read(position, coordinates, context);
            } catch (const DataError& error) {
                ThrowAt(words[1].Position, error.what());
            }
            const Drawings::Thing* thing = FindThing(words[0].Name);
            BasicObjectData object{
                .ItemId = words[0].Name, .SkinId = DefaultSkin(thing, position), .GridPosition = position};
            SetAttributes(object, thing, std::span(words).subspan(2));
            Add(std::move(object), words[0].Position);
        }
    }

    // Reads the `Visual` of every cell: two hex digits per cell.
    void ReadVisuals(const Block& block) {
        for (const Line& line : std::span(block).subspan(1)) {
            int row = static_cast<int>(&line - block.data()) - 1;
            for (int x = 0; x < Size().X; ++x) {
                std::string_view digits =
                    line.Text.substr(std::min(line.Text.size(), static_cast<std::size_t>(x * 2)), 2);
                std::uint8_t visual = 0;
                auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), visual, 16);
                if (digits.size() != 2 || end != digits.data() + 2 || row >= Size().Y)
                    ThrowAt({line.Number, x * 2 + 1}, "expected two digits for each cell");
                TileAt(x, row).Visual = visual;
            }
        }
    }

    void CheckRequiredObjects() {
        const std::vector<BasicObjectData>& objects = Level().Static.Objects;
        for (const char* item : {"start", "exit", "gold"}) {
            auto found = std::ranges::find_if(
                objects, [item](const BasicObjectData& object) { return object.ItemId.starts_with(item); });
            if (found == objects.end())
                ThrowAt({_rows[0].Number, 1}, std::string("the level has no ") + item);
            if (item == std::string_view("gold")) return;
            Vector2Int cell = RoundToVector2Int(found->GridPosition);
            if (!IsGatewayOpen(Level(), cell))
                ThrowAt(_drawing.ObjectTextPositions[static_cast<std::size_t>(found - objects.begin())],
                        Format("the {0} needs {1} open cells above it", item, GatewayHeight - 1));
        }
    }

    LevelDrawing _drawing;
    Block _rows;
    std::map<char, LegendEntry> _legend;
    // The cells of doors that have already been added.
    std::vector<Vector2Int> _doorCellsToSkip;
    std::vector<std::string> _pieces;
    std::size_t _nextPiece = 0;
    TextPosition _piecesTextPosition;
};

}  // namespace

LevelDrawing ReadLevel(std::string_view text) { return LevelReader().Read(text); }

std::string ReadLevelId(std::string_view text) {
    constexpr std::string_view name = "id: ";
    for (const Block& block : SplitBlocks(text)) {
        for (const Line& line : block) {
            if (line.Text.starts_with(name) && Guid::Parse(line.Text.substr(name.size())))
                return std::string(line.Text.substr(name.size()));
        }
    }
    ThrowAt({1, 1}, "a level needs an id");
}

std::uint8_t DefaultTileVisual(const std::string& levelId, int cell) {
    return static_cast<std::uint8_t>(Random(Hash().Add(levelId).Add(cell).Value()).Range(0, 255));
}

std::string DefaultObjectId(const std::string& ownerId, const BasicObjectData& object) {
    Hash hash;
    hash.Add(ownerId).Add(object.ItemId).Add(object.GridPosition.X).Add(object.GridPosition.Y);
    // On maps, one cell can have the same stepping stones twice, once flipped. They need different ids.
    if (object.FlipX) hash.Add("flipped");
    Guid id;
    for (std::size_t i = 0; i < id.Bytes.size(); ++i)
        id.Bytes[i] = static_cast<std::uint8_t>(hash.Add(static_cast<int>(i)).Value() >> 32);
    return id.ToText();
}

}  // namespace Quarro::Drawings

namespace Engine {

std::shared_ptr<Quarro::LevelData> AssetLoader<Quarro::LevelData>::Load(Assets& assets,
                                                                        const std::string& address) {
    std::shared_ptr<Quarro::LevelData> level;
    Quarro::Drawings::ReadFile(assets.PathOf(address, Extension), [&level](std::string_view text) {
        level = std::make_shared<Quarro::LevelData>(Quarro::Drawings::ReadLevel(text).Level);
    });
    return level;
}

}  // namespace Engine
