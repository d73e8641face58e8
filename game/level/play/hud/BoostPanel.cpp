/*
 * Builds one button for each boost that is available when `Show` runs, and folds or unfolds their
 * column. `IsOpen` is the single switch: clicks, keys and a used boost change it, and its
 * subscription in `Show` moves the column and the focus. `Construct` must come first, because it
 * measures the open layout that the folding relies on. `OnFrame` then keeps passing on whether
 * each boost can be used.
 */
#include "game/level/play/hud/BoostPanel.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Random.h"
#include "engine/scene/Copies.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/StackLayout.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiTweens.h"
#include "game/input/SystemInputEnum.h"
#include "game/input/glyphs/ControlGlyphHint.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/play/hud/BoostUseButton.h"
#include "game/ui/buttons/AdvancedButtonWrapper.h"
#include "game/ui/lists/SelectableListView.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(BoostPanel);

void BoostPanel::Describe(Description<BoostPanel>& fields) {
    fields.Require("InventoryButton", &BoostPanel::_inventoryButton)
        .Add("InventoryCount", &BoostPanel::_inventoryCount)
        .Add("InventoryGlyph", &BoostPanel::_inventoryGlyph)
        .Add("CloseBoostsBackButton", &BoostPanel::_backdropButton)
        .Add("CloseBoostsBackGroup", &BoostPanel::_backdropGroup)
        .Require("BoostButtonTemplate", &BoostPanel::_boostButtonTemplate)
        .Require("BoostsCanvasGroup", &BoostPanel::_boostsCanvasGroup)
        .Require("BoostsLayout", &BoostPanel::_boostsLayout)
        .Add("BoostsListView", &BoostPanel::_boostsListView);
}

void BoostPanel::Construct(SceneToLevelModel& sceneModel) {
    _sceneModel = &sceneModel;
    // Must be read before `SetUnfolded` below, which overwrites the layout's spacing with the
    // folded value.
    _openSpacing = _boostsLayout->Spacing();
    _buttonHeight = UiRect::Of(_boostButtonTemplate->Object())->SizeDelta().Y;
    _boostButtonTemplate->Object().SetActive(false);
    _inventoryButton->OnClick().Subscribe([this] { IsOpen.Set(!IsOpen.Value()); }).AddTo(UntilDestroyed);
    if (_backdropButton)
        _backdropButton->Clicked.Subscribe([this] { IsOpen.Set(false); }).AddTo(UntilDestroyed);
    if (_boostsListView) {
        _boostsListView->Selection
            .Subscribe([this](const SelectionInfo& selection) {
                auto index = static_cast<std::size_t>(selection.Index);
                // The sign is checked because a negative index, cast to `size_t`, would turn into
                // a huge number.
                if (selection.Index >= 0 && index < _entries.size()) Wobble(_entries[index]);
            })
            .AddTo(UntilDestroyed);
    }
    SetUnfolded(false, true);
    // `Show` activates the panel if there are any boosts.
    Object().SetActive(false);
}

void BoostPanel::Show(IBoostsToolset& boosts) {
    _boosts = &boosts;
    for (const ReadOnlyProperty<BoostData>& boost : boosts.GetBoostsEnumerable()) {
        // A boost that becomes available later gets no button, since this loop runs only here.
        if (boost.Value().IsAvailable()) AddButton(boost);
    }
    // Without entries, nothing listens to `IsOpen` and the panel stays inactive. `UpdateFocus` can
    // therefore count on at least one entry.
    if (_entries.empty()) return;
    Object().SetActive(true);
    IsOpen
        .Subscribe([this](bool isOpen) {
            SetUnfolded(isOpen, false);
            UpdateFocus(isOpen);
        })
        .AddTo(UntilDestroyed);
}

void BoostPanel::AddButton(const ReadOnlyProperty<BoostData>& boost) {
    SceneObject& pattern = _boostButtonTemplate->Object();
    auto& button = Instantiate(pattern).Need<BoostUseButton>();
    button.Object().SetName(EnumText(boost.Value().Type()));
    // The copy is made from a template that `Construct` has switched off.
    button.Object().SetActive(true);
    // `CanUse` lives on the heap because the button is given a reference to it below, and the
    // entries themselves move when the vector grows.
    _entries.push_back({button, boost.Value().Type(), std::make_unique<Property<bool>>(false), {}});
    std::size_t index = _entries.size() - 1;
    button.Configure(boost, *_entries.back().CanUse);
    // Captures the index rather than the entry, whose address changes as later buttons are added.
    button.Subscribe([this, index](BoostTypeEnum type) {
        Wobble(_entries[index]);
        UseBoost(type);
    });
    boost.Subscribe([this] { UpdateInventoryButton(); }).AddTo(UntilDestroyed);
    auto* entry = button.Object().Get<SelectableListEntry>();
    if (_boostsListView && entry) _boostsListView->Entries().Add(*entry);
}

void BoostPanel::UpdateInventoryButton() {
    // Adds up the types that have a button: 2 of one and 3 of another show as 5. At 0, the key
    // hint disappears.
    int count = 0;
    for (const Entry& entry : _entries) count += _boosts->ObserveBoost(entry.Type).Value().Count();
    if (_inventoryCount) _inventoryCount->SetText(std::to_string(count));
    if (_inventoryGlyph)
        _inventoryGlyph->SetAction(count > 0 ? ExtendedSystemInputEnum::ActionL1
                                             : ExtendedSystemInputEnum::None);
}

