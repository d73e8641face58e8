/*
 * Sends navigation keys to lists and grids and checks which entry ends up selected. `CreateList`
 * builds a list of named entries from a template and runs one frame; `IndexAfter` puts the
 * selection on an entry, sends a key and returns the new index. The first two tests run tables of
 * such steps. The other two change the entries or their state and check that the selection follows
 * its entry and that Ok clicks it.
 */
#include "engine/data/Json.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/input/SystemInputEnum.h"
#include "game/ui/lists/SelectableListView.h"

#include <gmock/gmock.h>

using namespace Quarro;
using enum SystemInputEnum;

namespace {

struct SelectableListsTest : testing::Test {
    // Creates a list with `count` entries, and deactivates those whose indices are in `inactive`.
    SelectableListView& CreateList(const std::string& list, int count,
                                   const std::vector<int>& inactive = {}) {
        std::string entries, references;
        for (int i = 0; i < count; ++i) {
            // The comma comes before each entry but the first, so both JSON arrays stay valid,
            // also when `count` is 0.
            std::string name = "E" + std::to_string(i), comma = i > 0 ? ", " : "";
            entries +=
                comma + R"({"Name": ")" + name +
                R"(", "Components": [{"Type": "UiImage"}, {"Type": "Button"}, {"Type": "SelectableListEntry"}]})";
            references += comma + "\"" + name + "\"";
        }
        // `list` is a JSON object without its closing brace. The entries and the brace are added
        // here, so callers must leave it open.
        Template listTemplate(Json::Parse(R"({"Components": [{"Type": "Canvas"}, )" + list +
                                          R"(, "EntriesOnStart": [)" + references + R"(]}], "Children": [)" +
                                          entries + "]}"));
        SceneObject& object = listTemplate.Instantiate(Game.GetWorld().Scene(), Services);
        // Done before the first frame, so the list never runs a frame with these entries active.
        for (int i : inactive) object.Child(static_cast<std::size_t>(i)).SetActive(false);
        Game.Step(0.02);
        return object.Need<SelectableListView>();
    }
    // Sets the selection anew each time, so the steps of a table don't depend on each other. If
    // the key does nothing, the result is `from`.
    int IndexAfter(SelectableListView& list, int from, SystemInputEnum command) {
        list.Selection.Set(SelectionInfo::NoSource(from));
        list.ProcessInput(command);
        return list.Selection.Value().Index;
    }

    Loop Game{Workers::Mode::Repeatable};
    Container Services;
};

// A key press with the index selected before it and the index expected after it.
struct Step {
    int From;
    SystemInputEnum Command;
    int To;
};

}  // namespace

TEST_F(SelectableListsTest, KeysWrapAroundAColumnAndSkipInactiveEntries) {
    auto& list = CreateList(R"({"Type": "LinearSelectableListView")", 4, {2});
    // Entry 2 is inactive, so Down leads from 1 to 3. Right runs across the column and changes
    // nothing.
    for (Step step :
         {Step{1, NavigationDown, 3}, {3, NavigationDown, 0}, {0, NavigationUp, 3}, {0, NavigationRight, 0}})
        EXPECT_EQ(IndexAfter(list, step.From, step.Command), step.To) << step.From;
    auto& emptyList = CreateList(R"({"Type": "LinearSelectableListView")", 0);
    // Without entries the selection stays as it was set, though no entry has that index.
    EXPECT_EQ(IndexAfter(emptyList, 0, NavigationDown), 0);
    // There is nothing to click; the call just has to return.
    emptyList.ProcessInput(Ok);
}

