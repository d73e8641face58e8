#include "engine/data/Assets.h"
#include "game/content/items/StagesDatabase.h"
#include "game/story/dialogs/DialogBindings.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum DialogIdEnum;

// The ids of these dialogs are computed from the stage and the part of its artifact. Each part has a dialog
// before it is put into the portal, and one after.
TEST(DialogBindingsTest, FindTheDialogsOfEachPart) {
    Assets content{"assets"};
    PortalDialogBindings portal;
    const std::string first = StagesDatabase::Instance()->All().at(0)->ResourceId;
    const std::string second = StagesDatabase::Instance()->All().at(1)->ResourceId;
    EXPECT_EQ(portal.GetPortalRevealedDialog(first, true), PortalRevealed1);
    EXPECT_EQ(portal.GetPortalCompleteDialog(first, true), PortalComplete1);
    // The second stage has no such dialog: it ends with a film and a cutscene instead.
    EXPECT_EQ(portal.GetPortalCompleteDialog(second, true), Undefined);
    EXPECT_EQ(portal.GetBeforeArtifactInstallationDialog(first, 0, true), BeforeArtifactInstallation11);
    EXPECT_EQ(portal.GetAfterArtifactInstallationDialog(second, 7, false), AfterArtifactInstallation28);
    // An id can be computed for a ninth part, but there is no such dialog.
    EXPECT_EQ(portal.GetAfterArtifactInstallationDialog(second, 8, true), Undefined);
    EXPECT_EQ(portal.GetPortalRevealedDialog("nowhere", false), Undefined);
}
