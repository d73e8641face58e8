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

void BoostButton::Configure(const ReadOnlyProperty<BoostData>& dataStream,
                            const ReadOnlyProperty<bool>& canExecute) {
    _disposables.Clear();
    dataStream.Subscribe([this](const BoostData& data) { UpdateUi(data); }).AddTo(_disposables);
    Quarro::Subscribe(canExecute, _canExecute).AddTo(_disposables);
    BindTo(_click, *_button).AddTo(_disposables);
    _click.Subscribe([this, dataStream] { _boostClicked.Next(dataStream.Value().Type()); })
        .AddTo(_disposables);
}

void BoostButton::UpdateUi(const BoostData& data) {
    _icon->SetSprite(data.GetItem().Icon.Load());
    UpdateUiInternal(data);
}

}  // namespace Quarro
