/*
 * Feeds the spider's state machine with what surrounds him. `ConfigureInternal` builds the machine
 * on the shared `_ioModel` and must come first, `Scan` writes its findings into that model, and
 * the machine reads them when it is ticked.
 */
#include "game/mechanics/enemies/spider/SpiderMechanicsObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"

namespace Quarro {

REGISTER_COMPONENT(SpiderMechanicsObject);

void SpiderMechanicsObject::ConfigureInternal() {
    AddArmorParameter();
    const auto& item = dynamic_cast<const SpiderMechanicsItem&>(Item());
    _fsm.emplace(_ioModel, BotSettings{item.Velocity});
    ConfigureBot(_ioModel, item.InertiaTime, 0.02f);
}

void SpiderMechanicsObject::Scan(const BotSight& sight) {
    constexpr float Width = 0.4f, Height = 0.4f, Reach = 0.1f, Skin = 0.05f;
    const Vector2 feet = _ioModel.Position, up = _ioModel.UpDir, forward = _ioModel.Forward();
    const Vector2 middle = feet + up * (Height / 2), frontOffset = forward * (Width / 2);
    // The probe starts at half his height, so its length of 0.2 + 0.1 = 0.3 reaches 0.1 below his
    // feet.
    _ioModel.MidGround = sight.FindGround(middle, -up, Height / 2 + Reach);
    _ioModel.ForwardGround = sight.FindGround(middle + frontOffset, -up, Height / 2 + Reach);
    // Looks backwards from under his front, since the face of a corner he has passed lies behind
    // that point.
    _ioModel.ForwardCliff = sight.FindEdge(feet + frontOffset - up * Skin, -forward, Width);
    const BotSight::ObstaclesAhead obstacles =
        sight.LookAhead(feet + up * Skin, forward, Width / 2 + Reach,
                        [](BlockTypeEnum type) { return type == BlockTypeEnum::Gateway; });
    _ioModel.ForwardWall = obstacles.Wall;
    _ioModel.IsPathBlocked = obstacles.BlockerDistance.has_value();
}

}  // namespace Quarro
