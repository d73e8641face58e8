/*
 * Merges a stream of positions and one of radii into a light, and announces each change only after
 * position, radius and bounds agree.
 */
#include "game/level/fog/LightSpotSource.h"

#include "engine/flow/Operators.h"

namespace Quarro {

LightSpotSource::LightSpotSource(const Stream<Vector2>& position, const Stream<float>& radius)
    : _subscription(CombineLatest(position, radius).Subscribe([this](Vector2 newPosition, float newRadius) {
          _position = newPosition;
          _radius = newRadius;
          _rect = Rect::Around(newPosition, {newRadius * 2, newRadius * 2});
          _updated.Next();
      })) {}

}  // namespace Quarro
