#include "game/editors/levels/LevelFaults.h"

#include "game/level/play/gateways/ExitObject.h"
#include "game/level/play/gateways/StartObject.h"
#include "game/mechanics/switches/DoorMechanicsObject.h"

#include <algorithm>

namespace Quarro::LevelFaults {

template <class T>
static bool Has(const Objects& objects) {
    return std::ranges::any_of(objects,
                               [](const auto& object) { return dynamic_cast<T*>(object.Get()) != nullptr; });
}

bool HasStart(const Objects& objects) { return Has<StartObject>(objects); }

std::string FindExitOrDoorFault(const Objects& objects) {
    if (!Has<ExitObject>(objects)) return NoExitKey;
    auto hasSwitch = [&objects](const DoorMechanicsObject& door) {
        return std::ranges::any_of(objects, [&door](const auto& object) {
            auto* other = dynamic_cast<const ColorLinkedMechanicsObject*>(object.Get());
            return other && other->Index() == door.Index() &&
                   !dynamic_cast<const DoorMechanicsObject*>(other);
        });
    };
    for (const auto& object : objects) {
        auto* door = dynamic_cast<const DoorMechanicsObject*>(object.Get());
        if (door && !door->IsOpen.Value() && !hasSwitch(*door)) return "editor.fault.switch";
    }
    return "";
}

}  // namespace Quarro::LevelFaults
