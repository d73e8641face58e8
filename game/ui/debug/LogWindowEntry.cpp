/*
 * Animates one pooled message: it starts opaque at the centre of its parent, rises, fades, and
 * returns to its pool when the sequence ends. The position carries the animation and the anchors
 * carry the shifts from `MakeRoom`, so the two movements add up.
 */
#include "game/ui/debug/LogWindowEntry.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"
#include "game/services/localization/FontLocalization.h"

namespace Quarro {

using Corvane::SDK::Localization::FontLocalization;

REGISTER_COMPONENT(LogWindowEntry, UiLabel, FontLocalization);

void LogWindowEntry::Configure(const std::string& message) {
    constexpr double RiseSeconds = 3, FadeDelaySeconds = 1, FadeSeconds = 2;
    auto& label = Object().Need<UiLabel>();
    Object().Need<FontLocalization>().SetText(message);
    // A reused entry may still be faded and have shifted anchors, so colour, anchors and position
    // are all reset.
    label.Color.A = 1;
    Area().SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    Area().SetAnchoredPosition({});
    const UiRect* parent = UiRect::Of(*Object().Parent());
    Sequence rise;
    rise.Append(MoveTo(Area(), {0, parent ? parent->Size().Y / 2 : 0}, RiseSeconds).Eased(Ease::OutSine))
        .Insert(FadeDelaySeconds, FadeTo(label, 0, FadeSeconds).Eased(Ease::OutSine));
    _sequence = std::move(rise).OnEnd([this] { ReturnToPool(); });
}

void LogWindowEntry::MakeRoom() const {
    // Move the anchors, because the position is being animated.
    const Vector2 anchorOffset(0, Area().Size().Y / UiRect::Of(*Object().Parent())->Size().Y);
    // An entry 40 high in a parent 400 high moves its anchors by 0.1, which is 40 units.
    Area().SetAnchors(Area().AnchorMin() + anchorOffset, Area().AnchorMax() + anchorOffset);
}

}  // namespace Quarro
