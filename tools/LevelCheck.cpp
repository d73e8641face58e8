#include "tools/LevelCheck.h"

#include "game/app/tools/CellUtils.h"
#include "game/content/drawings/DrawingThings.h"
#include "game/content/items/WorldItem.h"
#include "game/content/objects/Curve.h"
#include "game/content/objects/ParameterFormat.h"

#include <algorithm>
#include <array>
#include <set>

using namespace Quarro;

namespace {

// How far a very good player can jump, in cells. For each row that Pelko falls, he can go one cell further
// sideways, up to `WidestFlight`.
constexpr int JumpHeight = 1;
constexpr int JumpWidth = 4;
constexpr int WidestFlight = 9;

class Level {
public:
    explicit Level(const Drawings::LevelDrawing& drawing) : _level(drawing.Level) {
        for (const BasicObjectData& object : _level.Static.Objects) {
            for (Vector2Int cell : CellsOf(object)) _occupiedCells.insert({cell.X, cell.Y});
            // Objects that Pelko can climb or bounce on let him get higher in the whole level, as the check
            // doesn't work out where they can be moved to.
            if (IsOneOf(object, {"box", "ball", "dynamite", "cart", "dynamite-cart", "log"}))
                _extraJumpHeight = std::max(_extraJumpHeight, 1);
            if (object.ItemId == "path-enemy") _extraJumpHeight = std::max(_extraJumpHeight, 2);
            if (object.ItemId.starts_with("trampoline")) _extraJumpHeight = std::max(_extraJumpHeight, 3);
            if (IsOneOf(object, {"lever", "button", "half-button", "timed-switch"}))
                _switchColors.insert(ColorOf(object));
        }
        for (const BasicObjectData& object : _level.Static.Objects) {
            if (object.ItemId != "door" || _switchColors.contains(ColorOf(object))) continue;
            for (Vector2Int cell : CellsOf(object)) _sealedDoorCells.insert({cell.X, cell.Y});
        }
    }

    // Returns all cells that an object occupies, including those on its path.
    static std::vector<Vector2Int> CellsOf(const BasicObjectData& object) {
        Vector2Int cell = RoundToVector2Int(object.GridPosition);
        if (object.ItemId == "door") {
            Vector2Int step = object.Rotation % 180 == 0 ? Vector2Int(0, 1) : Vector2Int(1, 0);
            return {cell - step, cell, cell + step};
        }
        const std::string* path = object.FindParameter("Path");
        if (!path) return {cell};
        std::vector<Vector2Int> cells;
        auto curve = ParameterFormat::Parse<Paths::Curve>(*path).value_or(Paths::Curve());
        // A platform covers two cells, and its position is where they meet.
        float half = object.ItemId == "platform" ? 0.5f : 0;
        for (float distance = 0; distance <= curve.Length(); distance += 0.5f) {
            Vector2 position = object.GridPosition + curve.GetPositionAt(distance);
            for (float offsetX : {-half, half})
                cells.push_back(RoundToVector2Int(position + Vector2(offsetX, 0)));
        }
        return cells;
    }

    bool IsRock(Vector2Int cell) const { return !IsInside(cell) || Frame(TileAt(cell)); }
    bool CanStandOn(Vector2Int cell) const {
        return !IsInside(cell) || TileAt(cell) != TileTypeEnum::Empty ||
               _occupiedCells.contains({cell.X, cell.Y});
    }

