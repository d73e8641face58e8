#pragma once

#include "game/meta/engagement/ISocialManager.h"

namespace Quarro {

// Remembers whether the player is signed in.
class SocialManagerBase : public ISocialManager {
public:
    ReadOnlyProperty<bool> IsAuthenticated() const override { return _isAuthenticated; }

protected:
    Property<bool> _isAuthenticated;
};

}  // namespace Quarro
