#include "engine/data/Assets.h"
#include "game/content/items/StagesDatabase.h"
#include "game/story/dialogs/DialogBindings.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum DialogIdEnum;

// The ids of a portal's dialogs are computed from the stage and, where the dialog is about a part of the
// artifact, from that part. Each part has a dialog before it is put into the portal, and one after.
TEST(DialogBindingsTest, FindTheDialogsOfEachPortal) {
    Assets content{"assets"};
    PortalDialogBindings portal;
    const std::string firstStage = StagesDatabase::Instance()->All().at(0)->ResourceId;
    const std::string secondStage = StagesDatabase::Instance()->All().at(1)->ResourceId;
    EXPECT_EQ(portal.GetPortalRevealedDialog(firstStage, true), PortalRevealed1);
    EXPECT_EQ(portal.GetPortalCompleteDialog(firstStage, true), PortalComplete1);
    // The second stage has no such dialog: it ends with a film and a cutscene instead.
    EXPECT_EQ(portal.GetPortalCompleteDialog(secondStage, true), Undefined);
    EXPECT_EQ(portal.GetBeforeArtifactInstallationDialog(firstStage, 0, true), BeforeArtifactInstallation11);
    EXPECT_EQ(portal.GetAfterArtifactInstallationDialog(secondStage, 7, false), AfterArtifactInstallation28);
    // An id can be computed for a ninth part, but there is no such dialog.
    EXPECT_EQ(portal.GetAfterArtifactInstallationDialog(secondStage, 8, true), Undefined);
    EXPECT_EQ(portal.GetPortalRevealedDialog("nowhere", false), Undefined);
}
