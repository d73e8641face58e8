/*
 * Draws colliders, joints, recorded queries and notes over what a camera has drawn, with widths
 * and text sizes given in screen pixels. The constructor ties the view to the loop and the render
 * system, and from then on it is driven by their events. While the view is on, the physics world
 * holds a pointer to `_queries`, and each drawing pass reads that list until it is cleared for the
 * next step. A pass fills one render queue between `Begin` and `Draw`. All shapes share the buffer
 * `_outline`, so its points last only until the next shape is built.
 */
#include "engine/run/PhysicsDebugView.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/LineDrawing.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/input/InputState.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Loop.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

constexpr float LinePixels = 2;
constexpr float TextPixels = 16;
constexpr float FullTurn = 2 * std::numbers::pi_v<float>;

constexpr Color StaticColor{0.75f, 0.75f, 0.75f};
constexpr Color KinematicColor{0.4f, 0.7f, 1};
constexpr Color DynamicColor{0.4f, 1, 0.4f};
constexpr Color TriggerColor{1, 0.9f, 0.2f};
constexpr Color JointColor{1, 0.4f, 1};
constexpr Color HitColor{1, 0.25f, 0.2f};
constexpr Color MissColor{1, 1, 1, 0.6f};

Color ColorOf(const SimCollider& collider) {
    // The trigger check comes first, so a trigger gets its own color whatever the type of its
    // body.
    if (collider.IsTrigger()) return TriggerColor;
    switch (collider.Body().Type()) {
        case BodyTypeEnum::Dynamic:
            return DynamicColor;
        case BodyTypeEnum::Kinematic:
            return KinematicColor;
        case BodyTypeEnum::Static:
            return StaticColor;
    }
    return StaticColor;
}

// Appends the points of an arc, both ends included. It doesn't clear the line first, so
// `BuildOutline` can chain the arcs of several corners. A full turn takes 16 steps and gives 17
// points, the last of which closes the circle.
void AddArc(std::vector<Vector2>& line, Vector2 center, float radius, float from, float sweep) {
    constexpr float Step = std::numbers::pi_v<float> / 8;
    // A sweep of 0 still takes one step, as the division by `steps` below needs. It then adds the
    // same point twice.
    int steps = std::max(1, static_cast<int>(std::ceil(sweep / Step)));
    for (int i = 0; i <= steps; ++i) {
        float angle = from + sweep * static_cast<float>(i) / static_cast<float>(steps);
        line.push_back(center + Vector2{std::cos(angle), std::sin(angle)} * radius);
    }
}

// Builds the outline of the piece: its hull, grown by its radius, which turns each corner into an arc.
void BuildOutline(const ConvexPiece& piece, std::vector<Vector2>& line) {
    line.clear();
    // A single point has no edges and so no normals: its outline is a full circle.
    if (piece.PointCount == 1) return AddArc(line, piece.Points[0], piece.Radius, 0, FullTurn);
    // The edge's direction turned clockwise by a quarter: an edge along (1, 0) has its normal at
    // (0, -1), which points outwards if the points run counterclockwise. Indices wrap around, so
    // the last edge leads back to the first point.
    auto normalAngle = [&](int edgeIndex) {
        Vector2 edge =
            piece.Points[(edgeIndex + 1) % piece.PointCount] - piece.Points[edgeIndex % piece.PointCount];
        return std::atan2(-edge.X, edge.Y);
    };
    for (int i = 0; i < piece.PointCount; ++i) {
        if (piece.Radius <= 0) {
            line.push_back(piece.Points[i]);
            continue;
        }
        // The edge before this corner. Adding `PointCount` keeps the index from going below 0 at
        // the first point.
        float previousAngle = normalAngle(i + piece.PointCount - 1);
        // `atan2` jumps between pi and -pi, so the plain difference may be negative. Two extra
        // turns make it positive, and `fmod` brings it below one turn. From 135 to -135 degrees:
        // -270 + 720 = 450, which leaves a turn of 90.
        float turn = std::fmod(normalAngle(i) - previousAngle + 2 * FullTurn, FullTurn);
        AddArc(line, piece.Points[i], piece.Radius, previousAngle, turn);
    }
    // `DrawSegments` joins only neighbors, so without the first point again the last side would
    // stay open.
    line.push_back(line.front());
}

}  // namespace

PhysicsDebugView::PhysicsDebugView(World& world) : _physics(world.System<Physics>()) {
    Loop& loop = world.GetLoop();
    InputState& input = world.System<InputState>();
    // The callbacks capture `this`. Their subscriptions are kept in `_disposables`, which is
    // declared last in the class and so is destroyed before the lists and the queue that the
    // callbacks use.
    loop.Input
        .Subscribe([this, &input] {
            if (input.WentDown(Key::F3)) SetOn(!_isOn);
        })
        .AddTo(_disposables);
    loop.SwitchInputToStep.Subscribe([this] { ClearQueriesAndNotes(); }).AddTo(_disposables);
    loop.PlaceForDrawing
        .Subscribe([this, &loop] {
            // While the game is paused, no fixed step clears the previous queries and notes.
            if (loop.Time().Delta() == 0) ClearQueriesAndNotes();
        })
        .AddTo(_disposables);
    world.System<RenderSystem>()
        .CameraDrawn
        .Subscribe([this](Camera* camera) {
            if (_isOn && !camera->Target) Draw(*camera);
        })
        .AddTo(_disposables);
}

