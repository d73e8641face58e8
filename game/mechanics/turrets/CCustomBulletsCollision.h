#pragma once

#include "engine/base/EnumNames.h"
#include "game/app/RContract.h"

namespace Quarro {

NAMED_ENUM(ShooterTypeEnum, Enemy = 0, Player = 1)
NAMED_ENUM(BulletCollisionsEnum, None = 0, EnemyBullets = 1, PlayerBullets = 2, All = 255)

// Decides whose bullets an object stops. All other bullets pass through it. Without this contract, a
// solid object stops all bullets. While an object is immortal, it stops none.
class CCustomBulletsCollision : public RContract<CCustomBulletsCollision> {
public:
    void Configure(BulletCollisionsEnum collideWith) { _collideWith = collideWith; }

    bool CheckBulletCollision(ShooterTypeEnum shooter) const {
        auto kind = shooter == ShooterTypeEnum::Enemy ? BulletCollisionsEnum::EnemyBullets
                                                      : BulletCollisionsEnum::PlayerBullets;
        return (static_cast<int>(_collideWith) & static_cast<int>(kind)) != 0;
    }

private:
    BulletCollisionsEnum _collideWith = BulletCollisionsEnum::All;
};

}  // namespace Quarro
