#pragma once

#include "engine/base/Log.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/audio/AudioContextModel.h"
#include "game/content/tiles/CTile.h"
#include "game/input/InputModel.h"
#include "game/input/InputSource.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/BoostContextModel.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/fog/IFogManager.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/player/Player.h"

#include <map>

namespace Quarro {

inline constexpr auto Left = DirectionEnum::Left, Right = DirectionEnum::Right, Down = DirectionEnum::Down,
                      Up = DirectionEnum::Up, Nowhere = DirectionEnum::None;

struct FakeFog final : IFogManager {
    Subscription Register(const LightSpotSource& light) override {
        Light = &light;
        return {};
    }
    Stream<std::vector<const LightSpotSource*>> LightsUpdated() const override { return {}; }

    const LightSpotSource* Light = nullptr;
};

// Pelko alone on simple tiles, drawn as text from the top row down: '#' is stone, '=' earth, '~' ice, '-' a
// floor on which he can't dig sideways, and 'P' his start. The lower left cell is (0, 0).
class Yard {
public:
    explicit Yard(const std::vector<std::string>& rows) {
        _listener = Log::Listen([this](const LogLine& line) {
            if (line.Level >= LogLevel::Error) Errors += line.Text + "\n";
        });
        Vector2 start;
        for (std::size_t row = 0; row < rows.size(); ++row) {
            for (std::size_t x = 0; x < rows[row].size(); ++x) {
                Vector2Int cell(static_cast<int>(x), static_cast<int>(rows.size() - 1 - row));
                char kind = rows[row][x];
                if (kind == 'P') start = Vector2(static_cast<float>(cell.X), static_cast<float>(cell.Y));
                if (kind != ' ' && kind != 'P') AddTile(cell, kind);
            }
        }
        _services.Bind<InputModel>().To(Input);
        _services.Bind<PlayerModel>().To(Model);
        _services.Bind<CharacterPhysicsSettings>().From(
            [this](Container&) -> const CharacterPhysicsSettings& { return *Settings; });
        _services.Bind<CWorldTouch>().To(*_touch);
        _services.Bind<AudioContextModel>().To(_audio);
        _services.Bind<BoostContextModel>();
        _services.Bind<IFogManager>().To(Fog);
        Input.BindSource(Buttons).AddTo(_disposables);
        Pelko = _content.Load<Template>("player/Player")
                    ->Instantiate(GetWorld().Scene(), _services)
                    .Get<Player>();
        Respawn(start);
    }
    ~Yard() {
        // Destroy Pelko first, because he uses the other members until then.
        Pelko->Object().DestroyNow();
        Log::StopListening(_listener);
    }

    // Respawns Pelko at this position and waits 0.3 seconds. If the ground is close, he then stands still.
    void Respawn(Vector2 position) {
        Buttons.Direction.Set(DirectionEnum::None);
        Model.Respawn.Execute({.Position = position});
        Run(0.3);
    }
    void Run(double seconds) {
        for (int step = 0; step < std::lround(seconds / Loop::FixedStepSeconds); ++step)
            Game.GetLoop().Step(Loop::FixedStepSeconds);
    }
    // Presses a direction for this many seconds, and leaves it pressed. `Nowhere` lets go.
    void Hold(DirectionEnum direction, double seconds = 0) {
        Buttons.Direction.Set(direction);
        Run(seconds);
    }
    void PressJump() { Buttons.Command.Set(MakeHeld<JumpInputCommand>()); }
    void PressAction() { Buttons.Command.Set(MakeHeld<ActionInputCommand>()); }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    // Pelko's position, in cells. Cells are centred on whole coordinates. On flat ground, he is 0.08 below
    // the centre of his cell.
    Vector2 Position() { return Pelko->Object().Position().XY(); }
    Vector2Int Cell() {
        return {static_cast<int>(std::lround(Position().X)), static_cast<int>(std::lround(Position().Y))};
    }
    PlayerStateEnum State() const { return Model.State.Value(); }
    ICharacterContext& Character() { return *Model.CharacterContext.Value(); }
    bool HasTile(Vector2Int cell) { return Tiles.at(cell)->State.Value().Stage < TileStageEnum::Digged; }

    void AddTile(Vector2Int cell, char kind) {
        SceneObject& object = GetWorld().Scene().AddChild("Tile");
        object.SetPosition({static_cast<float>(cell.X), static_cast<float>(cell.Y)});
        object.SetLayer(LayerNames::Find("World"));
        auto& collider = object.Add<BoxCollider>();
        auto platform = CPlatform::GetOrCreate(object);
        platform->AddTo(_disposables);
        platform->Configure(
            (kind == '-' ? PlatformOptionsEnum::DynamicGroundFeatureSet
                         : PlatformOptionsEnum::StaticGroundFeatureSet) |
                (kind == '~' ? PlatformOptionsEnum::SlipperyFloor : PlatformOptionsEnum::None),
            nullptr);
        auto tile = CTile::GetOrCreate(object);
        tile->AddTo(_disposables);
        tile->Collider = collider;
        TileTypeEnum type = kind == '=' ? TileTypeEnum::DefaultDiggable : TileTypeEnum::DefaultIndestructible;
        tile->State.Set({TileStageEnum::Normal, type, cell});
        // As in the game, the tile disappears a little before Pelko has dug through it.
        tile->Dig
            .Subscribe([this, tile = tile.Get(), &collider](const DigParameters& dig) {
                tile->CanCancelDig.Set(true);
                _digTimers[tile->Cell()] =
                    Timer(dig.Delay + 0.75 * dig.Duration).Subscribe([tile, &collider] {
                        tile->CanCancelDig.Set(false);
                        tile->State.Set(tile->State.Value().WithStage(TileStageEnum::Digged));
                        collider.SetEnabled(false);
                    });
            })
            .AddTo(_disposables);
        tile->CancelDig
            .Subscribe([this, tile = tile.Get()] {
                tile->CanCancelDig.Set(false);
                _digTimers.erase(tile->Cell());
            })
            .AddTo(_disposables);
        Tiles[cell] = tile;
    }

private:
    struct CellOrder {
        bool operator()(Vector2Int a, Vector2Int b) const { return a.X != b.X ? a.X < b.X : a.Y < b.Y; }
    };
    Assets _content{"assets"};
    int _listener = 0;
    std::map<Vector2Int, Subscription, CellOrder> _digTimers;

public:
    std::string Errors;
    App Game{Workers::Mode::Repeatable};
    InputModel Input;
    InputSource Buttons;
    FakeFog Fog;
    PlayerModel Model{Input};
    std::shared_ptr<const CharacterPhysicsSettings> Settings =
        _content.Load<CharacterPhysicsSettings>("player/settings/Physics");
    std::map<Vector2Int, Held<CTile>, CellOrder> Tiles;
    Player* Pelko = nullptr;

private:
    Held<CWorldTouch> _touch = MakeHeld<CWorldTouch>();
    AudioContextModel _audio;
    Container _services;
    Disposables _disposables;
};

}  // namespace Quarro
