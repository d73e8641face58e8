#include "game/player/view/PlayerMindVisualization.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/InputModel.h"
#include "game/input/touch/CWorldTouch.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(PlayerMindVisualization);

constexpr float ScaleSeconds = 0.5f;

void MindIcon::Describe(Description<MindIcon>& fields) {
    fields.Add("Thought", &MindIcon::Thought).Add("Icon", &MindIcon::Icon);
}

void PlayerMindVisualization::Describe(Description<PlayerMindVisualization>& fields) {
    fields.Add("Bubble", &PlayerMindVisualization::Bubble)
        .Require("Collider", &PlayerMindVisualization::Collider)
        .Require("IconSlot", &PlayerMindVisualization::IconSlot)
        .Add("ShowTime", &PlayerMindVisualization::ShowTime)
        .Add("MindIcons", &PlayerMindVisualization::MindIcons);
}

void PlayerMindVisualization::OnCreated() {
    if (!Bubble) Bubble = &Object();
    SetVisible(false, true);
}

void PlayerMindVisualization::Configure(CharacterMindModel& mind, CWorldTouch& touch, InputModel& input,
                                        const ReadOnlyProperty<bool>& canShow) {
    mind.SetThinkPeriod(ShowTime);
    mind.Thoughts()
        .Subscribe([this, canShow](CharacterThoughtsEnum thought) {
            if (canShow.Value()) Show(thought);
        })
        .AddTo(UntilDestroyed);
    canShow.Subscribe([this] { SetVisible(false, true); }).AddTo(UntilDestroyed);
    input.BindSource(_source).AddTo(UntilDestroyed);
    touch.Click
        .Subscribe([this](const WorldTouch& click) {
            if (_isVisible && Collider->Bounds().Contains(click.World))
                _source.Command.Set(MakeHeld<ActionInputCommand>());
        })
        .AddTo(UntilDestroyed);
}

void PlayerMindVisualization::Show(CharacterThoughtsEnum thought) {
    auto entry = std::ranges::find(MindIcons, thought, &MindIcon::Thought);
    bool hasIcon = thought != CharacterThoughtsEnum::None && entry != MindIcons.end() && entry->Icon;
    // The old icon stays while the bubble shrinks.
    if (hasIcon) IconSlot->Sprite = entry->Icon;
    SetVisible(hasIcon, false);
}

void PlayerMindVisualization::SetVisible(bool isVisible, bool isImmediate) {
    if (!isImmediate && isVisible == _isVisible) return;
    _isVisible = isVisible;
    float scale = isVisible ? 1 : 0;
    _scaleTween.Kill();
    if (isImmediate) {
        Bubble->SetLocalScale({scale, scale});
    } else {
        _scaleTween = ScaleTo(*Bubble, scale, ScaleSeconds).Eased(isVisible ? Ease::OutBack : Ease::InBack);
    }
}

}  // namespace Quarro
