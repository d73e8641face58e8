#include "game/mechanics/enemies/spider/SpiderMechanicsObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"

namespace Quarro {

REGISTER_COMPONENT(SpiderMechanicsObject);

void SpiderMechanicsObject::ConfigureInternal() {
    InitArmor();
    const auto& item = dynamic_cast<const SpiderMechanicsItem&>(Item());
    _fsm.emplace(_io, BotSettings{item.Velocity});
    ConfigureBot(_io, item.InertiaTime, 0.02f);
}

void SpiderMechanicsObject::Scan(const BotSight& sight) {
    constexpr float Width = 0.4f, Height = 0.4f, Reach = 0.1f, Skin = 0.05f;
    const Vector2 feet = _io.Position, up = _io.UpDir, forward = _io.Forward();
    const Vector2 middle = feet + up * (Height / 2), toFront = forward * (Width / 2);
    _io.MidGround = sight.FindGround(middle, -up, Height / 2 + Reach);
    _io.ForwardGround = sight.FindGround(middle + toFront, -up, Height / 2 + Reach);
    _io.ForwardCliff = sight.FindEdge(feet + toFront - up * Skin, -forward, Width);
    const BotSight::ObstaclesAhead ahead =
        sight.LookAhead(feet + up * Skin, forward, Width / 2 + Reach,
                        [](BlockTypeEnum type) { return type == BlockTypeEnum::Gateway; });
    _io.ForwardWall = ahead.Wall;
    _io.IsPathBlocked = ahead.Blocker.has_value();
}

}  // namespace Quarro
