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
    Vector2 min{std::max(a.X, b.X), std::max(a.Y, b.Y)};
    Vector2 max{std::min(a.Max().X, b.Max().X), std::min(a.Max().Y, b.Max().Y)};
    return Rect::MinMax(min, {std::max(min.X, max.X), std::max(min.Y, max.Y)});
}

// The rectangle around a text's lines, without outlines and shadows.
Rect BoundsOfLines(TextLayout& layout) {
    std::optional<Rect> bounds;
    for (const PlacedCharacter& character : layout.Characters()) {
        const Rect& characterBounds = character.Bounds;
        if (!bounds) bounds = characterBounds;
        bounds =
            Rect::MinMax({std::min(bounds->X, characterBounds.X), std::min(bounds->Y, characterBounds.Y)},
                         {std::max(bounds->Max().X, characterBounds.Max().X),
                          std::max(bounds->Max().Y, characterBounds.Max().Y)});
    }
    return bounds.value_or(Rect());
}

bool IsTransparent(const UiGraphic& graphic) {
    constexpr float Clear = 0.05f;
    float alpha = graphic.Color.A;
    for (const SceneObject* ancestor = &graphic.Object(); ancestor; ancestor = ancestor->Parent()) {
        auto* group = ancestor->Get<CanvasGroup>();
        if (group && group->IsActive()) alpha *= group->Alpha;
    }
    return alpha < Clear;
}

// The rectangle around the label's lines on the canvas, without the parts that masks hide. No value if none
// of it can be seen.
std::optional<Rect> VisibleBounds(UiLabel& label) {
    if (label.Text().empty() || IsTransparent(label)) return std::nullopt;
    Rect lineBounds = BoundsOfLines(label.Layout());
    const Matrix& toWorld = label.Object().LocalToWorld();
    Vector2 corner = toWorld.TransformPoint(lineBounds.Min()),
            oppositeCorner = toWorld.TransformPoint(lineBounds.Max());
    Rect bounds = Rect::MinMax({std::min(corner.X, oppositeCorner.X), std::min(corner.Y, oppositeCorner.Y)},
                               {std::max(corner.X, oppositeCorner.X), std::max(corner.Y, oppositeCorner.Y)});
    for (SceneObject* ancestor = &label.Object(); ancestor; ancestor = ancestor->Parent()) {
        if (ancestor->Get<UiMask>()) bounds = Intersection(bounds, UiRect::Of(*ancestor)->BoundsOnCanvas());
    }
    if (bounds.Width < Tolerance || bounds.Height < Tolerance) return std::nullopt;
    return bounds;
}

std::string FindLayoutFault(const ShownText& text) {
    TextLayout& layout = text.Label->Layout();
    auto isCutOff = [](const PlacedCharacter& character) { return !character.IsShown; };
    if (std::ranges::any_of(layout.Characters(), isCutOff)) return "is cut off";
    if (!layout.AreWordsWhole()) return "is broken within a word";
    Vector2 size = layout.Size(), boxSize = layout.Box().Size();
    if (size.X > boxSize.X + Tolerance || size.Y > boxSize.Y + Tolerance) return "is too long for its place";
    Rect screen = text.Root->Area().BoundsOnCanvas();
    Rect visibleBounds = Intersection(text.Bounds, screen);
    if (visibleBounds.Width < text.Bounds.Width - Tolerance ||
        visibleBounds.Height < text.Bounds.Height - Tolerance)
        return "goes off the edge of the screen";
    return {};
}

bool IsSameOrBelow(const SceneObject& object, const SceneObject& ancestor) {
    const SceneObject* current = &object;
    while (current && current != &ancestor) current = current->Parent();
    return current;
}

// Whether the object is the frame around the focused button. The frame is hollow and doesn't cover any text.
bool IsFocusMark(const SceneObject& object) {
    for (SceneObject* ancestor = object.Parent(); ancestor; ancestor = ancestor->Parent()) {
        auto* button = ancestor->Get<Selectable>();
        if (button) return button->FocusMark.Get() == &object;
    }
    return false;
}

