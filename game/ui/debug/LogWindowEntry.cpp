#include "game/ui/debug/LogWindowEntry.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiTweens.h"

namespace Quarro {

REGISTER_COMPONENT(LogWindowEntry, UiLabel);

void LogWindowEntry::Configure(const std::string& message) {
    constexpr double RiseSeconds = 3, FadeDelay = 1, FadeSeconds = 2;
    auto& label = Object().Need<UiLabel>();
    label.SetText(message);
    label.Color.A = 1;
    Area().SetAnchoredPosition({});
    const UiRect* parent = UiRect::Of(*Object().Parent());
    Sequence rise;
    rise.Append(MoveTo(Area(), {0, parent ? parent->Size().Y / 2 : 0}, RiseSeconds).Eased(Ease::OutSine))
        .Insert(FadeDelay, FadeTo(label, 0, FadeSeconds).Eased(Ease::OutSine));
    _sequence = std::move(rise).OnEnd([this] { ReturnToPool(); });
}

}  // namespace Quarro
