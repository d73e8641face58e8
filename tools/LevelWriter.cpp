#include "tools/LevelWriter.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/drawings/DrawingThings.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/content/items/WorldItem.h"

#include <algorithm>
#include <map>
#include <stdexcept>

namespace Quarro::Drawings {

namespace {

class Writer {
public:
    explicit Writer(const LevelData& level) : _level(level) {}

    std::string Write() {
        for (int row = 0; row < Size().Y; ++row) {
            _rows.emplace_back();
            for (int x = 0; x < Size().X; ++x) _rows.back() += TileCharacter(x, row);
        }
        for (const BasicObjectData& object : _level.Static.Objects) {
            if (!TryDraw(object)) WriteExactPosition(object);
        }
        std::string text = Header() + "\n";
        for (const std::string& row : _rows) text += row + "\n";
        if (!_legend.empty()) text += "\n";
        for (const auto& [meaning, letter] : _legend) text += std::string(1, letter) + " " + meaning + "\n";
        if (!_exactPositions.empty()) text += "\nExactly\n" + _exactPositions;
        return text + Visuals();
    }

private:
    Vector2Int Size() const { return _level.Meta.Size; }
    int TileIndex(int x, int row) const { return (Size().Y - 1 - row) * Size().X + x; }
    const TileData& TileAt(int x, int row) const {
        return _level.Static.Tiles[static_cast<std::size_t>(TileIndex(x, row))];
    }
    char& CharacterAt(int x, int row) {
        return _rows[static_cast<std::size_t>(row)][static_cast<std::size_t>(x)];
    }

    std::string Header() const {
        const LevelMeta& meta = _level.Meta;
        std::string text = "title: " + meta.Label + "\nid: " + meta.Id + "\n";
        if (meta.World) text += "world: " + meta.World->ResourceId + "\n";
        if (meta.Updated != DateTime()) text += "updated: " + meta.Updated.ToText() + "\n";
        return text + "pieces: " + (_pieceNames.empty() ? "none" : _pieceNames) + "\n";
    }

    char TileCharacter(int x, int row) {
        TileTypeEnum type = TileAt(x, row).Type;
        switch (type) {
            case TileTypeEnum::Empty:
                return ' ';
            case TileTypeEnum::DefaultDiggable:
                return '=';
            case TileTypeEnum::DefaultDestructible:
                return '%';
            case TileTypeEnum::DefaultIndestructible:
                return '#';
            default:
                return FindOrAddLetter("tile " + EnumText(type));
        }
    }

    // Returns the letter that the legend gives this meaning, adding it if needed; 0 if all letters are taken.
    char FindOrAddLetter(const std::string& meaning) {
        constexpr std::string_view letters = "ABCDFGHIJKLMNOPQRTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
        auto found = _legend.find(meaning);
        if (found != _legend.end()) return found->second;
        if (_legend.size() == letters.size()) return 0;
        return _legend[meaning] = letters[_legend.size()];
    }

    // Draws the object into the grid. Returns false if the grid can't express it exactly, including its place
    // in the list of objects.
    bool TryDraw(const BasicObjectData& object) {
        const Thing* thing = FindThing(object.ItemId);
        Vector2 position = object.GridPosition - (thing ? thing->Offset : Vector2());
        Vector2Int cell = RoundToVector2Int(position);
        int x = cell.X, row = Size().Y - 1 - cell.Y;
        if (!Utils::CellUtils::IsInside(cell, Size()) || static_cast<Vector2>(cell) != position ||
            !_exactPositions.empty() || object.Id != DefaultObjectId(_level.Id(), object))
            return false;
        std::string attributes = WriteAttributes(object, thing);
        if (object.ItemId == "door") return TryDrawDoor(object, x, row);
        int readingIndex = row * Size().X + x;
        if (readingIndex <= _lastReadingIndex) return false;
        char character = thing ? 0 : FixedCharacterOf(object, attributes, CharacterAt(x, row));
        bool isBuried = thing ? thing->IsBuried : character == '$' || character == '!';
        if (CharacterAt(x, row) != (isBuried ? '=' : ' ')) return false;
        if (thing) character = FindOrAddLetter(object.ItemId + attributes);
        if (!character) return false;
        if (character == '?' || character == '!')
            _pieceNames += (_pieceNames.empty() ? "" : ", ") + ItemIdToPieceName(object.ItemId);
        CharacterAt(x, row) = character;
        _lastReadingIndex = readingIndex;
        return true;
    }