// Both directions start with empty lists, so nothing from an earlier session shows up. `_queries`
// is a member that is only ever emptied, so the pointer given to the physics world stays valid as
// long as this view exists.
void PhysicsDebugView::SetOn(bool isOn) {
    _isOn = isOn;
    ClearQueriesAndNotes();
    _physics.RecordQueries(isOn ? &_queries : nullptr);
}

// Only the text is set here. Its size depends on the camera's scale, so `DrawNotes` sets the style
// for each pass.
void PhysicsDebugView::AddNote(Vector2 position, std::string text) {
    if (!_isOn) return;
    Note& note = _notes.emplace_back();
    note.Position = position;
    note.Layout.SetText(text);
}

void PhysicsDebugView::ClearQueriesAndNotes() {
    _queries.clear();
    _notes.clear();
}

void PhysicsDebugView::Draw(const Camera& camera) {
    // This has to come first: the methods below read the visible rectangle and the pixels per unit
    // from the queue.
    _queue.Begin(camera.View());
    DrawBodies(camera);
    DrawJoints();
    DrawQueries();
    DrawNotes();
    _queue.Draw();
}

void PhysicsDebugView::DrawBodies(const Camera& camera) {
    for (const SimBody* body : _physics.Bodies()) {
        Matrix pose = body->Pose();
        for (const SimCollider* collider : body->Colliders()) {
            // A collider without an owner has no layer to test, so every camera shows it.
            bool isVisible = !collider->Owner || camera.LayerMask.Has(collider->Owner->Object().Layer());
            if (!isVisible || !collider->IsActive() || !_queue.VisibleRect().Overlaps(collider->Bounds()))
                continue;
            for (const ConvexPiece& piece : collider->Pieces()) {
                BuildOutline(piece.TransformedBy(pose), _outline);
                DrawSegments(_outline, ColorOf(*collider));
            }
        }
    }
}

void PhysicsDebugView::DrawJoints() {
    for (const SimJoint* joint : _physics.Joints()) {
        if (!joint->IsEnabled() || !joint->Body()) continue;
        const SimBody* connected = joint->ConnectedBody();
        Vector2 anchors[] = {joint->AnchorPoint(), joint->ConnectedAnchorPoint()};
        // The line runs from the body to its anchor, on to the other anchor and then to the
        // connected body, so a gap between the anchors shows as a segment of its own. Without a
        // connected body, the last point repeats the anchor.
        Vector2 points[] = {joint->Body()->Position(), anchors[0], anchors[1],
                            connected ? connected->Position() : anchors[1]};
        DrawSegments(points, JointColor);
        for (Vector2 anchor : anchors)
            DrawCircle(anchor, 3 * LinePixels / _queue.PixelsPerUnit(), JointColor);
    }
}

void PhysicsDebugView::DrawQueries() {
    for (const RecordedQuery& query : _queries) {
        const Color& color = query.HasFound ? HitColor : MissColor;
        Vector2 points[] = {query.From, query.To};
        // A query that goes nowhere has no segment to show, so it becomes a circle, with a radius
        // of at least 4 pixels to keep point queries visible. For a query that moves, only its
        // path is drawn, not its radius.
        if (query.From == query.To)
            DrawCircle(query.From, std::max(query.Radius, 2 * LinePixels / _queue.PixelsPerUnit()), color);
        else
            DrawSegments(points, color);
    }
}

void PhysicsDebugView::DrawNotes() {
    for (Note& note : _notes) {
        TextStyle style;
        // Pixels divided by pixels per unit give world units: at 32 pixels per unit, a text of 16
        // pixels is 0.5 units high.
        style.Size = TextPixels / _queue.PixelsPerUnit();
        style.Wrap = false;
        note.Layout.SetStyle(style);
        note.Layout.Draw(_queue, {}, Matrix::Compose(note.Position, 0, Vector2::One()));
    }
}

void PhysicsDebugView::DrawCircle(Vector2 center, float radius, const Color& color) {
    _outline.clear();
    AddArc(_outline, center, radius, 0, FullTurn);
    DrawSegments(_outline, color);
}

// Draws each segment separately, so that corners stay sharp.
void PhysicsDebugView::DrawSegments(std::span<const Vector2> points, const Color& color) {
    float width = LinePixels / _queue.PixelsPerUnit();
    LineStyle style{.StartWidth = width, .EndWidth = width, .StartColor = color, .EndColor = color};
    // Written as `i + 1 < size` because `size - 1` would wrap around to a huge number for an empty
    // span.
    for (std::size_t i = 0; i + 1 < points.size(); ++i) DrawLine(_queue, {}, points.subspan(i, 2), style, {});
}

}  // namespace Engine