void BoostPanel::OnFrame() {
    if (!_boosts) return;
    bool canUseBoosts = _sceneModel->CanUseBoost.Value();
    // Needs both the level's permission and the toolset's consent for that type. Both are read
    // anew each frame, so no change has to be announced.
    for (Entry& entry : _entries) entry.CanUse->Set(canUseBoosts && _boosts->CanUseBoost(entry.Type));
}

void BoostPanel::UseBoost(BoostTypeEnum type) {
    // `CanUse` is refreshed only once a frame, so the toolset is asked again at the moment of use.
    if (!_boosts->CanUseBoost(type)) return;
    _sceneModel->UseBoost.Execute(type);
    IsOpen.Set(false);
}

bool BoostPanel::ProcessInput(SystemInputEnum command) {
    if (!IsOpen.Value() || !_boostsListView) return false;
    _boostsListView->ProcessInput(command);
    // The panel is open here, so the click toggles it shut along the same path as a tap on the
    // button.
    if (IsBack(command) || command == SystemInputEnum::ActionL1) _inventoryButton->Click();
    // Also true for keys that did nothing, so that `GameUiWindow` doesn't act on them behind the
    // open panel.
    return true;
}

void BoostPanel::ClickInventoryButton() {
    if (_inventoryButton->Object().IsActive()) _inventoryButton->Click();
}

void BoostPanel::SetInventoryButtonShown(bool isShown) { _inventoryButton->Object().SetActive(isShown); }

void BoostPanel::UpdateFocus(bool isOpen) {
    // While the panel is open, keys choose a boost instead of moving Pelko.
    GetCanvas()->TakesFocus = isOpen;
    if (!isOpen || !_boostsListView) return;
    auto firstUsable = std::ranges::find_if(
        _entries, [this](const Entry& entry) { return _boosts->CanUseBoost(entry.Type); });
    // If no boost can be used, the first one is selected. The position in `_entries` doubles as
    // the list's index, which relies on both being filled in the same order.
    auto selected = firstUsable == _entries.end() ? _entries.begin() : firstUsable;
    _boostsListView->ResetSelectedOption(static_cast<int>(selected - _entries.begin()));
}

void BoostPanel::SetUnfolded(bool isOpen, bool isImmediate) {
    constexpr double OpenSeconds = 0.4, CloseSeconds = 0.2, FadeSeconds = 0.1, DimSeconds = 0.2;
    if (_backdropGroup) {
        // While closed, the backdrop must let the pointer through, or it would catch taps meant
        // for the level.
        _backdropGroup->Interactable = _backdropGroup->CatchesPointer = isOpen;
        _dimTween = FadeTo(*_backdropGroup, isOpen ? 1 : 0, isImmediate ? 0 : DimSeconds);
    }
    // When folded, all buttons lie on top of one another, just above where the open column begins.
    auto unfoldTo = [this](float fraction) {
        // Remembered at each step, so that a panel reversed halfway starts from where it stands
        // instead of jumping.
        _unfoldedFraction = fraction;
        // A spacing of minus one button height cancels the button's own height. With a height of
        // 100 and an open spacing of 10, the spacing runs from -100 through -45 at half to 10,
        // while the padding runs from -100 through -50 to 0.
        _boostsLayout->SetSpacing(Lerp(-_buttonHeight, _openSpacing, fraction));
        _boostsLayout->SetPadding({0, 0, 0, Lerp(-_buttonHeight, 0, fraction)});
    };
    _boostsCanvasGroup->Interactable = _boostsCanvasGroup->CatchesPointer = isOpen;
    if (isImmediate) {
        // Running tweens would otherwise overwrite the values set below.
        _foldTween.Kill();
        _fadeTween.Kill();
        unfoldTo(isOpen ? 1 : 0);
        _boostsCanvasGroup->Alpha = isOpen ? 1 : 0;
        return;
    }
    _foldTween = AnimateFrom(_unfoldedFraction, isOpen ? 1.0f : 0.0f, isOpen ? OpenSeconds : CloseSeconds,
                             std::move(unfoldTo))
                     .BoundTo(*this)
                     .Eased(isOpen ? Ease::OutBack : Ease::Linear);
    // When closing, the fade waits 0.1 s and lasts 0.1 s, so it ends together with the 0.2 s fold.
    // When opening, it starts at once, so the buttons are visible as they spread.
    _fadeTween = FadeTo(*_boostsCanvasGroup, isOpen ? 1 : 0, FadeSeconds).Delayed(isOpen ? 0 : FadeSeconds);
    if (!isOpen) return;
    for (Entry& entry : _entries) {
        constexpr float SwingDegrees = 8;
        SceneObject& button = entry.Button->Object();
        // Sets the tilt outright, so whatever angle an earlier swing left doesn't matter.
        button.SetLocalRotation(Random::Visual().Range(0, 2) ? SwingDegrees : -SwingDegrees);
        entry.SwingTween = RotateTo(button, 0, 2).Eased(Ease::OutElastic);
    }
}

void BoostPanel::Wobble(Entry& entry) {
    constexpr float SwingDegrees = 10;
    SceneObject& button = entry.Button->Object();
    // The old swing must stop first, as it would go on turning the same button. Starting again
    // from upright keeps quick repeated presses from adding up.
    entry.SwingTween.Kill();
    button.SetLocalRotation(0);
    Sequence wobble;
    wobble.Append(RotateTo(button, Random::Visual().Range(0, 2) ? SwingDegrees : -SwingDegrees, 0.1))
        .Append(RotateTo(button, 0, 1.5).Eased(Ease::OutElastic));
    entry.SwingTween = std::move(wobble);
}

}  // namespace Quarro
