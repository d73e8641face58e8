#pragma once

#include "engine/flow/Subject.h"
#include "engine/scene/SceneEvent.h"
#include "engine/ui/Selectable.h"

namespace Engine {

class Button : public ComponentOf<Button, Selectable> {
public:
    static void Describe(Description<Button>& fields);

    Subject<> Clicked;
    // Like `Clicked`, but templates can connect it to methods.
    SceneEvent OnClick;

    void OnUsed() override;
};

}  // namespace Engine
