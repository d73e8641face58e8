#pragma once

#include "engine/scene/ComponentType.h"
#include "game/app/values/TransformationSettings.h"

namespace Quarro {

// Changes how a placed object looks with the way it stands, beyond being mirrored and turned. Sits on the
// object or below it, which calls it.
class ViewTransformer : public ComponentOf<ViewTransformer> {
public:
    // At the start and whenever the object stands differently.
    virtual void Show(const TransformationSettings& settings) = 0;
    // How many skins it lets the editor choose from; 0 if that is not its matter.
    virtual int SkinsCount() const { return 0; }
};

}  // namespace Quarro
