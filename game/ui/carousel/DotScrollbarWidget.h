#pragma once

#include "engine/data/Description.h"
#include "engine/flow/Stream.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// A dot below a carousel. Its filling slides in as its item comes to the middle.
class DotScrollbarWidget : public ComponentOf<DotScrollbarWidget, UiElement> {
public:
    static void Describe(Description<DotScrollbarWidget>& fields);

    // `signedDistance` is how many items the dot's own item is away from the middle.
    void Configure(const Stream<float>& signedDistance);

private:
    Ref<UiRect> _fill;
    Subscription _following;
};

}  // namespace Quarro
