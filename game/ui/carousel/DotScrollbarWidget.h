#pragma once

#include "engine/data/Description.h"
#include "engine/flow/Stream.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// One of the dots below a carousel. Each stands for an item, and its fill slides in as that item comes to the
// middle.
class DotScrollbarWidget : public ComponentOf<DotScrollbarWidget, UiElement> {
public:
    static void Describe(Description<DotScrollbarWidget>& fields);

    // `signedDistance` is how far the dot's item is to the right of the middle, in items.
    void Configure(const Stream<float>& signedDistance);

private:
    Ref<UiRect> _fill;
    Subscription _distanceSubscription;
};

}  // namespace Quarro
