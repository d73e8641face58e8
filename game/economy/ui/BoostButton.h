#pragma once

#include "engine/flow/Command.h"
#include "engine/ui/UiElement.h"
#include "game/economy/inventory/BoostData.h"

namespace Engine {
class UiImage;
}

namespace Quarro {

class SelectableListEntry;

// A button for one type of boost. Subclasses add details, such as how many the player has.
class BoostButton : public ComponentOf<BoostButton, UiElement> {
public:
    static void Describe(Description<BoostButton>& fields);

    // Shows `boost` and follows its changes. The button can be clicked while `canClick` is true.
    void Configure(const ReadOnlyProperty<BoostData>& boost,
                   const ReadOnlyProperty<bool>& canClick = ReadOnlyProperty<bool>(true));
    // Does the same as a tap.
    void Click() { _click.Execute(); }
    // Calls `onClick` with the boost's type on each click. Subscribe after `Configure`, which ends earlier
    // subscriptions.
    template <class F>
    void Subscribe(F onClick) {
        _boostClicked.Subscribe(std::move(onClick)).AddTo(_disposables);
    }

protected:
    virtual void UpdateUiInternal(const BoostData&) {}

private:
    void UpdateUi(const BoostData& data);

    Ref<UiImage> _icon;
    Ref<SelectableListEntry> _button;
    Subject<BoostTypeEnum> _boostClicked;
    Property<bool> _canClick;
    Command<> _click{_canClick.AsReadOnly()};
    Disposables _disposables;
};

}  // namespace Quarro
