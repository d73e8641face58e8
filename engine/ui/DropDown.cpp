/*
 * Lets players choose one of several texts from a list that has its own canvas. `Open` fills the
 * list with copies of a hidden item, shows it and then fits the panel to the content, so the items
 * must be there before the panel is placed. `SetOptions` repeats the filling and placing if the
 * list is already open. `Close` merely hides the list, and the copies are used again next time.
 */
#include "engine/ui/DropDown.h"

#include "engine/data/PropertyKind.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/DropDownItem.h"
#include "engine/ui/FocusSystem.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiSystem.h"
#include "engine/ui/UiTweens.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(DropDown);

void DropDown::Describe(Description<DropDown>& fields) {
    fields.Include<Selectable>()
        .Add("Label", &DropDown::Label)
        .Add("NoneText", &DropDown::NoneText)
        .Add("List", &DropDown::List)
        .Add("Panel", &DropDown::Panel)
        .Add("MaxHeight", &DropDown::MaxHeight)
        .Add("ItemToCopy", &DropDown::ItemToCopy)
        .Add("Options", &DropDown::_options)
        .Add("Selected", &DropDown::_selected)
        .Method<&DropDown::Close>("Close");
}

void DropDown::OnEnabled() {
    if (List) List->Object().SetActive(false);
    if (ItemToCopy) ItemToCopy->Object().SetActive(false);
    // The selection may come from a template, so it is checked against the options here, which
    // also fills the label.
    Select(_selected.Value());
}

void DropDown::OnDisabled() { Close(); }

void DropDown::SetOptions(std::vector<std::string> options) {
    _options = std::move(options);
    // The old index may no longer exist: if option 4 was selected and only three remain, the
    // selection becomes -1.
    Select(_selected.Value());
    if (_isOpen) {
        FillList();
        PlacePanelAndScroll();
    }
}

// An index out of range selects nothing, stored as -1. `ShowSelected` relies on this when it uses
// the index unchecked.
void DropDown::Select(int option) {
    _selected.Set(option >= 0 && option < static_cast<int>(_options.size()) ? option : -1);
    ShowSelected();
}

void DropDown::ShowSelected() {
    if (!Label) return;
    int selected = _selected.Value();
    Label->SetText(selected < 0 ? NoneText : _options[static_cast<std::size_t>(selected)]);
}

void DropDown::OnUsed() {
    if (_isOpen)
        Close();
    else
        Open();
}

bool DropDown::OnBack() {
    // Remembered before `Close` clears it, so the result tells whether there was an open list to
    // close.
    bool wasOpen = _isOpen;
    Close();
    return wasOpen;
}

void DropDown::Open() {
    constexpr double FadeSeconds = 0.1;
    if (_isOpen || !List || !Panel || !ItemToCopy || !CanBeUsed() || !GetCanvas()) return;
    _isOpen = true;
    List->SortingOrder = GetCanvas()->SortingOrder + 1;
    FillList();
    List->Object().SetActive(true);
    PlacePanelAndScroll();
    GetWorld().System<FocusSystem>().CaptureBack(*this);
    if (auto* group = List->Object().Get<CanvasGroup>()) {
        group->Alpha = 0;
        FadeTo(*group, 1, FadeSeconds).AddTo(UntilDisabled);
    }
}

void DropDown::Close() {
    // Clears the flag and tests its old value in one step, so closing twice does nothing.
    if (!std::exchange(_isOpen, false) || !List) return;
    List->Object().SetActive(false);
}

void DropDown::FillList() {
    SceneObject& itemToCopy = ItemToCopy->Object();
    SceneObject& list = *itemToCopy.Parent();
    // The copies come after the hidden item. Those made earlier are used again.
    std::size_t firstCopy = itemToCopy.SiblingIndex() + 1;
    // Runs over the options or the existing copies, whichever are more. With 3 options and 5
    // copies, the last two copies are hidden; with 5 options and 3 copies, two are made.
    for (std::size_t i = 0; i < std::max(_options.size(), list.ChildCount() - firstCopy); ++i) {
        if (i >= _options.size()) {
            list.Child(firstCopy + i).SetActive(false);
            continue;
        }
        SceneObject& object =
            firstCopy + i < list.ChildCount() ? list.Child(firstCopy + i) : Instantiate(itemToCopy);
        auto& item = *object.Get<DropDownItem>();
        bool isSelected = static_cast<int>(i) == _selected.Value();
        item.Owner = this;
        item.OptionIndex = static_cast<int>(i);
        if (item.Label) item.Label->SetText(_options[i]);
        if (item.Mark) item.Mark->SetActive(isSelected);
        object.SetActive(true);
        if (isSelected) GetWorld().System<FocusSystem>().SetFirstSelected(item);
    }
}

void DropDown::PlacePanelAndScroll() {
    GetWorld().System<UiSystem>().UpdateLayout();
    SceneObject& itemToCopy = ItemToCopy->Object();
    const UiRect& content = *UiRect::Of(*itemToCopy.Parent());
    const UiRect& view = *UiRect::Of(*content.Object().Parent());
    // The panel's height beyond that of its view is added to the content. Content of 300 in a
    // panel of 220 with a view of 200 wants 320, if `MaxHeight` allows it.
    float wantedHeight = std::min(MaxHeight, content.Size().Y + Panel->Size().Y - view.Size().Y);

    // The list opens below the drop-down, unless it doesn't fit there and has more room above.
    constexpr float Gap = 6, Margin = 12;
    Rect ownBounds = Area().BoundsOnCanvas(), safeArea = GetCanvas()->SafeArea();
    float roomBelow = ownBounds.Y - safeArea.Y, roomAbove = safeArea.Max().Y - ownBounds.Max().Y;
    // A wanted height of 200 needs 218 below. With 150 below and 400 above, the list opens
    // upwards; with 150 below and 100 above, it stays below and shrinks to 132.
    bool opensBelow = roomBelow - Gap - Margin >= wantedHeight || roomBelow >= roomAbove;
    float anchorY = opensBelow ? 0 : 1;
    // The pivot is the panel's edge nearest the drop-down, so a change of height moves only the
    // far edge.
    Panel->SetPivot({0.5f, 1 - anchorY});
    Panel->SetAnchors({0, anchorY}, {1, anchorY});
    Panel->SetAnchoredPosition({0, opensBelow ? -Gap : Gap});
    // Using the larger room is right even if the list opens below with more room above, because
    // then the wanted height fits and is the smaller value.
    Panel->SetSize({Panel->Size().X, std::min(wantedHeight, std::max(roomBelow, roomAbove) - Gap - Margin)});

    auto* scroll = view.Object().Get<ScrollArea>();
    if (!scroll || _selected.Value() < 0) return;
    // The hidden item comes before the copies, so option 0 is the sibling right after it.
    std::size_t selected = itemToCopy.SiblingIndex() + 1 + static_cast<std::size_t>(_selected.Value());
    scroll->ScrollIntoView(*UiRect::Of(itemToCopy.Parent()->Child(selected)));
}

}  // namespace Engine
