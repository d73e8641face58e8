/*
 * Runs the overlay editors on a window instantiated from the template "editors/overlays/Window",
 * with the models that it needs bound in a container. A test adds parameters to an object, selects
 * the object through the editor model, and then finds the handles that the window created for it.
 * It sends drag targets to a handle or executes its commands, and reads the result back from the
 * parameter. Handles of points are in the layer "Front", those of areas and curves in "Middle".
 * Rejected input shows up as log text, which the fixture collects.
 */
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/editors/objects/ObjectEditorModel.h"
#include "game/editors/overlays/CurvePointGizmo.h"
#include "game/editors/overlays/OverlayEditorsWindow.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/events/UiEventsModel.h"
#include "tests/game/ui/SilentAudio.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class TestObject : public ComponentOf<TestObject, ConfigurableSceneObjectOf<PlaceableItem>> {};

class TestEditorModel : public ObjectEditorModel {
public:
    explicit TestEditorModel(const ObservableList<Ref<TestObject>>& objects)
        : ObjectEditorModel(ObjectGridTypeEnum::Square) {
        // The list is followed, not just read once. The first test adds an object to it after this
        // constructor has run, and its handle appears, and goes again when the object is removed.
        SyncOtherObjectsWith(objects);
    }
};

// The order of the members matters, because they are constructed from top to bottom. `Scene` needs
// `Game`, `Model` needs `OtherObjects`, and the listener appends to `Errors`.
struct OverlayEditorsWindowTest : testing::Test {
    Assets Content{"assets"};
    Corvane::SDK::Localization::TranslationManager Texts;
    App Game{Workers::Mode::Repeatable};
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    SilentAudio Audio;
    CamerasModel Cameras;
    ObservableList<Ref<TestObject>> OtherObjects;
    TestEditorModel Model{OtherObjects};
    Container Services;
    std::string Errors;
    // Each logged line ends with a line break here, so an empty `Errors` means that the listener
    // received nothing, not even an empty line.
    int ListenerId = Log::Listen([this](const LogLine& line) { Errors += line.Text + "\n"; });
    SceneObject* Window = nullptr;

    // All bindings must be in place before the template is instantiated, since the window gets its
    // services from the container at that point. One frame then runs before the body of the test.
    OverlayEditorsWindowTest() {
        Services.Bind<SilentAudio>().To(Audio).As<IAudio>();
        Services.Bind<UiEventsModel>();
        Services.Bind<CamerasModel>().To(Cameras);
        Services.Bind<TestEditorModel>().To(Model).As<ObjectEditorModel>();
        Window = &Content.Load<Template>("editors/overlays/Window")->Instantiate(Scene, Services);
        Game.GetLoop().Step(0.02);
    }
    // The listener captures `this`, so it must not outlive the fixture. This body runs before the
    // members are destroyed, so `Errors` still exists until the listener is gone.
    ~OverlayEditorsWindowTest() override { Log::StopListening(ListenerId); }

    TestObject& MakeObject() {
        // One item is shared by the objects of all tests. It is created at the first call and
        // lives until the program ends.
        static const auto Item = std::make_shared<PlaceableItem>();
        TestObject& object = Scene.AddChild("Thing").Add<TestObject>();
        object.Configure(Item, {}, Item);
        return object;
    }
    // `Kind` must be named by the caller, while `T` is deduced from the value. `editor` is
    // independent of `Kind`, so a test can deliberately combine two that don't fit. The tests add
    // parameters before they select the object.
    template <class Kind, class T>
    static Kind& Add(TestObject& object, ParameterEditorTypeEnum editor, const T& value,
                     const std::vector<std::pair<const char*, float>>& constraintValues = {}) {
        ObjectParameterConstraints constraints;
        constraints.EditorType = editor;
        for (const auto& [name, constraintValue] : constraintValues) constraints.Add(name, constraintValue);
        // The object takes ownership of the parameter. The returned reference is only valid as
        // long as the object keeps it.
        return object.Parameters.Add(std::make_unique<Kind>("It", Kind::Serialize(value), constraints));
    }
    // Selecting an object is enough to create its handles, but they only react to the user once
    // the mode is `Editors`. So both are set here.
    void Edit(TestObject& object) {
        Model.CurrentObject.Set(object);
        Model.EditMode.Set(EditModeEnum::Editors);
    }
    // Turns `canvas` into a canvas with one button.
    static Button& AddButton(SceneObject& canvas, Vector2 position, Vector2 size) {
        // The canvas is on the passed object and the button on a child, so the button's
        // `GetCanvas()` leads back to this canvas, which a test can disable to close the window.
        canvas.Add<Canvas>();
        SceneObject& object = canvas.AddChild("Button");
        object.Add<UiRect>().SetSizeDelta(size);
        object.Need<UiRect>().SetAnchoredPosition(position);
        return object.Add<Button>();
    }
    // Returns all handles in the window's child `layer`, in the order in which they were created.
    std::vector<PointGizmo*> Handles(const char* layer) const {
        // This is a snapshot. Selecting another object or adding and removing points changes the
        // handles, so call this again after such a change instead of relying on old indices.
        std::vector<PointGizmo*> found;
        Window->Find(layer)->ForEachBelow<PointGizmo>(false,
                                                      [&](PointGizmo& gizmo) { found.push_back(&gizmo); });
        return found;
    }
};

}  // namespace