// The text's rectangle without the empty space above and below its letters.
Rect InkBounds(const ShownText& text) {
    // The fraction of a line's height that is left free above the letters, and again below them.
    constexpr float LineGap = 0.22f;
    float gap = LineGap * text.Bounds.Height / static_cast<float>(text.Label->Layout().Lines().size());
    return Rect::Around(text.Bounds.Center(),
                        {text.Bounds.Width, std::max(Tolerance, text.Bounds.Height - 2 * gap)});
}

// Checks whether an image covers the text, and whether the text sticks out of the button or speech bubble
// that it belongs to. Sticking out is fine if another image lies behind the whole text. Returns the fault, or
// an empty text if there is none.
std::string FindImageFault(const ShownText& text) {
    const Rect inkBounds = InkBounds(text);
    const Canvas* canvas = text.Label->GetCanvas();
    const SceneObject& object = text.Label->Object();
    const UiImage *overflowedImage = nullptr, *coveringImage = nullptr;
    bool isAboveText = false, hasBackground = false;
    canvas->Object().ForEachBelow<UiGraphic>(false, [&](const UiGraphic& graphic) {
        if (&graphic == text.Label) isAboveText = true;
        auto* image = dynamic_cast<const UiImage*>(&graphic);
        if (!image || image->GetCanvas() != canvas || IsTransparent(*image)) return;
        Rect overlap = Intersection(inkBounds, image->Area().BoundsOnCanvas());
        bool containsInk =
            overlap.Width >= inkBounds.Width - Tolerance && overlap.Height >= inkBounds.Height - Tolerance;
        if (isAboveText) {
            bool overlapsInk = overlap.Width > Tolerance && overlap.Height > Tolerance;
            if (overlapsInk && !IsSameOrBelow(image->Object(), object) && !IsFocusMark(image->Object()))
                coveringImage = image;
        } else if (!IsSameOrBelow(object, image->Object())) {
            hasBackground = hasBackground || containsInk;
        } else if (image->Mode == SpriteMode::Sliced) {
            overflowedImage = containsInk ? nullptr : image;
        }
    });
    if (overflowedImage && !hasBackground) return "sticks out of " + overflowedImage->Object().Name();
    if (coveringImage) return "is covered by " + coveringImage->Object().Name();
    return {};
}

bool DoOverlap(const ShownText& a, const ShownText& b) {
    // A text behind an open window isn't meant to be read now.
    const Canvas *one = a.Label->GetCanvas(), *other = b.Label->GetCanvas();
    if (one != other && (one->TrapsFocus || other->TrapsFocus)) return false;
    Rect overlap = Intersection(a.Bounds, b.Bounds);
    return a.Root == b.Root && overlap.Width > Tolerance && overlap.Height > Tolerance;
}

}  // namespace

std::vector<std::string> FindTextFaults(World& world) {
    world.System<UiSystem>().UpdateLayout();
    std::vector<ShownText> texts;
    for (Canvas* canvas : world.System<UiSystem>().Canvases()) {
        if (!canvas->IsDrawnToScreen()) continue;
        canvas->Object().ForEachBelow<UiLabel>(false, [&](UiLabel& label) {
            if (label.GetCanvas() != canvas) return;
            if (std::optional<Rect> bounds = VisibleBounds(label))
                texts.push_back({&label, &canvas->Root(), *bounds});
        });
    }
    std::vector<std::string> faults;
    for (std::size_t i = 0; i < texts.size(); ++i) {
        std::string name =
            texts[i].Label->GetCanvas()->Object().Name() + ": \"" + texts[i].Label->Text() + "\" ";
        if (std::string fault = FindLayoutFault(texts[i]); !fault.empty()) faults.push_back(name + fault);
        if (std::string fault = FindImageFault(texts[i]); !fault.empty()) faults.push_back(name + fault);
        for (std::size_t other = 0; other < i; ++other) {
            if (DoOverlap(texts[i], texts[other]))
                faults.push_back(name + "overlaps \"" + texts[other].Label->Text() + "\"");
        }
    }
    return faults;
}

}  // namespace Engine
