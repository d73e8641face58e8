#pragma once

#include "engine/flow/Disposables.h"
#include "game/content/items/boosts/BoostItem.h"
#include "game/economy/inventory/IBoostController.h"

#include <concepts>
#include <memory>

namespace Quarro {

class BoostContextModel;
class PlayerModel;

// Base of the classes that carry out boosts in levels. A controller can be activated and disposed only once.
// Its creator must dispose it.
template <std::derived_from<BoostItem> T>
class BoostController : public IBoostController {
public:
    // `Item` is null if the given item isn't a `T`.
    BoostController(const std::shared_ptr<const BoostItem>& item, int level, PlayerModel& player,
                    BoostContextModel& context)
        : Item(std::dynamic_pointer_cast<const T>(item)), Level(level), Player(player), Context(context) {}
    // Marks the boost as disposed even if nobody has called `Dispose`: otherwise `BoostsToolset` would count
    // it as active for ever.
    ~BoostController() override { _stage.Set(BoostActivationStage::Disposed); }

    ReadOnlyProperty<BoostActivationStage> ActivationStage() const final { return _stage; }
    void Activate() final {
        if (_stage.Value() != BoostActivationStage::Unused) return;
        _stage.Set(BoostActivationStage::Activated);
        ActivateInternal();
    }
    void Dispose() final {
        if (_stage.Value() == BoostActivationStage::Disposed) return;
        _stage.Set(BoostActivationStage::Disposed);
        DisposeInternal();
        UntilDisposed.Dispose();
    }

protected:
    virtual void DisposeInternal() = 0;
    virtual void ActivateInternal() = 0;

    const std::shared_ptr<const T> Item;
    const int Level;
    PlayerModel& Player;
    BoostContextModel& Context;
    Disposables UntilDisposed;

private:
    Property<BoostActivationStage> _stage{BoostActivationStage::Unused};
};

}  // namespace Quarro
