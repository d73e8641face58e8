#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Quarro {

// Scales its object to suit the screen's aspect ratio, so that one layout serves phones, tablets and TVs.
class AspectRatioScaler : public ComponentOf<AspectRatioScaler> {
public:
    struct AspectRatio {
        static void Describe(Description<AspectRatio>& fields);
        // A note for people who read the template; the code doesn't use it.
        std::string Name;
        // Width divided by height.
        float Aspect = 1;
        float Scale = 1;
        bool operator==(const AspectRatio&) const = default;
    };
    static void Describe(Description<AspectRatioScaler>& fields);

    // Returns the scale for an aspect ratio, interpolated between the entries of `_aspects` below and above
    // it. Ratios outside their range get the scale of the nearest entry. If there are no entries, logs an
    // error and returns 1.
    float AspectToScale(float aspectRatio) const;

    // Sorts `_aspects` by ratio.
    void AfterRead(const Json& json);
    void OnEnabled() override;

private:
    std::vector<AspectRatio> _aspects;
};

}  // namespace Quarro
