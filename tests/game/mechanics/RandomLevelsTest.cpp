/*
 * Builds small levels from random earth, objects and parameters, plays them under random
 * disturbances, and checks that nothing falls out or ends at an impossible position. `RandomLevel`
 * draws everything from one generator, so a seed always gives the same layout. Its constructor
 * fills the scene, `Play` links the objects to the tiles and steps the loop, and `ExpectAllInside`
 * judges the result, so they have to run in that order.
 */
#include "engine/base/Random.h"
#include "engine/data/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Copies.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/MechanicsItem.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"
#include "game/input/InputModel.h"
#include "game/level/bodies/BouncingBody.h"
#include "game/level/hints/HintModel.h"
#include "game/level/hints/TutorialModel.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/conveyors/ConveyorBuilder.h"
#include "game/mechanics/enemies/BotMarkers.h"
#include "game/player/PlayerModel.h"
#include "game/story/messenger/IMessengerTriggerHandler.h"
#include "game/story/triggers/TriggerMechanicsObject.h"
#include "tests/game/mechanics/GardenVisual.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// In cells, with the rock border included. That leaves 14 by 8 cells for earth and objects.
constexpr int Width = 16, Height = 10;

// Lets the container supply a messenger handler without a messenger, by answering for each dialog
// that it opens none.
struct NoLetters : IMessengerTriggerHandler {
    Subject<DialogIdEnum>& ShowDialog() override { return _showDialog; }
    bool OpensMessenger(DialogIdEnum) const override { return false; }
    Subject<DialogIdEnum> _showDialog;
};

// A level surrounded by rock, with earth and objects in random places. The objects have random parameters,
// even ones that nobody would set.
class RandomLevel {
public:
    explicit RandomLevel(std::uint64_t seed) : _random(seed) {
        _services.Bind<MechanicsContextModel>().To(_context);
        _services.Bind<TutorialModel>();
        _services.Bind<HintModel>();
        _services.Bind<NoLetters>().As<IMessengerTriggerHandler>();
        _services.Bind<PlayerModel>().To(_player);
        _services.Bind<ConveyorBuilder>().AtStart();
        _services.Start();
        // The scene already holds `_pelkoStandIn` by now, which a member initialiser added without
        // any services. Objects from templates get them when they are instantiated.
        WireAll(_scene, _services);
        // Goes row by row, because `TileAt` computes the index the same way: cell 37 is at {5, 2},
        // and 2 * 16 + 5 is 37 again.
        for (int cell = 0; cell < Width * Height; ++cell) AddTile({cell % Width, cell / Width});
        // Twelve attempts, not always twelve objects: those whose cells are taken are destroyed
        // again.
        for (int i = 0; i < 12; ++i) AddObject();
    }

    // Ends the scene's objects while the services, the context and the player still exist. `_game`
    // is declared before those and would otherwise take the scene down after them.
    ~RandomLevel() { _game.GetLoop().GetWorld().StartEmptyScene(""); }

    void Play(double seconds) {
        auto getTile = [this](Vector2 cell) -> CTile& { return TileAt(RoundToVector2Int(cell)); };
        // Each phase runs for all objects before the next one begins, so an object never starts
        // while another is still without its tiles.
        for (MechanicsSceneObject* object : _objects) object->ProcessNeighbours(getTile);
        for (MechanicsSceneObject* object : _objects) object->LinkToTiles(getTile);
        for (MechanicsSceneObject* object : _objects) object->StartSimulation();
        for (double time = 0; time < seconds; time += 0.02) {
            // Slightly longer than a fixed step. With exactly 0.02, rounding could cause a frame without a
            // fixed step.
            _game.GetLoop().Step(0.0200001);
            // Happens in about one frame of ten, or 25 times in 5 seconds.
            if (_random.Value() < 0.1f) Disturb();
        }
    }

    // Checks that everything that can fall is still inside the level.
    void ExpectAllInside() const {
        _scene.ForEachBelow<Rigidbody>(false, [this](Rigidbody& body) {
            const Vector2 position = body.Position();
            // Comes before the early return below, so bodies that can't fall must have a finite
            // position too.
            EXPECT_TRUE(std::isfinite(position.X) && std::isfinite(position.Y))
                << body.Object().Parent()->Name() << Contents;
            const BodySettings& settings = body.Settings();
            const bool canFall = settings.BodyType == BodyTypeEnum::Dynamic && settings.GravityScale > 0;
            if (!canFall || !settings.IsSimulated) return;
            // Cells are centred on whole numbers, so the level reaches from -0.5 to 15.5 across
            // and from -0.5 to 9.5 upwards.
            EXPECT_TRUE(Rect(-0.5f, -0.5f, Width, Height).Contains(position))
                << body.Object().Parent()->Name() << " at " << position.X << " " << position.Y << Contents;
        });
    }

