#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "game/app/App.h"
#include "game/content/items/DirectionEnum.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/overlays/CurvePointGizmo.h"
#include "game/editors/overlays/OverlayParameterEditor.h"
#include "game/level/cameras/CamerasModel.h"
#include "game/ui/events/UiEventsModel.h"
#include "tests/game/ui/SilentAudio.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

class Crate : public ComponentOf<Crate, ConfigurableSceneObjectOf<PlaceableItem>> {};

struct OverlayEditorsTest : testing::Test {
    Assets Content{"assets"};
    App Root{Workers::Mode::Repeatable};
    SilentAudio Audio;
    Container Wiring;
    CamerasModel Cameras;
    Property<bool> IsSelected{true};
    Crate& Target = Root.GetLoop().GetWorld().Scene().AddChild("Crate").Add<Crate>();

    OverlayEditorsTest() {
        Wiring.Bind<SilentAudio>().To(Audio).As<IAudio>();
        Wiring.Bind<UiEventsModel>();
        auto item = std::make_shared<PlaceableItem>();
        Target.Configure(item, {.GridPosition = {10, 10}}, item);
    }
    SceneObject& Edit(const char* pattern, ObjectParameter& parameter) {
        auto shape = Content.Load<Template>(std::string("editors/overlays/") + pattern);
        SceneObject& editor = shape->Instantiate(Root.GetLoop().GetWorld().Scene(), Wiring);
        editor.Need<OverlayParameterEditor>().Configure(parameter, Target, Cameras, IsSelected);
        return editor;
    }
    // Those that can be seen, as they were made.
    static std::vector<PointGizmo*> Handles(SceneObject& editor) {
        std::vector<PointGizmo*> handles;
        editor.ForEach<PointGizmo>(false, [&](PointGizmo& handle) { handles.push_back(&handle); });
        return handles;
    }
    // Draws the handle that stands at a place of the world.
    static void Draw(SceneObject& editor, Vector2 from, Vector2 to) {
        for (PointGizmo* handle : Handles(editor)) {
            if (handle->WorldPosition() == from) return handle->GizmoDragged.Next(to);
        }
        ADD_FAILURE() << "no handle at " << from.X << ", " << from.Y;
    }
};

ObjectParameterConstraints Constraints(std::initializer_list<std::pair<const char*, float>> values) {
    ObjectParameterConstraints constraints;
    for (const auto& [name, value] : values) constraints.Add(name, value);
    return constraints;
}

}  // namespace

TEST_F(OverlayEditorsTest, AnAreaGrowsInStepsOnTheSidesThatAreFree) {
    RectObjectParameter area("Area", RectObjectParameter::Serialize({0, 0, 3, 3}),
                             Constraints({{"step", 1}, {"min", 3}}));
    SceneObject& editor = Edit("Area", area);
    // Four edges, four corners, and the middle.
    EXPECT_EQ(Handles(editor).size(), 9u);
    Draw(editor, {13, 11.5f}, {13.4f, 20});
    EXPECT_EQ(area.RectValue.Value(), Rect(0, 0, 3, 3));
    Draw(editor, {13, 11.5f}, {14.5f, 20});
    EXPECT_EQ(area.RectValue.Value(), Rect(0, 0, 5, 3));
    Draw(editor, {12.5f, 10}, {12.5f, 9});
    EXPECT_EQ(area.RectValue.Value(), Rect(0, -1, 5, 4));
    Draw(editor, {10, 13}, {8, 14});
    EXPECT_EQ(area.RectValue.Value(), Rect(-2, -1, 7, 5));
    // Too small: it stays as it was.
    Draw(editor, {8, 11.5f}, {13, 11.5f});
    EXPECT_EQ(area.RectValue.Value(), Rect(-2, -1, 7, 5));
    Draw(editor, {11.5f, 11.5f}, {12.5f, 11.5f});
    EXPECT_EQ(area.RectValue.Value(), Rect(-1, -1, 7, 5));
    // It goes with its object.
    Target.GridPosition.Set({0, 0});
    Draw(editor, {6, 1.5f}, {7, 1.5f});
    EXPECT_EQ(area.RectValue.Value(), Rect(-1, -1, 8, 5));
    IsSelected.Set(false);
    EXPECT_TRUE(Handles(editor).empty());

    IsSelected.Set(true);
    auto upperLeft = static_cast<float>(DirectionEnum::Left | DirectionEnum::Up);
    RectObjectParameter locked("Area", RectObjectParameter::Serialize({0, 0, 3, 3}),
                               Constraints({{"dirlock", upperLeft}}));
    // Right, below, and the corner between them.
    EXPECT_EQ(Handles(Edit("Area", locked)).size(), 3u);
}

TEST_F(OverlayEditorsTest, AWayGrowsAtItsEndsAndKeepsAllItsPoints) {
    Paths::Curve straight(std::vector<Vector2>{{0, 0}, {1.4f, 0}});
    CurveObjectParameter way("Way", CurveObjectParameter::Serialize(straight), Constraints({}));
    SceneObject& editor = Edit("Way", way);
    auto points = [&] { return way.CurveValue.Value().GetPoints(); };
    // Put on the grid at once.
    EXPECT_EQ(points(), (std::vector<Vector2>{{0, 0}, {1, 0}}));
    auto gizmo = [&](std::size_t i) { return static_cast<CurvePointGizmo*>(Handles(editor)[i]); };
    gizmo(0)->AddCommand.Execute();
    gizmo(2)->AddCommand.Execute();
    EXPECT_EQ(points(), (std::vector<Vector2>{{-1, 0}, {0, 0}, {1, 0}, {2, 0}}));
    EXPECT_FALSE(gizmo(1)->AddCommand.Execute());
    Draw(editor, {12, 10}, {12.5f, 13.5f});
    EXPECT_EQ(points().back(), Vector2(2, 4));
    gizmo(0)->RemoveCommand.Execute();
    EXPECT_EQ(points().size(), 3u);

    // Longer than the editor would make it: nothing is cut off.
    CurveObjectParameter tour("Tour", CurveObjectParameter::Serialize(Paths::Curve(25)), Constraints({}));
    SceneObject& longEditor = Edit("Way", tour);
    Draw(longEditor, {10, 10}, {10, 9});
    EXPECT_EQ(tour.CurveValue.Value().GetPoints().size(), 25u);
    EXPECT_FALSE(static_cast<CurvePointGizmo*>(Handles(longEditor)[0])->AddCommand.Execute());
}

TEST_F(OverlayEditorsTest, APointIsCountedFromItsObject) {
    PointObjectParameter point("Target", PointObjectParameter::Serialize({1, 1}),
                               Constraints({{"step", 0.5f}}));
    SceneObject& editor = Edit("Point", point);
    Draw(editor, {11, 11}, {10.74f, 10.26f});
    EXPECT_EQ(point.PointValue.Value(), Vector2(0.5f, 0.5f));
    Target.GridPosition.Set({4, 4});
    EXPECT_EQ(Handles(editor).at(0)->WorldPosition(), Vector2(4.5f, 4.5f));
    IsSelected.Set(false);
    EXPECT_FALSE(Handles(editor).at(0)->IsEnabled());
}