    // Returns the character that means this object in every drawing, such as '*' for gold. Returns 0 if there
    // is none, or if the object has attributes, which such a character can't express.
    char FixedCharacterOf(const BasicObjectData& object, const std::string& attributes, char ground) const {
        static const std::map<std::string_view, char> characters{
            {"start", 'S'}, {"exit", 'E'}, {"gold", '*'}, {"gold-buried", '$'}, {"spikes", '^'}};
        if (!attributes.empty()) return 0;
        if (auto found = characters.find(object.ItemId); found != characters.end()) return found->second;
        if (!_level.World() || !_level.World()->GetCollectable(object.ItemId)) return 0;
        return ground == '=' ? '!' : '?';
    }

    bool TryDrawDoor(BasicObjectData door, int x, int row) {
        bool isFlat = door.Rotation == 90;
        if (isFlat) door.Rotation = 0;
        char character = FindOrAddLetter(door.ItemId + WriteAttributes(door, FindThing(door.ItemId)));
        Vector2Int step = isFlat ? Vector2Int(1, 0) : Vector2Int(0, 1);
        // Objects are listed in reading order. A door's place in the list is that of its first cell.
        int readingIndex = (row - step.Y) * Size().X + x - step.X;
        if (!character || readingIndex <= _lastReadingIndex) return false;
        for (int i = -1; i <= 1; ++i) {
            Vector2Int cell = Vector2Int(x, row) + step * i;
            if (!Utils::CellUtils::IsInside(cell, Size()) || CharacterAt(cell.X, cell.Y) != ' ') return false;
        }
        for (int i = -1; i <= 1; ++i) CharacterAt(x + step.X * i, row + step.Y * i) = character;
        _lastReadingIndex = readingIndex;
        return true;
    }

    static std::string QuoteIfNeeded(const std::string& text) {
        bool isPlain = std::ranges::all_of(text, [](unsigned char c) { return std::isalnum(c) || c == '-'; });
        return isPlain && !text.empty() ? text : Json(text).ToText();
    }

    void WriteExactPosition(const BasicObjectData& object) {
        auto formatNumber = [](float value) {
            std::string text = Json(value).ToText();
            return text.ends_with(".0") ? text.substr(0, text.size() - 2) : text;
        };
        std::string id =
            object.Id == DefaultObjectId(_level.Id(), object) ? "" : " id=" + QuoteIfNeeded(object.Id);
        _exactPositions += QuoteIfNeeded(object.ItemId) + " " + formatNumber(object.GridPosition.X) + "," +
                           formatNumber(object.GridPosition.Y) +
                           WriteAttributes(object, FindThing(object.ItemId)) + id + "\n";
    }

    // The drawing's last block, with the `TileData::Visual` of each cell. Empty if all have the default.
    std::string Visuals() const {
        std::string text = "\nVisuals\n";
        bool areAllDefault = true;
        for (int row = 0; row < Size().Y; ++row) {
            for (int x = 0; x < Size().X; ++x) {
                std::uint8_t visual = TileAt(x, row).Visual;
                areAllDefault = areAllDefault && visual == DefaultTileVisual(_level.Id(), TileIndex(x, row));
                text += {"0123456789abcdef"[visual >> 4], "0123456789abcdef"[visual & 15]};
            }
            text += "\n";
        }
        return areAllDefault ? "" : text;
    }

    const LevelData& _level;
    std::vector<std::string> _rows;
    std::map<std::string, char> _legend;
    std::string _pieceNames;
    std::string _exactPositions;
    // The first cell of the object drawn last, counted in reading order from the top left.
    int _lastReadingIndex = -1;
};

}  // namespace

std::string WriteLevel(const LevelData& level) {
    std::string text = Writer(level).Write();
    if (ToJson(ReadLevel(text).Level).ToText() != ToJson(level).ToText())
        throw std::runtime_error("a drawing can't express everything in the level " + level.ToString());
    return text;
}

}  // namespace Quarro::Drawings
