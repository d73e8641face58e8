#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// The story's dialogs and letters. From 1000 to 1999, each stage has a block of 100 numbers in the same
// order. `PortalDialogBindings` calculates a stage's numbers from those of the first stage, so numbers
// without a name are valid too.
NAMED_ENUM(DialogIdEnum, Undefined = -1, TutorComplete = 0, GoldIntro = 20, CollectionIntro = 30,
           ArtifactMessage1 = 40, ArtifactMessage2 = 41, SpikesMechanics = 100, BallMechanics = 110,
           HiddenSpaceMechanics = 120, GreenFlyMechanics = 130, RedFlyMechanics = 140,
           GreenTurretMechanics = 150, RedTurretMechanics = 160, ExplosiveMechanics = 170,
           ExplodeByTurretMechanics = 180, DoorSwitchMechanics = 190, DoorButtonMechanics = 200,
           DoorTimerMechanics = 210, MapIntro1 = 1000, Chat11 = 1020, Chat12 = 1021, Chat13 = 1022,
           Chat14 = 1023, Chat15 = 1024, Chat16 = 1025, Chat17 = 1026, Chat18 = 1027, Chat19 = 1028,
           PortalRevealed1 = 1040, BeforeArtifactInstallation11 = 1051, BeforeArtifactInstallation12 = 1052,
           BeforeArtifactInstallation13 = 1053, BeforeArtifactInstallation14 = 1054,
           BeforeArtifactInstallation15 = 1055, BeforeArtifactInstallation16 = 1056,
           BeforeArtifactInstallation17 = 1057, BeforeArtifactInstallation18 = 1058,
           AfterArtifactInstallation11 = 1061, AfterArtifactInstallation12 = 1062,
           AfterArtifactInstallation13 = 1063, AfterArtifactInstallation14 = 1064,
           AfterArtifactInstallation15 = 1065, AfterArtifactInstallation16 = 1066,
           AfterArtifactInstallation17 = 1067, AfterArtifactInstallation18 = 1068, PortalComplete1 = 1090,
           MapIntro2 = 1100, Chat21 = 1120, Chat22 = 1121, Chat23 = 1122, Chat24 = 1123, Chat25 = 1124,
           Chat26 = 1125, Chat27 = 1126, Chat28 = 1127, Chat29 = 1128, PortalRevealed2 = 1140,
           BeforeArtifactInstallation21 = 1151, BeforeArtifactInstallation22 = 1152,
           BeforeArtifactInstallation23 = 1153, BeforeArtifactInstallation24 = 1154,
           BeforeArtifactInstallation25 = 1155, BeforeArtifactInstallation26 = 1156,
           BeforeArtifactInstallation27 = 1157, BeforeArtifactInstallation28 = 1158,
           AfterArtifactInstallation21 = 1161, AfterArtifactInstallation22 = 1162,
           AfterArtifactInstallation23 = 1163, AfterArtifactInstallation24 = 1164,
           AfterArtifactInstallation25 = 1165, AfterArtifactInstallation26 = 1166,
           AfterArtifactInstallation27 = 1167, AfterArtifactInstallation28 = 1168, PortalComplete2 = 1190,
           Home = 1191, WennaMissing = 2000, MapFound = 2001, PortalNotes = 2002, MeetBrinna = 2003,
           BrinnaLies = 2004, BrinnaMissing = 2005, FirstArtifact1 = 2020, FirstArtifact2 = 2021)

}  // namespace Quarro
