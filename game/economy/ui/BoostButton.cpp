/*
 * Binds a button to a boost and a click condition, and redraws it when the boost changes; clicks
 * leave through a subject that carries the boost's type.
 */
#include "game/economy/ui/BoostButton.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/UiBindings.h"
#include "game/ui/lists/SelectableListEntry.h"

namespace Quarro {

REGISTER_COMPONENT(BoostButton);

void BoostButton::Describe(Description<BoostButton>& fields) {
    fields.Require("Icon", &BoostButton::_icon).Require("Button", &BoostButton::_button);
}

void BoostButton::Configure(const ReadOnlyProperty<BoostData>& boost,
                            const ReadOnlyProperty<bool>& canClick) {
    // Ends the bindings of an earlier call, so that the old boost no longer drives the button.
    _disposables.Clear();
    boost.Subscribe([this](const BoostData& data) { UpdateUi(data); }).AddTo(_disposables);
    Quarro::Subscribe(canClick, _canClick).AddTo(_disposables);
    BindTo(_click, *_button).AddTo(_disposables);
    // Reads the type at the time of the click, so it follows changes of the boost.
    _click.Subscribe([this, boost] { _boostClicked.Next(boost.Value().Type()); }).AddTo(_disposables);
}

void BoostButton::UpdateUi(const BoostData& data) {
    _icon->SetSprite(data.GetItem().Icon.TryLoad());
    UpdateUiInternal(data);
}

}  // namespace Quarro
