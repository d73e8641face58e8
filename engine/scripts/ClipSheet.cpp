/*
 * Draws a grid of still pictures of a figure for the script request `clip`. `Show` splits the
 * request into a template, a skin and clips, sums the clips' lengths to get the number of
 * pictures, and picks the grid in which they are largest. Every picture gets its own copy of the
 * figure, which `PlayUpTo` plays from the start of the first clip to the moment of that picture.
 * The copies are disabled, so they keep their pose. The page hangs below the world's persistent
 * root, so it outlives scene changes and this class has to destroy it.
 */
#include "engine/scripts/ClipSheet.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SpriteView.h"
#include "engine/ui/UiImage.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <sstream>

namespace Engine {

namespace {

constexpr double SecondsPerPicture = 0.1;
constexpr double StepSeconds = 1 / 60.0;
constexpr Vector2 PageSize{1280, 720};
// The size of the area that a picture shows, in world units. The figure stands in the middle, `GroundHeight`
// above the lower edge.
constexpr Vector2 PictureWorldSize{1.9f, 1.75f};
constexpr float GroundHeight = 0.16f;
constexpr Color BackgroundColor{0.165f, 0.129f, 0.282f, 1};
constexpr Color Ground{0.84f, 0.55f, 0.3f, 0.75f};

// Anchors and pivot are all at the parent's corner, so `area` is given in units from that corner,
// with y going up.
SceneObject& AddImage(SceneObject& parent, const Rect& area, const Color& color) {
    SceneObject& object = parent.AddChild("Image");
    auto& rect = object.Add<UiRect>();
    rect.SetAnchors({0, 0}, {0, 0});
    rect.SetPivot({0, 0});
    rect.SetSizeDelta(area.Size());
    rect.SetAnchoredPosition(area.Min());
    object.Add<UiImage>().Color = color;
    return object;
}

// How long to blend between two clips, in seconds. If the figure's animator has a transition between states
// with the clips' names, returns its duration. Otherwise returns the figure's `BlendSeconds`.
float BlendSecondsBetween(const Figure& figure, const std::string& from, const std::string& to) {
    auto* animator = figure.Object().Get<Animator>();
    if (!animator || !animator->Plan) return figure.BlendSeconds;
    // Looks at the plan's first layer, which has to exist.
    const AnimatorLayer& layer = animator->Plan->Layers.front();
    std::size_t state = AnimatorPlan::FindState(layer, AnimatorKey(from));
    if (state == AnimatorPlan::None) return figure.BlendSeconds;
    const auto& outgoing = layer.States[state].OutgoingTransitions;
    auto found = std::ranges::find(outgoing, AnimatorKey(to), &AnimatorTransition::To);
    return found == outgoing.end() ? figure.BlendSeconds : (*found)->BlendSeconds;
}

// Plays the clips one after the other, up to the given time.
void PlayUpTo(Figure& figure, const std::vector<std::string>& clips, double seconds) {
    // `time` is how far the figure has been advanced, and `clipEnd` is when the current clip ends.
    // Both count from the start of the first clip.
    double time = 0, clipEnd = 0;
    // A clip that begins exactly at `seconds` is still started. With clips of 0.5 s and 0.3 s, the
    // picture at 0.5 s shows the start of the second.
    for (std::size_t i = 0; i < clips.size() && clipEnd <= seconds; ++i) {
        if (i > 0) figure.BlendSeconds = BlendSecondsBetween(figure, clips[i - 1], clips[i]);
        figure.Play(0, clips[i]);
        // For the picture at 0 seconds this is the sole advance, as no full step fits.
        figure.Advance(0);
        // `Show` has already found each clip in the template's figure, so the result isn't checked
        // here.
        clipEnd += figure.FindClip(clips[i])->Length;
        // The small tolerance keeps the last step despite rounding: up to 0.1 s there are six
        // steps of 1/60 s, and the sixth ends at about 0.1. `time` isn't reset between clips, so a
        // rest shorter than a step carries over to the next clip and doesn't add up.
        for (; time + StepSeconds < std::min(clipEnd, seconds) + 0.0001; time += StepSeconds)
            figure.Advance(StepSeconds);
    }
}

}  // namespace

ClipSheet::ClipSheet(World& world) : _world(world) {
    _requestSubscription =
        world.System<ScriptRequests>().Add("clip", [this](std::string_view rest) { return Show(rest); });
}

ClipSheet::~ClipSheet() {
    if (_page) _page->DestroyNow();
}

bool ClipSheet::Show(std::string_view request) {
    std::istringstream words{std::string(request)};
    std::string address, clip;
    std::vector<std::string> clips;
    words >> address;
    while (words >> clip) clips.push_back(clip);
    // "player/Pelko:Shield" gives the skin "Shield" and the template "player/Pelko". Without a
    // colon, the skin is empty and the whole word is the template.
    std::string skin = address.find(':') == std::string::npos ? "" : address.substr(address.find(':') + 1);
    auto pattern = Assets::Current().TryLoad<Template>(address.substr(0, address.find(':')));
    if (!pattern || clips.empty()) return false;

    if (_page) _page->DestroyNow();
    _page = &_world.PersistentRoot().AddChild("ClipSheet");
    _page->Add<UiRect>();
    // The highest order that fits puts the page above canvases with a lower one.
    _page->Add<Canvas>().SortingOrder = std::numeric_limits<std::int16_t>::max();
    SceneObject& background = AddImage(*_page, {0, 0, PageSize.X * 2, PageSize.Y * 2}, BackgroundColor);

    double length = 0;
    const Figure* figure = pattern->Root().Get<Figure>();
    if (!figure) return false;
    for (const std::string& name : clips) {
        auto found = figure->FindClip(name);
        if (!found) return false;
        length += found->Length;
    }
    // Counts both ends: 0.5 s gives 6 pictures, at 0, 0.1 and so on up to 0.5. The 0.001 makes up
    // for rounding, as 0.3 / 0.1 is slightly less than 3 and would lose a picture.
    int count = static_cast<int>(std::floor(length / SecondsPerPicture + 0.001)) + 1;
    // Find the number of columns that allows the largest pictures.
    int columns = 1;
    float scale = 0;
    // The rows are rounded up. For 6 pictures, 2 columns need 3 rows and allow a scale of 137, 3
    // columns need 2 rows and allow 206, and 4 columns also need 2 rows but allow 168, so 3 wins.
    // If two are equal, the smaller number of columns stays.
    for (int candidate = 1; candidate <= count; ++candidate) {
        int rows = (count + candidate - 1) / candidate;
        float candidateScale =
            std::min(PageSize.X / candidate / PictureWorldSize.X, PageSize.Y / rows / PictureWorldSize.Y);
        if (candidateScale > scale) columns = candidate, scale = candidateScale;
    }
    Vector2 cell = PictureWorldSize * scale;
    for (int i = 0; i < count; ++i) {
        // Pictures run from left to right and from the top down. As y goes up, the first row lies
        // one cell below the page's upper edge.
        Vector2 corner{i % columns * cell.X, PageSize.Y - (i / columns + 1) * cell.Y};
        // The strip's upper edge is at the height where the figure stands. It leaves 4 units free
        // on both sides, so strips of neighbouring cells don't touch.
        AddImage(background, {corner.X + 4, corner.Y + GroundHeight * scale - 4, cell.X - 8, 4}, Ground);
        // This object has no size. It marks the point where the figure stands and carries the
        // scale from world units to page units.
        SceneObject& view =
            AddImage(background, {corner.X + cell.X / 2, corner.Y + GroundHeight * scale, 0, 0}, {});
        view.Add<SpriteView>();
        view.SetLocalScale({scale, scale});
        Figure& copy = *pattern->Instantiate(view, _container).Get<Figure>();
        // An enabled animator could start other clips, and an enabled figure would play on.
        // `PlayUpTo` advances the copy by direct calls instead.
        if (auto* animator = copy.Object().Get<Animator>()) animator->SetEnabled(false);
        copy.SetEnabled(false);
        if (!skin.empty()) copy.SetSkin(skin);
        PlayUpTo(copy, clips, i * SecondsPerPicture);
    }
    return true;
}

}  // namespace Engine
