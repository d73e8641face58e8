#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "game/content/objects/ObjectParameterConstraints.h"

#include <optional>

namespace Quarro {

// One setting of a placed object, such as the colour of a door. Level files store it as text. Subclasses add
// a typed value and keep both in sync.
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
    // If false, the parameter isn't written to the level.
    const bool IsSerialized;
    Property<std::string> StringValue;
    // Whether the editors only show the parameter, without letting anyone change it.
    Property<bool> IsReadonly;
    // Tells the editors how to present the parameter. Without it, they don't show the parameter at all.
    std::optional<ObjectParameterConstraints> Constraints;

protected:
    // Keeps the text and the typed value in sync.
    Disposables _binding;
};

}  // namespace Quarro
