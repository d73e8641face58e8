#pragma once

#include "engine/data/Description.h"
#include "engine/flow/Stream.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// The dot for one item below a carousel. Its fill slides in as the item comes to the middle.
class DotScrollbarWidget : public ComponentOf<DotScrollbarWidget, UiElement> {
public:
    static void Describe(Description<DotScrollbarWidget>& fields);

    // `signedDistance` is how far the dot's item is to the right of the middle, in items.
    void Configure(const Stream<float>& signedDistance);

private:
    Ref<UiRect> _fill;
    Subscription _following;
};

}  // namespace Quarro