TEST_F(OverlayEditorsWindowTest, OnlyTheEditedObjectCanBeChangedAndOnlyInEditorsMode) {
    using enum ParameterEditorTypeEnum;
    TestObject &placedObject = MakeObject(), &editedObject = MakeObject();
    Add<PointObjectParameter>(placedObject, Point, Vector2(1, 0));
    auto& point = Add<PointObjectParameter>(editedObject, Point, Vector2(1, 0));
    OtherObjects.Add(placedObject);
    Model.CurrentObject.Set(editedObject);
    // There is one handle for each object. The one of `placedObject` comes first, because that
    // object was added before the other was selected.
    ASSERT_EQ(Handles("Front").size(), 2u);
    EXPECT_FALSE(Handles("Front")[1]->IsInteractable());
    Model.EditMode.Set(EditModeEnum::Editors);
    EXPECT_FALSE(Handles("Front")[0]->IsInteractable());
    EXPECT_TRUE(Handles("Front")[1]->IsInteractable());

    // A point snaps to the nearest whole number. Halfway between two, it snaps to the even number.
    Handles("Front")[1]->GizmoDragged.Next({2.5f, -1.5f});
    // 2.5 lies between 2 and 3 and becomes 2, while -1.5 lies between -2 and -1 and becomes -2.
    // Rounding halves away from zero would give 3 for the first.
    EXPECT_EQ(point.PointValue.Value(), Vector2(2, -2));
    // The handle reacts to this change at once, without the object being selected again.
    point.IsReadonly.Set(true);
    EXPECT_FALSE(Handles("Front")[1]->IsInteractable());

    // Without a selected object, only the handle of `placedObject` is left, which comes from
    // `OtherObjects`.
    Model.CurrentObject.Set({});
    EXPECT_EQ(Handles("Front").size(), 1u);
    OtherObjects.Remove(placedObject);
    EXPECT_EQ(Handles("Front").size(), 0u);
    EXPECT_EQ(Errors, "");
}

TEST_F(OverlayEditorsWindowTest, InvalidParametersAreReportedAndNotShown) {
    using enum ParameterEditorTypeEnum;
    TestObject& object = MakeObject();
    // An integer can't be edited as a curve, so this one fails because of its type. The next two
    // have the right type, but a negative constraint.
    Add<IntObjectParameter>(object, Curve, 3);
    Add<PointObjectParameter>(object, Point, Vector2(), {{ConstraintNames::Step, -1.0f}});
    // `using enum` makes a plain `Rect` an enumerator in this function, so the type of the value
    // needs its qualified name.
    Add<RectObjectParameter>(object, ParameterEditorTypeEnum::Rect, Engine::Rect(),
                             {{ConstraintNames::Min, -1.0f}});
    Edit(object);
    // A rejected parameter gets no handle at all. All three are reported, so one failure doesn't
    // keep the others from being checked.
    EXPECT_TRUE(Handles("Front").empty() && Handles("Middle").empty());
    EXPECT_THAT(Errors, HasSubstr("Parameter It has incompatible type IntObjectParameter! "
                                  "CurveParameterOverlayEditor only accepts parameters of type "
                                  "CurveObjectParameter!"));
    EXPECT_THAT(Errors, HasSubstr("Invalid constraints:\nstep: -1"));
    EXPECT_THAT(Errors, HasSubstr("Invalid constraints:\nmin: -1"));
}

