#pragma once

#include "engine/flow/Property.h"
#include "engine/ui/Selectable.h"

#include <string>
#include <vector>

namespace Engine {

class Canvas;
class DropDownItem;
class UiLabel;

// Shows one of several options; a tap opens the list of all of them.
class DropDown : public ComponentOf<DropDown, Selectable> {
public:
    static void Describe(Description<DropDown>& fields);

    // Shows the selected option, or `NoneText` if there is none.
    Ref<UiLabel> Label;
    std::string NoneText;
    // The list of options, hidden while closed. It has its own canvas, so that nothing clips or covers it.
    Ref<Canvas> List;
    // The frame around the options. Opening the list makes it as high as the options need, up to `MaxHeight`
    // and the room on the screen.
    Ref<UiRect> Panel;
    float MaxHeight = 420;
    // The hidden item that is copied for each option. The copies become its siblings.
    Ref<DropDownItem> ItemToCopy;

    const std::vector<std::string>& Options() const { return _options; }
    // The selected index stays the same if there still is an option for it. Otherwise none is selected.
    void SetOptions(std::vector<std::string> options);
    // The index of the selected option; -1 means none.
    const Property<int>& Selected() const { return _selected; }
    void Select(int option);

    bool IsOpen() const { return _isOpen; }
    void Open();
    void Close();

    void OnUsed() override;
    void OnEnabled() override;
    void OnDisabled() override;
    bool OnBack() override;

private:
    void ShowSelected();
    void FillList();
    void PlacePanelAndScroll();

    std::vector<std::string> _options;
    Property<int> _selected{-1};
    bool _isOpen = false;
};

}  // namespace Engine
