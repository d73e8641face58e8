#include "engine/graphics/Sprite.h"
#include "engine/graphics/Window.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/records/ContentLimits.h"
#include "game/level/play/build/LevelBuilder.h"
#include "tests/game/level/GameOnMap.h"

using namespace Quarro;

namespace {

// Builds the small level "yard", with additional objects.
struct LevelBuilderTest : GameOnMap {
    void Build(const std::vector<BasicObjectData>& records) {
        Ask("level yard");
        RunUntil("hero 4 2 Idle");
        auto level = std::make_shared<LevelData>(*Content.Load<LevelData>("levels/yard"));
        for (const BasicObjectData& record : records) level->Static.Objects.push_back(record);
        Model = &Services().Get<LevelBuilderModel>();
        bool isBuilt = false;
        Model->LevelBuilt.Subscribe([&isBuilt] { isBuilt = true; }).AddTo(Subscriptions);
        Errors.clear();
        Model->LoadLevel.Execute({level});
        for (int i = 0; i < 10; ++i) Game.GetLoop().Step(0.02);
        Subscriptions.Clear();
        ASSERT_TRUE(isBuilt);
    }
    void Add(const BasicObjectData& record) {
        Errors.clear();
        Model->AddObject.Execute(record);
        Game.GetLoop().Step(0.02);
    }
    // Returns the positions of an item's objects, in the order in which they were added.
    std::vector<Vector2> PositionsOf(const std::string& item) {
        std::vector<Vector2> positions;
        for (const Ref<ConfigurableSceneObject>& object : Model->Objects()) {
            if (object && object->Data().ItemId == item) positions.push_back(object->GridPosition.Value());
        }
        return positions;
    }
    // Saves the level, with this many columns and rows added at its lower left corner.
    std::shared_ptr<const LevelData> Dump(Vector2Int addedCells) {
        std::shared_ptr<const LevelData> level;
        const Subscription subscription =
            Model->Dump.Execute({Services().Get<LevelBuilder>().Size(), addedCells, {}})
                .Subscribe([&level](const std::shared_ptr<const LevelData>& dump) { level = dump; });
        return level;
    }
    TileTypeEnum TypeAt(Vector2Int cell) { return Model->GridState.Find(cell)->Type; }
    CTile& TileAt(Vector2 cell) { return Services().Get<LevelBuilder>().GetTile(cell); }

    LevelBuilderModel* Model = nullptr;
    Disposables Subscriptions;
};

// The window that `DrawnLevelTest` needs to render art. It must be created before the game, so it is in the
// first base class.
struct OffscreenWindow {
    Window Screen{Window::Kind::Offscreen, {.Size = {320, 180}}};
};
struct DrawnLevelTest : OffscreenWindow, LevelBuilderTest {
    void Show(const char* level) {
        Model->LoadLevel.Execute({Content.Load<LevelData>(level)});
        for (int i = 0; i < 15; ++i) Game.GetLoop().Step(0.02);
    }
};

using Positions = std::vector<Vector2>;

}  // namespace

TEST_F(LevelBuilderTest, PlacingADuplicateReplacesTheOldObject) {
    const BasicObjectData lamp{.ItemId = "lamp", .GridPosition = {6, 2}};
    // Duplicates in a level's own data stay.
    Build({lamp, lamp});
    EXPECT_EQ(PositionsOf("lamp"), Positions({{6, 2}, {6, 2}}));
    EXPECT_EQ(Errors, "");

    Add({.ItemId = "lamp", .GridPosition = {6, 2}, .Scale = 2});
    Add({.ItemId = "lamp", .GridPosition = {7, 2}});
    EXPECT_EQ(PositionsOf("lamp").size(), 4u);
    EXPECT_EQ(Errors, "");

    Add({.ItemId = "lamp", .GridPosition = {7, 2}});
    EXPECT_EQ(PositionsOf("lamp"), Positions({{6, 2}, {6, 2}, {6, 2}, {7, 2}}));
    EXPECT_EQ(Errors, "Duplicate destroyed: lamp (by position and type)\n");

    // There is only one start, wherever it is.
    Add({.ItemId = "start", .GridPosition = {9, 2}});
    EXPECT_EQ(PositionsOf("start"), Positions({{9, 2}}));
    EXPECT_EQ(Errors, "Duplicate destroyed: start (by position and type)\n");
}

TEST_F(LevelBuilderTest, CellsBelongToTheObjectPlacedLast) {
    // Two objects share a cell of earth, and a third one is outside the level.
    Build({{.ItemId = "breakable", .GridPosition = {5, 1}},
           {.ItemId = "ice", .GridPosition = {5, 1}},
           {.ItemId = "ice", .GridPosition = {-1, 1}}});
    EXPECT_EQ(Errors, "Duplicate destroyed: breakable (by tile overrides)\n");
    EXPECT_EQ(PositionsOf("breakable"), Positions());
    EXPECT_EQ(PositionsOf("ice"), Positions({{5, 1}, {-1, 1}}));
    EXPECT_EQ(TypeAt({5, 1}), TileTypeEnum::UnmaskedIndestructible);
    EXPECT_EQ(TypeAt({-1, 1}), TileTypeEnum::DefaultIndestructible);
    EXPECT_EQ(&TileAt({-1, 1}), &CTile::Border());

    Add({.ItemId = "breakable", .GridPosition = {5, 1}});
    EXPECT_EQ(PositionsOf("ice"), Positions({{-1, 1}}));
    EXPECT_EQ(TypeAt({5, 1}), TileTypeEnum::CustomDestructible);
    EXPECT_EQ(TileAt({5, 1}).State.Value().Type, TileTypeEnum::CustomDestructible);

    // Without its last object, the cell is earth again, already dug out.
    const auto breakable = *std::ranges::find_if(
        Model->Objects(), [](const auto& object) { return object && object->Data().ItemId == "breakable"; });
    Model->DestroyObject.Execute(breakable);
    Game.GetLoop().Step(0.02);
    EXPECT_EQ(TypeAt({5, 1}), TileTypeEnum::DefaultDiggable);
    EXPECT_EQ(Model->GridState.Find({5, 1})->Stage, TileStageEnum::Digged);
}

