#pragma once

#include "engine/scene/ComponentType.h"
#include "game/app/values/TransformationSettings.h"

namespace Quarro {

// Adapts the look of a placed object to how it is placed, beyond mirroring and rotating it. Sits on the
// object or below it; the object calls it.
class ViewTransformer : public ComponentOf<ViewTransformer> {
public:
    // Called at the start and whenever the placement changes.
    virtual void Show(const TransformationSettings& settings) = 0;
    // The number of skins that the editor can choose from; 0 if this one doesn't handle skins.
    virtual int SkinsCount() const { return 0; }
};

}  // namespace Quarro
