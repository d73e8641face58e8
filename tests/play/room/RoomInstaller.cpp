/*
 * Binds the `Diary` in the container, so that components such as the door can ask for it in
 * `Construct`.
 */
#include "engine/scene/Installer.h"
#include "engine/scene/RegisterComponent.h"
#include "tests/play/room/Diary.h"

namespace Room {

using namespace Engine;

class RoomInstaller : public ComponentOf<RoomInstaller, Installer> {
public:
    void InstallBindings(Container& container) override { container.Bind<Diary>(); }
};

REGISTER_COMPONENT(RoomInstaller);

}  // namespace Room
