#include "engine/flow/operators/Junction.h"

namespace Engine {

void JunctionBase::CutInlets(const Link* except) {
    Held<JunctionBase> alive(this);
    // Cutting an inlet removes it from the list, and may cut others, too.
    for (std::size_t i = _inlets.size(); i-- > 0;) {
        if (i < _inlets.size() && _inlets[i] != except) Held<Link>(_inlets[i])->Cut();
    }
}

}  // namespace Engine
