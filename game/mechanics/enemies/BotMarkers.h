#pragma once

#include "engine/base/EnumNames.h"
#include "engine/scene/ComponentType.h"
#include "game/app/RContract.h"

namespace Quarro {

// Markers for objects that enemies' rays can hit. Each marker has a contract, which enemies look for, and a
// component that gives its object this contract.

NAMED_ENUM(BlockTypeEnum, Unknown = 0, Gateway = 1, Abyss = 2, Custom = 3)

// A place where walkers and spiders turn back. Spiders ignore every type but `Gateway`. Walkers who ignore
// cliffs also ignore an `Abyss`.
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

// A slope that walkers can walk on. They turn back at slopes without this marker.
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
