#include "game/level/cameras/WorldCameraOffsetModel.h"

namespace Quarro {

Subscription WorldCameraOffsetModel::OverrideOffset(Vector2 offset) {
    int token = ++_lastToken;
    _offsets.push_back({offset, token});
    UpdateOffset();
    return Subscription::OnEnd([this, token] {
        std::erase_if(_offsets, [token](const Override& each) { return each.Token == token; });
        UpdateOffset();
    });
}

void WorldCameraOffsetModel::SetRestingOffset(Vector2 offset) {
    _restingOffset = offset;
    UpdateOffset();
}

}  // namespace Quarro
