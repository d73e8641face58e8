#pragma once

#include "engine/flow/Operators.h"
#include "game/level/bodies/DynamicPlatformSource.h"

namespace Quarro {

// A body that moving ground can carry. Applying a platform replaces the current one, which doesn't come back
// when the new platform is unapplied. Unapply each platform before destroying it.
class CDynamicPlatformTarget : public RContract<CDynamicPlatformTarget> {
    Property<IDynamicPlatformSource*> _platform{&PlaceholderDynamicPlatformSource::Empty()};

public:
    Command<IDynamicPlatformSource*> Apply;
    // Does nothing if a different platform has been applied since.
    Command<IDynamicPlatformSource*> Unapply;

    const ReadOnlyProperty<Vector2> PlatformVelocity =
        _platform | Select([](IDynamicPlatformSource* platform) { return platform->Velocity.AsReadOnly(); }) |
        SwitchLatest() | ToProperty(Vector2());
    const ReadOnlyProperty<bool> CanDigFromPlatform =
        _platform |
        Select([](IDynamicPlatformSource* platform) { return platform->CanDigFrom.AsReadOnly(); }) |
        SwitchLatest() | ToProperty(false);
    Command<float>& BackPressure() const { return _platform.Value()->BackPressure; }

protected:
    void Initialize() override {
        Apply.Subscribe([this](IDynamicPlatformSource* platform) { _platform.Set(platform); })
            .AddTo(UntilDisposed);
        Unapply
            .Subscribe([this](IDynamicPlatformSource* platform) {
                if (_platform.Value() == platform) _platform.Set(&PlaceholderDynamicPlatformSource::Empty());
            })
            .AddTo(UntilDisposed);
    }
};

}  // namespace Quarro
