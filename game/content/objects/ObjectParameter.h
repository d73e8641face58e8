#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "game/content/objects/ObjectParameterConstraints.h"

#include <optional>

namespace Quarro {

// One thing that can be set on a placed object, such as the colour of a door. Level files keep it as text;
// the kinds of parameters have a typed value beside it, and each follows the other.
class ObjectParameter {
public:
    ObjectParameter(std::string name, std::string text,
                    std::optional<ObjectParameterConstraints> constraints = {}, bool isSerialized = true)
        : Name(std::move(name)),
          IsSerialized(isSerialized),
          StringValue(std::move(text)),
          Constraints(std::move(constraints)) {}
    virtual ~ObjectParameter() = default;

    const std::string Name;
    // Others are not written into the level.
    const bool IsSerialized;
    Property<std::string> StringValue;
    // The editors leave it alone.
    Property<bool> IsReadonly;
    // For the editors. Without them there is no way to change it there.
    std::optional<ObjectParameterConstraints> Constraints;

protected:
    // Ends before the typed value that it ties to the text.
    Disposables _binding;
};

}  // namespace Quarro