    // Goes into the failure messages. It lists what was tried, in order, including objects that
    // were not kept.
    std::string Contents;

private:
    // Each name is also an item in items/mechanics. A seed picks by index, so adding or moving a
    // name changes the levels of existing seeds.
    static constexpr const char* Kinds[] = {
        "Ball",           "Belt",           "Box",        "Breakable",   "Button",
        "Cart",           "Door",           "DropSpike",  "Dynamite",    "DynamiteCart",
        "FadingPlatform", "HalfTile",       "Ice",        "Ledge",       "Lever",
        "OneWay",         "PathEnemy",      "Platform",   "Rhino",       "Spider",
        "Spikes",         "Spitter",        "StoneLedge", "TimedSpikes", "TimedSwitch",
        "Trampoline",     "TrampolineCart", "Turret",     "Walker",      "ButtonHalfTile",
        "HintHold",       "HintTarget",     "HintTimed",  "Letter",      "HintInteraction",
        "Pointer"};

    // Destroys a random tile, sends `_pelkoStandIn` in a random direction, and publishes switch events of a
    // random colour.
    void Disturb() {
        // The upper bound of an integer `Range` is excluded, as the lookups in `Kinds` need. So
        // this hits columns 1 to 14 and rows 1 to 8, never the border.
        TileAt({_random.Range(1, Width - 1), _random.Range(1, Height - 1)}).Destroy.Execute();
        _pelkoStandIn.SetVelocity({_random.Range(-5.0f, 5.0f), _random.Range(-2.0f, 7.0f)});
        const int color = _random.Range(0, 5);
        // `_objects` is never empty: the first object finds no others in its way and is kept.
        _context.Publish<StatelessSwitchEvent>(Ref<MechanicsSceneObject>(*_objects[0]), color);
        _context.Publish<ButtonEvent>(Ref<MechanicsSceneObject>(*_objects[0]), color, _random.Value() < 0.5f);
    }

    // Adds a stand-in for Pelko, in his physics layer. Enemies look for it, and it bounces off them and off
    // trampolines.
    Rigidbody& AddPelkoStandIn() {
        SceneObject& standIn = _scene.AddChild("PelkoStandIn");
        standIn.SetLayer(11);
        standIn.SetPosition({Width / 2, Height / 2});
        auto& body = standIn.Add<Rigidbody>();
        standIn.Add<BoxCollider>().SetSize({0.5f, 0.8f});
        standIn.Add<BouncingBody>();
        standIn.Add<EnemyTarget>();
        return body;
    }

    // Objects may ask for cells far outside, as their random points and areas reach up to 40 cells
    // away. They get the border tile instead of an index out of range.
    CTile& TileAt(Vector2Int cell) {
        const bool isInside = cell.X >= 0 && cell.Y >= 0 && cell.X < Width && cell.Y < Height;
        return isInside ? *_tiles[static_cast<std::size_t>(cell.Y * Width + cell.X)] : CTile::Border();
    }

    void AddTile(Vector2Int cell) {
        const bool isBorder = cell.X == 0 || cell.Y == 0 || cell.X == Width - 1 || cell.Y == Height - 1;
        // Only inner cells draw a number. About 39 of the 112 become earth.
        const TileTypeEnum type = isBorder                  ? TileTypeEnum::DefaultIndestructible
                                  : _random.Value() < 0.35f ? TileTypeEnum::DefaultDiggable
                                                            : TileTypeEnum::Empty;
        SceneObject& object = _scene.AddChild("Tile");
        object.SetLayer(8);
        object.SetPosition({static_cast<float>(cell.X), static_cast<float>(cell.Y)});
        auto& collider = object.Add<BoxCollider>();
        Held<CTile> tile = CTile::GetOrCreate(object);
        tile->AddTo(_disposables);
        tile->State.Set({TileStageEnum::Normal, type, cell});
        // Captures a plain pointer, which stays valid as long as `_tiles` holds the tile.
        auto dig = [tile = tile.Get()] {
            tile->State.Set(tile->State.Value().WithStage(TileStageEnum::Digged));
        };
        tile->Destroy.Subscribe(dig).AddTo(_disposables);
        tile->MakeEmptyCommand.Subscribe(dig).AddTo(_disposables);
        tile->State
            .Subscribe([&collider](const TileState& state) {
                collider.SetEnabled(state.Type != TileTypeEnum::Empty &&
                                    state.Stage != TileStageEnum::Digged);
            })
            .AddTo(_disposables);
        _tiles.push_back(tile);
    }

    void AddObject() {
        const std::string kind = Kinds[_random.Range(0, static_cast<int>(std::size(Kinds)))];
        BasicObjectData data{.GridPosition = {static_cast<float>(_random.Range(1, Width - 1)),
                                              static_cast<float>(_random.Range(1, Height - 1))},
                             .FlipX = _random.Value() < 0.5f,
                             .Rotation = _random.Range(0, 4) * 90};
        // Create the object once to see which parameters it has.
        MechanicsSceneObject& trial = CreateObject(kind, data);
        Contents += " " + kind;
        if (trial.Parameters.All().empty()) return KeepIfCellsAreFree(trial);
        data.Parameters.emplace();
        for (const auto& parameter : trial.Parameters.All()) {
            const std::string text = RandomTextFor(*parameter);
            data.Parameters->Add(parameter->Name, text);
            Contents += " " + parameter->Name + "=" + text;
        }
        // The trial has to live until its parameters have been read, and must be gone before the
        // real object appears in the same place.
        trial.Object().DestroyNow();
        KeepIfCellsAreFree(CreateObject(kind, data));
    }