TEST_F(LevelBuilderTest, ObjectsKeepTheirFlipRotationAndScale) {
    Build({{.ItemId = "skull", .GridPosition = {6, 2}, .FlipX = true, .Rotation = 90, .Scale = 0.5f}});
    const auto skull = *std::ranges::find_if(
        Model->Objects(), [](const auto& object) { return object && object->Data().ItemId == "skull"; });
    EXPECT_EQ(skull->Object().LocalScale(), Vector2(-0.5f, 0.5f));
    EXPECT_EQ(skull->Object().LocalRotation(), 90);
}

// A level file may contain mistakes, such as a trigger that reaches 4000 cells. The level can still be
// opened, and saving it loses nothing.
TEST_F(LevelBuilderTest, ObjectsThatCantBeCreatedAreStillSaved) {
    BasicObjectData letter{.ItemId = "letter", .GridPosition = {6, 2}};
    letter.Parameters.emplace().Add("Trigger", R"({"Item1":{"x":0,"y":0},"Item2":{"x":4000,"y":1}})");
    Build({letter,
           {.ItemId = "lamp", .GridPosition = {7, 2}},
           {.ItemId = "bell", .GridPosition = {3, -1.25f}},
           {.Id = "1", .ItemId = "drum", .SkinId = 2, .GridPosition = {8, 3}}});
    EXPECT_EQ(PositionsOf("letter"), Positions());
    EXPECT_EQ(PositionsOf("lamp"), Positions({{7, 2}}));
    EXPECT_TRUE(Errors.starts_with("letter: \"Trigger\" reaches further than any level\n")) << Errors;
    // An unknown object moves with all others when columns are added on the left.
    const std::shared_ptr<const LevelData> grownLevel = Dump({2, 0});
    const auto drum = std::ranges::find(grownLevel->Static.Objects, "drum", &BasicObjectData::ItemId);
    ASSERT_NE(drum, grownLevel->Static.Objects.end());
    EXPECT_EQ(drum->GridPosition, Vector2(10, 3));
    EXPECT_EQ(drum->SkinId, 2);
    // Objects beyond the border are kept too.
    EXPECT_NE(std::ranges::find(grownLevel->Static.Objects, "bell", &BasicObjectData::ItemId),
              grownLevel->Static.Objects.end());
    const auto savedLetter =
        std::ranges::find(grownLevel->Static.Objects, "letter", &BasicObjectData::ItemId);
    EXPECT_EQ(savedLetter->Parameters, letter.Parameters);
    // In row 1, the two new columns are empty, and the old ones follow.
    const int width = grownLevel->Size().X;
    EXPECT_EQ(grownLevel->Static.Tiles[width + 2].Type, TypeAt({0, 1}));
    EXPECT_EQ(grownLevel->Static.Tiles[width + 1].Type, TileTypeEnum::Empty);

    Build(std::vector<BasicObjectData>(ContentLimits::MaxLevelObjects + 500,
                                       {.ItemId = "lamp", .GridPosition = {7, 2}}));
    EXPECT_EQ(Model->Objects().Count(), ContentLimits::MaxLevelObjects);
    EXPECT_EQ(Errors, "The level has more things than there is room for\n");
    EXPECT_GT(Dump({})->Static.Objects.size(), ContentLimits::MaxLevelObjects + 500u);
}

// The tutorial's levels follow each other within one scene, so no change of scenes releases their art.
TEST_F(DrawnLevelTest, ArtFitsTheAtlasAndIsReleasedWithItsLevel) {
    Build({});
    Show("levels/01-good-morning");
    const std::weak_ptr<Sprite> sky = Content.Load<Sprite>("art/garden/back/MeadowSky");
    auto textureWidthOf = [&](const char* address) {
        // Larger than any picture, so that `FindOrRequestImage` returns the largest image.
        constexpr float Huge = 1e6f;
        const Sprite::Image* image = Content.Load<Sprite>(address)->FindOrRequestImage(Huge, Huge);
        return image ? image->Texture->Width() : 0;
    };
    EXPECT_GT(textureWidthOf("art/garden/back/MeadowSky"), 0);
    // The earth beside the level covers a large area. Its picture is stretched rather than rendered that
    // large, so it still fits on a page of the atlas.
    EXPECT_EQ(textureWidthOf("art/garden/ground/JointSoil"), Atlas::PageSize);

    Show("levels/04-sour-company");
    EXPECT_TRUE(sky.expired());
}
