#pragma once

#include "engine/scene/ComponentType.h"
#include "game/app/values/TransformationSettings.h"

namespace Quarro {

// Base of components that adapt a placed object's art to its orientation and skin, beyond mirroring and
// rotating it. They can be on the placed object itself or on its children.
class ViewTransformer : public ComponentOf<ViewTransformer> {
public:
    // Called at the start, and whenever any of the settings change.
    virtual void Show(const TransformationSettings& settings) = 0;
    // The number of skins that the editor can choose from; 0 if the component doesn't handle skins.
    virtual int SkinsCount() const { return 0; }
};

}  // namespace Quarro
