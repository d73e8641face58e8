#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

// Makes its object larger or smaller by the form of the screen, so that one layout serves phones, tablets and
// TVs.
class AspectRatioScaler : public ComponentOf<AspectRatioScaler> {
public:
    struct AspectRatio {
        static void Describe(Description<AspectRatio>& fields);
        // What it stands for; only we read it.
        std::string Name;
        // Width through height.
        float Aspect = 1;
        float Scale = 1;
        bool operator==(const AspectRatio&) const = default;
    };
    static void Describe(Description<AspectRatioScaler>& fields);

    // Between two of the given ratios it lies between their scales.
    float AspectToScale(float aspectRatio) const;

    // Puts them in order.
    void AfterRead(const Json& json);
    void OnEnabled() override;

private:
    std::vector<AspectRatio> _aspects;
};

}  // namespace Quarro
