#pragma once

#include "game/content/objects/ObjectParameter.h"
#include "game/content/records/StoredParameters.h"

#include <memory>
#include <vector>

namespace Quarro {

// The parameters of one placed object, in the order in which they were added.
class ObjectParameterList {
public:
    // The name must be new.
    template <class Parameter>
    Parameter& Add(std::unique_ptr<Parameter> parameter) {
        Parameter& added = *parameter;
        _parameters.push_back(std::move(parameter));
        return added;
    }

    // Null if there is no parameter of that name.
    ObjectParameter* Get(std::string_view name) const;
    const std::vector<std::unique_ptr<ObjectParameter>>& All() const { return _parameters; }
    // False if there is no parameter of that name.
    bool SetConstraints(std::string_view name, ObjectParameterConstraints constraints) const;

    // Returns the texts of all serialized parameters, for the object's record. None if the list is empty.
    std::optional<StoredParameters> Dump() const;

private:
    std::vector<std::unique_ptr<ObjectParameter>> _parameters;
};

}  // namespace Quarro
