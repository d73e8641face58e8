#include "engine/scripts/TextCheck.h"

#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiMask.h"
#include "engine/ui/UiSystem.h"

#include <algorithm>
#include <optional>

namespace Engine {

namespace {

// In canvas units. Smaller faults can't be seen.
constexpr float Tolerance = 2;

struct ShownText {
    UiLabel* Label;
    Canvas* Root;
    // In canvas coordinates.
    Rect Bounds;
};

Rect Intersection(const Rect& a, const Rect& b) {
    Vector2 low{std::max(a.X, b.X), std::max(a.Y, b.Y)};
    Vector2 high{std::min(a.Max().X, b.Max().X), std::min(a.Max().Y, b.Max().Y)};
    return Rect::MinMax(low, {std::max(low.X, high.X), std::max(low.Y, high.Y)});
}

// The rectangle around a text's lines, without outlines and shadows.
Rect BoundsOfLines(TextLayout& layout) {
    std::optional<Rect> around;
    for (const TextCharacter& character : layout.Characters()) {
        const Rect& place = character.Bounds;
        if (!around) around = place;
        around = Rect::MinMax(
            {std::min(around->X, place.X), std::min(around->Y, place.Y)},
            {std::max(around->Max().X, place.Max().X), std::max(around->Max().Y, place.Max().Y)});
    }
    return around.value_or(Rect());
}

bool IsTransparent(const UiGraphic& graphic) {
    constexpr float Clear = 0.05f;
    float alpha = graphic.Color.A;
    for (const SceneObject* above = &graphic.Object(); above; above = above->Parent()) {
        auto* group = above->Get<CanvasGroup>();
        if (group && group->IsActive()) alpha *= group->Alpha;
    }
    return alpha < Clear;
}

// The rectangle around the label's lines on the canvas, without the parts that masks hide. No value if none
// of it can be seen.
std::optional<Rect> VisibleBounds(UiLabel& label) {
    if (label.Text().empty() || IsTransparent(label)) return std::nullopt;
    Rect letters = BoundsOfLines(label.Layout());
    const Matrix& toWorld = label.Object().ToWorld();
    Vector2 low = toWorld.Point(letters.Min()), high = toWorld.Point(letters.Max());
    Rect place = Rect::MinMax({std::min(low.X, high.X), std::min(low.Y, high.Y)},
                              {std::max(low.X, high.X), std::max(low.Y, high.Y)});
    for (SceneObject* above = &label.Object(); above; above = above->Parent()) {
        if (above->Get<UiMask>()) place = Intersection(place, UiRect::Of(*above)->BoundsOnCanvas());
    }
    if (place.Width < Tolerance || place.Height < Tolerance) return std::nullopt;
    return place;
}

std::string FaultOf(const ShownText& text) {
    TextLayout& layout = text.Label->Layout();
    auto isCut = [](const TextCharacter& character) { return !character.IsShown; };
    if (std::ranges::any_of(layout.Characters(), isCut)) return "is cut off";
    if (!layout.AreWordsWhole()) return "is broken within a word";
    Vector2 size = layout.Size(), room = layout.Box().Size();
    if (size.X > room.X + Tolerance || size.Y > room.Y + Tolerance) return "is too long for its place";
    Rect screen = text.Root->Area().BoundsOnCanvas();
    Rect seen = Intersection(text.Bounds, screen);
    if (seen.Width < text.Bounds.Width - Tolerance || seen.Height < text.Bounds.Height - Tolerance)
        return "goes off the edge of the screen";
    return {};
}

bool IsSameOrBelow(const SceneObject& object, const SceneObject& above) {
    const SceneObject* at = &object;
    while (at && at != &above) at = at->Parent();
    return at;
}

// Whether this is the frame around the focused button. It is hollow, so it doesn't cover any text.
bool IsFocusMark(const SceneObject& object) {
    for (SceneObject* above = object.Parent(); above; above = above->Parent()) {
        auto* button = above->Get<Selectable>();
        if (button) return button->FocusMark.Get() == &object;
    }
    return false;
}

// The text's rectangle without the empty space above and below its letters.
Rect InkOf(const ShownText& text) {
    // The fraction of a line's height that is left free above the letters, and again below them.
    constexpr float LineGap = 0.22f;
    float gap = LineGap * text.Bounds.Height / static_cast<float>(text.Label->Layout().Lines().size());
    return Rect::Around(text.Bounds.Center(),
                        {text.Bounds.Width, std::max(Tolerance, text.Bounds.Height - 2 * gap)});
}

// Checks whether an image covers the text, and whether the text sticks out of the button or speech bubble
// that it belongs to. Sticking out is fine if another image lies behind the whole text. Returns the fault, or
// an empty text if there is none.
std::string FaultAround(const ShownText& text) {
    const Rect ink = InkOf(text);
    const Canvas* canvas = text.Label->OnCanvas();
    const SceneObject& object = text.Label->Object();
    const UiImage *overflowed = nullptr, *cover = nullptr;
    bool isTextDrawn = false, isBacked = false;
    canvas->Object().ForEach<UiGraphic>(false, [&](const UiGraphic& graphic) {
        if (&graphic == text.Label) isTextDrawn = true;
        auto* image = dynamic_cast<const UiImage*>(&graphic);
        if (!image || image->OnCanvas() != canvas || IsTransparent(*image)) return;
        Rect common = Intersection(ink, image->Area().BoundsOnCanvas());
        bool isAroundInk = common.Width >= ink.Width - Tolerance && common.Height >= ink.Height - Tolerance;
        if (isTextDrawn) {
            bool isOver = common.Width > Tolerance && common.Height > Tolerance;
            if (isOver && !IsSameOrBelow(image->Object(), object) && !IsFocusMark(image->Object()))
                cover = image;
        } else if (!IsSameOrBelow(object, image->Object())) {
            isBacked = isBacked || isAroundInk;
        } else if (image->Mode == SpriteMode::Sliced) {
            overflowed = isAroundInk ? nullptr : image;
        }
    });
    if (overflowed && !isBacked) return "sticks out of " + overflowed->Object().Name();
    if (cover) return "is covered by " + cover->Object().Name();
    return {};
}

bool DoOverlap(const ShownText& a, const ShownText& b) {
    // A text behind an open window isn't meant to be read now.
    const Canvas *one = a.Label->OnCanvas(), *other = b.Label->OnCanvas();
    if (one != other && (one->KeepsFocus || other->KeepsFocus)) return false;
    Rect common = Intersection(a.Bounds, b.Bounds);
    return a.Root == b.Root && common.Width > Tolerance && common.Height > Tolerance;
}

}  // namespace

std::vector<std::string> FindTextFaults(World& world) {
    world.System<UiSystem>().LayOut();
    std::vector<ShownText> shown;
    for (Canvas* canvas : world.System<UiSystem>().Canvases()) {
        if (!canvas->IsOnScreen()) continue;
        canvas->Object().ForEach<UiLabel>(false, [&](UiLabel& label) {
            if (label.OnCanvas() != canvas) return;
            if (std::optional<Rect> place = VisibleBounds(label))
                shown.push_back({&label, &canvas->Root(), *place});
        });
    }
    std::vector<std::string> faults;
    for (std::size_t i = 0; i < shown.size(); ++i) {
        std::string name =
            shown[i].Label->OnCanvas()->Object().Name() + ": \"" + shown[i].Label->Text() + "\" ";
        if (std::string fault = FaultOf(shown[i]); !fault.empty()) faults.push_back(name + fault);
        if (std::string fault = FaultAround(shown[i]); !fault.empty()) faults.push_back(name + fault);
        for (std::size_t other = 0; other < i; ++other) {
            if (DoOverlap(shown[i], shown[other]))
                faults.push_back(name + "overlaps \"" + shown[other].Label->Text() + "\"");
        }
    }
    return faults;
}

}  // namespace Engine