TEST_F(OverlayEditorsWindowTest, HandlesResizeAreasWithinTheirLimits) {
    using namespace ConstraintNames;
    TestObject& object = MakeObject();
    auto& area = Add<RectObjectParameter>(object, ParameterEditorTypeEnum::Rect, Engine::Rect(0, 0, 3, 4),
                                          {{Step, 1.0f}, {Min, 3.0f}, {Max, 6.0f}});
    Edit(object);
    const std::vector<PointGizmo*> handles = Handles("Middle");
    ASSERT_EQ(handles.size(), 9u);
    // The enumerators are indices into `handles`, so they must follow the order in which the
    // editor creates the handles.
    enum HandleIndex { All, Top, Right, Bottom, Left, TopLeft, TopRight, BottomRight, BottomLeft };
    // Areas are given as x, y, width and height, with y growing upwards. Side handles ignore the
    // other axis and leave the opposite side in place: dragging `Left` to 2 turns x 0 and width 5
    // into x 2 and width 3. A drag that would break a limit is ignored, not clamped: `Right` at 2
    // would make the width 2, below the minimum of 3, so it stays 5. `All` centres the area on the
    // target: 0.5 - 3 / 2 = -1 and 0.5 - 5 / 2 = -2.
    struct Case {
        HandleIndex Handle;
        Vector2 DragTarget;
        Engine::Rect ExpectedArea;
    };
    // Each case starts with the area that the previous case ended with.
    for (const Case& drag : {Case{Right, {3.4f, 9}, {0, 0, 3, 4}}, Case{Right, {4.6f, 9}, {0, 0, 5, 4}},
                             Case{Right, {2, 2}, {0, 0, 5, 4}}, Case{Left, {2, 2}, {2, 0, 3, 4}},
                             Case{Left, {3, 2}, {2, 0, 3, 4}}, Case{Bottom, {0, -1}, {2, -1, 3, 5}},
                             Case{TopLeft, {1, 5}, {1, -1, 4, 6}}, Case{BottomRight, {4, 0}, {1, 0, 3, 5}},
                             Case{TopRight, {9, 9}, {1, 0, 3, 5}}, Case{All, {0.5f, 0.5f}, {-1, -2, 3, 5}}}) {
        handles[drag.Handle]->GizmoDragged.Next(drag.DragTarget);
        EXPECT_EQ(area.RectValue.Value(), drag.ExpectedArea) << drag.Handle << " to " << drag.DragTarget.X;
    }
    // An area that is already too wide can still be moved, and made smaller.
    area.RectValue.Set({0, 0, 9, 4});
    handles[Right]->GizmoDragged.Next({10, 0});
    EXPECT_EQ(area.RectValue.Value().Width, 9);
    // A width of 8 still exceeds the maximum of 6, but it is accepted because it is smaller than
    // the current 9. The 10 above was refused because it is larger.
    handles[Right]->GizmoDragged.Next({8, 0});
    EXPECT_EQ(area.RectValue.Value().Width, 8);
}

TEST_F(OverlayEditorsWindowTest, LockedSidesHaveNoHandles) {
    TestObject& object = MakeObject();
    // 9 locks the left side (1) and the upper side (8), so the area can't be moved as a whole, either. Only
    // the right side, the lower side and the corner between them keep their handles.
    Add<RectObjectParameter>(object, ParameterEditorTypeEnum::Rect, Engine::Rect(0, 0, 3, 4),
                             {{ConstraintNames::DirectionLock, 9.0f}});
    Edit(object);
    // Of the nine handles, six are missing: the one for the whole area, the two of the locked
    // sides, and the three corners that touch a locked side.
    EXPECT_EQ(Handles("Middle").size(), 3u);
}

TEST_F(OverlayEditorsWindowTest, CurvesGrowAndShrinkAtTheirEnds) {
    TestObject& object = MakeObject();
    auto& path = Add<CurveObjectParameter>(object, ParameterEditorTypeEnum::Curve,
                                           Paths::Curve({{0.4f, 0}, {2, 1.9f}}));
    auto points = [&path] { return path.CurveValue.Value().GetPoints(); };
    Edit(object);
    // Opening the editor already snaps the points to whole numbers and writes them back to the
    // parameter, before anything is dragged.
    EXPECT_THAT(points(), ElementsAre(Vector2(0, 0), Vector2(2, 2)));
    // The handle is looked up anew at each call, because adding and removing points shifts the
    // indices. The cast is valid since the object's only parameter is a curve, and `at` throws if
    // the index is too large.
    auto handle = [this](std::size_t index) -> CurvePointGizmo& {
        return static_cast<CurvePointGizmo&>(*Handles("Middle").at(index));
    };
    // A new point continues the curve by one step, so (2, 2) is followed by (3, 3). After that,
    // handle 1 is no longer at an end of the curve, and its command refuses to run again.
    EXPECT_TRUE(handle(1).AddCommand.Execute());
    EXPECT_FALSE(handle(1).AddCommand.Execute());
    // At the start, the curve grows backwards. The new point (-1, -1) becomes index 0 and moves
    // all others up by one, so the point at (3, 3) is now index 3.
    EXPECT_TRUE(handle(0).AddCommand.Execute());
    EXPECT_THAT(points(), ElementsAre(Vector2(-1, -1), Vector2(0, 0), Vector2(2, 2), Vector2(3, 3)));
    handle(3).GizmoDragged.Next({5.4f, 3});
    EXPECT_THAT(points(), ElementsAre(Vector2(-1, -1), Vector2(0, 0), Vector2(2, 2), Vector2(5, 3)));
    // If a point is removed while a finger is dragging it, the rest of the drag only logs an error.
    CurvePointGizmo& lastHandle = handle(3);
    EXPECT_TRUE(lastHandle.RemoveCommand.Execute());
    lastHandle.GizmoDragged.Next({9, 9});
    EXPECT_THAT(Errors, HasSubstr("Curve gizmo index 3 is out of range! Curve contains 3 points."));
    // Each round removes the first point, here (-1, -1) and then (0, 0). The loop ends because the
    // last remaining point can't be removed.
    while (handle(0).RemoveCommand.Execute()) {
    }
    EXPECT_THAT(points(), ElementsAre(Vector2(2, 2)));
    // A single point gives no direction to continue in, so the new one is placed one step to the
    // right.
    EXPECT_TRUE(handle(0).AddCommand.Execute());
    EXPECT_THAT(points(), ElementsAre(Vector2(2, 2), Vector2(3, 2)));
}

