#pragma once

#include "engine/base/EnumNames.h"
#include "engine/scene/ComponentType.h"
#include "game/app/RContract.h"

namespace Quarro {

// Markers for objects that enemies' rays can hit. Each is a contract, and a component that adds it to an
// object in a template.

NAMED_ENUM(BlockTypeEnum, Unknown = 0, Gateway = 1, Abyss = 2, Custom = 3)

// A place where enemies turn back.
class CBotPathBlocker : public RContract<CBotPathBlocker> {
public:
    BlockTypeEnum BlockType = BlockTypeEnum::Unknown;
};
class BotPathBlocker : public ComponentOf<BotPathBlocker> {
public:
    static void Describe(Description<BotPathBlocker>& fields);

    BlockTypeEnum BlockType = BlockTypeEnum::Unknown;

    void OnCreated() override;
};

// Steep ground that walkers can climb all the same.
class CWalkableSlope : public RContract<CWalkableSlope> {};
class WalkableSlope : public ComponentOf<WalkableSlope> {
public:
    void OnCreated() override;
};

// Somebody whom enemies look for.
class CEnemyTarget : public RContract<CEnemyTarget> {};
class EnemyTarget : public ComponentOf<EnemyTarget> {
public:
    void OnCreated() override;
};

}  // namespace Quarro
