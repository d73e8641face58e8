#include "game/economy/shop/ShopReminder.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ShopReminder);

}  // namespace Quarro