TEST_F(OverlayEditorsWindowTest, LongCurvesKeepAllTheirPoints) {
    // The editor adds no points beyond `CurveParameterOverlayEditor::MaxPoints`, but a curve that is already
    // longer keeps all its points.
    std::vector<Vector2> manyPoints;
    for (int i = 0; i < 30; ++i) manyPoints.emplace_back(i, 0.2f);
    TestObject& object = MakeObject();
    auto& path = Add<CurveObjectParameter>(object, ParameterEditorTypeEnum::Curve, Paths::Curve(manyPoints));
    Edit(object);
    ASSERT_EQ(Handles("Middle").size(), 30u);
    auto& lastHandle = static_cast<CurvePointGizmo&>(*Handles("Middle").back());
    // The drag writes the curve back to the parameter, so the size checked below shows that no
    // points were cut off in the process.
    lastHandle.GizmoDragged.Next({29, 3});
    EXPECT_EQ(path.CurveValue.Value().GetPoints().size(), 30u);
    EXPECT_EQ(path.CurveValue.Value().GetPoints().back(), Vector2(29, 3));
    // This handle is at an end of the curve, where a shorter curve could grow.
    EXPECT_FALSE(lastHandle.AddCommand.Execute());
}

// The buttons that add and remove points stay apart, even at the edge of the screen and on short curves.
TEST_F(OverlayEditorsWindowTest, ButtonsOfACurveDoNotOverlap) {
    // The buttons must also avoid `other`, a button in an open window. `hidden` covers the whole screen, but
    // must be ignored, because its window is closed.
    const Button& other = AddButton(Scene.AddChild("Open"), {160, 0}, {88, 88});
    Button& hidden = AddButton(Scene.AddChild("Closed"), {}, {2000, 2000});
    hidden.GetCanvas()->SetEnabled(false);
    const Rect screen = Rect::Around({}, {1280, 720});
    using Points = std::vector<Vector2>;
    // Each path has one point or two that are one step apart, so there is little room for the
    // buttons. The paths differ in direction and in their place on the screen.
    for (const Points& path : {Points{{0, 0}}, Points{{0, 0}, {1, 0}}, Points{{0, 2}, {1, 2}},
                               Points{{0, 3}, {1, 3}}, Points{{0, 3}, {0, 2}}, Points{{6, -3}, {5, -3}}}) {
        TestObject& object = MakeObject();
        Add<CurveObjectParameter>(object, ParameterEditorTypeEnum::Curve, Paths::Curve(path));
        Edit(object);
        std::vector<Vector2> centers;
        for (const PointGizmo* handle : Handles("Middle")) {
            centers.push_back(handle->Area().Center());
            for (const char* name : {"Add", "Remove"}) {
                // Both buttons are checked at every handle, even if their command can't run, as
                // with "Remove" on a curve with a single point.
                const Ref<UiRect> button = UiRect::Of(*handle->Object().Find(name));
                centers.push_back(button->Center());
                EXPECT_FALSE(other.Area().BoundsOnCanvas().Overlaps(button->BoundsOnCanvas())) << path[0].Y;
                EXPECT_TRUE(screen.Contains(button->BoundsOnCanvas().Min())) << path[0].Y;
                EXPECT_TRUE(screen.Contains(button->BoundsOnCanvas().Max())) << path[0].Y;
            }
        }
        // The buttons are round and 72 wide, and the handles' knobs are smaller. So none of them overlap if
        // all centres are more than 72 apart.
        for (std::size_t i = 0; i < centers.size(); ++i) {
            // Since `k` stays below `i`, each pair is compared once and no centre with itself,
            // which would give a distance of 0. A path with two points has 6 centres and thus 15
            // pairs.
            for (std::size_t k = 0; k < i; ++k) EXPECT_GT(Distance(centers[i], centers[k]), 72) << path[0].Y;
        }
        Model.CurrentObject.Set({});
    }
}