    // Returns the cells that Pelko can reach, by a flood fill through everything but rock and doors
    // without a switch.
    std::set<std::pair<int, int>> ReachableCells(Vector2Int start) const {
        // A cell that Pelko gets to, and how many rows up and cells sideways he can still go before he lands.
        struct Flight {
            Vector2Int Cell;
            int RemainingHeight;
            int RemainingWidth;
            auto Key() const { return std::array{Cell.X, Cell.Y, RemainingHeight, RemainingWidth}; }
        };
        std::set<std::pair<int, int>> reachableCells;
        std::set<std::array<int, 4>> seenFlights;
        std::vector<Flight> open{{start, 0, 0}};
        while (!open.empty()) {
            Flight flight = open.back();
            open.pop_back();
            Vector2Int cell = flight.Cell;
            if (IsRock(cell) || _sealedDoorCells.contains({cell.X, cell.Y})) continue;
            if (CanStandOn(cell - Vector2Int(0, 1)))
                flight = {cell, JumpHeight + _extraJumpHeight, std::max(flight.RemainingWidth, JumpWidth)};
            if (!seenFlights.insert(flight.Key()).second) continue;
            reachableCells.insert({cell.X, cell.Y});
            open.push_back({cell - Vector2Int(0, 1), 0, std::min(flight.RemainingWidth + 1, WidestFlight)});
            if (flight.RemainingHeight > 0)
                open.push_back({cell + Vector2Int(0, 1), flight.RemainingHeight - 1, flight.RemainingWidth});
            if (flight.RemainingWidth == 0) continue;
            for (int directionX : {-1, 1})
                open.push_back(
                    {cell + Vector2Int(directionX, 0), flight.RemainingHeight, flight.RemainingWidth - 1});
        }
        return reachableCells;
    }

private:
    static bool IsOneOf(const BasicObjectData& object, std::initializer_list<std::string_view> items) {
        return std::ranges::find(items, object.ItemId) != items.end();
    }
    static std::string ColorOf(const BasicObjectData& object) {
        const std::string* color = object.FindParameter("Index");
        return color ? *color : "";
    }
    bool IsInside(Vector2Int cell) const { return Utils::CellUtils::IsInside(cell, _level.Size()); }
    TileTypeEnum TileAt(Vector2Int cell) const {
        return _level.Static.Tiles[static_cast<std::size_t>(cell.Y * _level.Size().X + cell.X)].Type;
    }

    const LevelData& _level;
    std::set<std::pair<int, int>> _occupiedCells;
    std::set<std::string> _switchColors;
    // The cells of doors that no switch opens.
    std::set<std::pair<int, int>> _sealedDoorCells;
    int _extraJumpHeight = 0;
};

// Whether Pelko must be able to reach the object: the exit, gold or another collectable.
bool IsGoal(const BasicObjectData& object, const LevelData& level) {
    if (object.ItemId == "exit" || object.ItemId.starts_with("gold")) return true;
    return level.World() && level.World()->GetCollectablesDatabase().GetItem(object.ItemId);
}

}  // namespace

std::vector<std::string> FaultsOf(const Drawings::LevelDrawing& drawing) {
    const std::vector<BasicObjectData>& objects = drawing.Level.Static.Objects;
    Level level(drawing);
    auto start = std::ranges::find(objects, "start", &BasicObjectData::ItemId);
    Vector2Int startCell = RoundToVector2Int(start->GridPosition);
    std::set<std::pair<int, int>> reachableCells = level.ReachableCells(startCell);
    std::vector<std::string> faults;
    for (std::size_t i = 0; i < objects.size(); ++i) {
        const BasicObjectData& object = objects[i];
        auto addFault = [&](const std::string& what) {
            faults.push_back(drawing.ObjectTextPositions[i].ToString() + ": " + object.ItemId + " " + what);
        };
        Vector2Int cell = RoundToVector2Int(object.GridPosition);
        bool isGoal = IsGoal(object, drawing.Level);
        bool mustAvoidRock = isGoal || object.ItemId == "start" || Drawings::FindThing(object.ItemId);
        if (mustAvoidRock && std::ranges::any_of(Level::CellsOf(object), [&](Vector2Int occupiedCell) {
                return level.IsRock(occupiedCell);
            }))
            addFault(object.FindParameter("Path") ? "runs into rock" : "is inside rock");
        else if (isGoal && !reachableCells.contains({cell.X, cell.Y}))
            addFault("can't be reached, even with all earth dug away");
        if (&object == &*start && !level.CanStandOn(startCell - Vector2Int(0, 1)))
            addFault("is in the air: Pelko falls");
    }
    return faults;
}
