#include "game/content/StageItem.h"

#include "engine/data/Describe.h"

namespace Quarro {

void StageItem::Describe(Description<StageItem>& fields) { fields.Add("ResourceId", &StageItem::ResourceId); }

}  // namespace Quarro
