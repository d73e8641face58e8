/*
 * Joins a boost controller with the `IJetpack` that Pelko wears, taking the flight settings from
 * the item and keeping the remaining time itself.
 */
#pragma once

#include "game/content/items/boosts/BoostItems.h"
#include "game/economy/inventory/BoostController.h"
#include "game/player/IJetpack.h"

namespace Quarro {

// A jetpack that Pelko wears until its time is up.
class JetpackBoostController final : public BoostController<JetpackBoostItem>, public IJetpack {
public:
    using BoostController::BoostController;
    // Disposes here, since a base destructor could no longer reach this class's `DisposeInternal`,
    // and Pelko would keep a dangling pointer.
    ~JetpackBoostController() override { Dispose(); }

    ReadOnlyProperty<bool> IsActive() const override { return _isActive; }
    ReadOnlyProperty<float> TimeLeft() const override { return _timeLeft; }
    const Curve& HorizontalVelocity() const override { return Item->HorizontalVelocity; }
    const Curve& VerticalVelocity() const override { return Item->VerticalVelocity; }
    float SmoothTime() const override { return Item->SmoothTime; }
    bool Tick(float deltaTime) override;

private:
    void ActivateInternal() override;
    void DisposeInternal() override;
    void SetTimeLeft(float seconds);

    Property<float> _timeLeft;
    // True exactly while `_timeLeft` is above 0; `SetTimeLeft` updates both.
    Property<bool> _isActive;
};

}  // namespace Quarro