    // Destroys the object if its cells aren't free: two objects in one cell would push each other through the
    // floor.
    void KeepIfCellsAreFree(MechanicsSceneObject& object) {
        // Triggers aren't solid, so they can share a cell with other objects.
        auto isTrigger = [](const MechanicsSceneObject* each) {
            return dynamic_cast<const TriggerMechanicsObject*>(each) != nullptr;
        };
        for (const ObjectCell& cell : object.Cells().Value()) {
            if (isTrigger(&object)) break;
            const bool isTaken = std::ranges::any_of(_objects, [&](const MechanicsSceneObject* other) {
                return !isTrigger(other) && other->IsInCell(cell.Position());
            });
            // Returns before the object is stored, so `_objects` gets no pointer to it.
            if (isTaken) return object.Object().DestroyNow();
        }
        _objects.push_back(&object);
    }

    MechanicsSceneObject& CreateObject(const std::string& kind, const BasicObjectData& data) {
        auto item = Assets::Current().Load<MechanicsItem>("items/mechanics/" + kind);
        // Finds the world's entry by the item's address, so each kind needs an entry in the Garden
        // world that holds this very item.
        auto visual = GardenVisual(*item);
        auto& object =
            visual->TemplateRef.LoadOrThrow()->Instantiate(_scene, _services).Need<MechanicsSceneObject>();
        object.Configure(item, data, visual);
        return object;
    }

    std::string RandomTextFor(const ObjectParameter& parameter) {
        if (dynamic_cast<const CurveObjectParameter*>(&parameter)) {
            std::vector<Vector2> points;
            // Gives 0 to 4 points with coordinates from -2 to 2 in steps of a half, so empty
            // curves and repeated points can occur.
            for (int i = _random.Range(0, 5); i > 0; --i)
                points.push_back({_random.Range(-4, 5) * 0.5f, _random.Range(-4, 5) * 0.5f});
            return CurveObjectParameter::Serialize(Paths::Curve(std::move(points)));
        }
        // Points and areas may be up to 40 cells away, the size of the largest level. Areas may have negative
        // sizes.
        auto randomCoordinate = [this] { return _random.Range(-40.0f, 40.0f); };
        if (dynamic_cast<const PointObjectParameter*>(&parameter))
            return PointObjectParameter::Serialize({randomCoordinate(), randomCoordinate()});
        if (dynamic_cast<const RectObjectParameter*>(&parameter))
            return RectObjectParameter::Serialize(
                {randomCoordinate(), randomCoordinate(), randomCoordinate(), randomCoordinate()});
        // Curves, points and areas have returned by now, so only the simpler parameters get these.
        // They come in one of five cases, whatever the parameter's type.
        static constexpr const char* OddTexts[] = {"0", "-1", "1e30", "-1e30", "nan", "inf", "", "True", "x"};
        if (_random.Value() < 0.2f) return OddTexts[_random.Range(0, static_cast<int>(std::size(OddTexts)))];
        if (dynamic_cast<const BoolObjectParameter*>(&parameter))
            return _random.Value() < 0.5f ? "True" : "False";
        if (dynamic_cast<const IntObjectParameter*>(&parameter)) return std::to_string(_random.Range(-1, 6));
        return FloatObjectParameter::Serialize(_random.Range(0.0f, 6.0f));
    }

    // The order matters: `_pelkoStandIn` needs `_scene`, which needs `_game`, and `_player` needs
    // `_input`.
    Random _random;
    App _game;
    Container _services;
    MechanicsContextModel _context;
    InputModel _input;
    PlayerModel _player{_input};
    Disposables _disposables;
    SceneObject& _scene = _game.GetLoop().GetWorld().Scene();
    Rigidbody& _pelkoStandIn = AddPelkoStandIn();
    std::vector<Held<CTile>> _tiles;
    std::vector<MechanicsSceneObject*> _objects;
};

}  // namespace

// Plays 20 levels, or as many as the environment variable RANDOM_LEVELS says.
TEST(RandomLevelsTest, NothingBreaksOrGetsLost) {
    Assets content("assets");
    const char* countText = std::getenv("RANDOM_LEVELS");
    const int count = countText ? std::atoi(countText) : 20;
    // Stops after the first seed that fails, and the trace names it.
    for (int seed = 0; seed < count && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        RandomLevel level(static_cast<std::uint64_t>(seed));
        level.Play(5);
        level.ExpectAllInside();
    }
}