TEST_F(SelectableListsTest, KeysWrapAroundAGridAndTheSelectionSkipsInactiveEntries) {
    // The second entry is inactive. Numbered without it, the entries form the rows 0 1 2 / 3 4 5 / 6. `index`
    // converts these numbers to indices in the list.
    auto& gridByRows = CreateList(R"({"Type": "GridSelectableListView", "Count": 3)", 8, {1});
    // Shifts the numbers behind the inactive entry 1: 0 stays 0, 1 becomes 2 and 6 becomes 7.
    auto index = [](int active) { return active > 0 ? active + 1 : 0; };
    // Entry 6 is alone in its row, so Right stays there. Down from 4 wraps to 1, as the last row
    // has no second column, and for the same reason Up from 1 ends at 4.
    for (Step step : {Step{6, NavigationRight, 6},
                      {4, NavigationDown, 1},
                      {3, NavigationDown, 6},
                      {1, NavigationUp, 4},
                      {3, NavigationLeft, 5},
                      {5, NavigationRight, 3}})
        EXPECT_EQ(IndexAfter(gridByRows, index(step.From), step.Command), index(step.To)) << step.From;
    // The entries form the rows 0 2 4 / 1 3.
    auto& gridByColumns =
        CreateList(R"({"Type": "GridSelectableListView", "Constraint": "FixedRowCount", "Count": 2)", 5);
    // With two rows, the entries fill column after column. The lower row holds just 1 and 3, so
    // Right goes back and forth between them, and 4 is alone in its column.
    for (Step step : {Step{1, NavigationRight, 3},
                      {3, NavigationRight, 1},
                      {4, NavigationDown, 4},
                      {0, NavigationLeft, 4}})
        EXPECT_EQ(IndexAfter(gridByColumns, step.From, step.Command), step.To) << step.From;
    // Entry 0 is selected although it is inactive. When entry 2 is deactivated too, the selection moves to
    // the next active entry.
    gridByRows.Object().Child(0).SetActive(false);
    gridByRows.Selection.Set(SelectionInfo::NoSource(0));
    gridByRows.Object().Child(2).SetActive(false);
    // Entries 0, 1 and 2 are now inactive, so 3 is the next one. This takes effect without another
    // frame.
    EXPECT_EQ(gridByRows.Selection.Value().Index, 3);
}

TEST_F(SelectableListsTest, TheSelectionStaysOnItsEntryWhileActive) {
    auto& list = CreateList(R"({"Type": "LinearSelectableListView")", 4);
    auto entries = list.Entries().begin();
    // Copies, because removing and inserting entries changes what the positions refer to.
    SelectableListView::Entry first = entries[0], third = entries[2];
    list.Selection.Set(SelectionInfo::FromNavigation(2));
    EXPECT_TRUE(third->IsSelected.Value());
    list.Entries().Remove(first);
    // The third entry moved up from index 2 to 1, and the selection went with it.
    EXPECT_EQ(list.Selection.Value().Index, 1);
    EXPECT_TRUE(third->IsSelected.Value());
    list.Entries().Insert(0, first);
    EXPECT_TRUE(third->IsSelected.Value());
    // The selection also stays when the entry right before it is removed.
    SelectableListView::Entry second = list.Entries()[1];
    list.Entries().Remove(second);
    EXPECT_TRUE(third->IsSelected.Value());
    list.Entries().Insert(1, second);
    EXPECT_TRUE(third->IsSelected.Value());
    // When the selected entry becomes inactive, the previous one is selected a frame later.
    third->Object().SetActive(false);
    // No frame has run yet, so the selection is unchanged.
    EXPECT_EQ(list.Selection.Value().Index, 2);
    Game.Step(0.02);
    Game.Step(0.02);
    EXPECT_EQ(list.Selection.Value().Index, 1);
}

TEST_F(SelectableListsTest, OkClicksTheSelectedEntryIfInteractable) {
    auto& list = CreateList(R"({"Type": "LinearSelectableListView")", 2);
    int clicks = 0;
    SelectableListEntry& entry = *list.Entries()[1];
    entry.OnClick().Subscribe([&] { ++clicks; }).Detach();
    list.Selection.Set(SelectionInfo::NoSource(1));
    list.ProcessInput(Ok);
    // Uses the button directly. Together with the Ok before it, this makes two clicks, so both
    // ways reach the same event.
    entry.Object().Need<Button>().Use();
    EXPECT_EQ(clicks, 2);
    entry.SetInteractable(false);
    list.ProcessInput(Ok);
    EXPECT_EQ(clicks, 2);
    // The list is disabled before the entry becomes interactable again, so now just the list can
    // hold back the click.
    list.SetEnabled(false);
    entry.SetInteractable(true);
    list.ProcessInput(Ok);
    EXPECT_EQ(clicks, 2);
}
