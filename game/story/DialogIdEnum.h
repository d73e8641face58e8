#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// All dialogs. Saved games know their numbers. Each stage has a block of 100 from 1000 on: its intro, then from 20 the
// chats, at 40 the portal found, from 51 what is said before a part of the portal is put in and from 61 after it, at
// 90 the portal whole. A dialog may also have a number without a name.
NAMED_ENUM(DialogIdEnum, Undefined = -1, TutorComplete = 0, GoldIntro = 20, CollectionIntro = 30,
           ArtifactMessage1 = 40, ArtifactMessage2 = 41,
           // The first time that Pelko meets something.
           SpikesMechanics = 100, BallMechanics = 110, HiddenSpaceMechanics = 120, GreenFlyMechanics = 130,
           RedFlyMechanics = 140, GreenTurretMechanics = 150, RedTurretMechanics = 160, ExplosiveMechanics = 170,
           ExplodeByTurretMechanics = 180, DoorSwitchMechanics = 190, DoorButtonMechanics = 200,
           DoorTimerMechanics = 210,
           // The first stage.
           MapIntro1 = 1000, Chat11 = 1020, Chat12, Chat13, Chat14, Chat15, Chat16, Chat17, Chat18, Chat19,
           PortalRevealed1 = 1040, BeforeArtifactInstallation11 = 1051, BeforeArtifactInstallation12,
           BeforeArtifactInstallation13, BeforeArtifactInstallation14, BeforeArtifactInstallation15,
           BeforeArtifactInstallation16, BeforeArtifactInstallation17, BeforeArtifactInstallation18,
           AfterArtifactInstallation11 = 1061, AfterArtifactInstallation12, AfterArtifactInstallation13,
           AfterArtifactInstallation14, AfterArtifactInstallation15, AfterArtifactInstallation16,
           AfterArtifactInstallation17, AfterArtifactInstallation18, PortalComplete1 = 1090,
           // The second.
           MapIntro2 = 1100, Chat21 = 1120, Chat22, Chat23, Chat24, Chat25, Chat26, Chat27, Chat28, Chat29,
           PortalRevealed2 = 1140, BeforeArtifactInstallation21 = 1151, BeforeArtifactInstallation22,
           BeforeArtifactInstallation23, BeforeArtifactInstallation24, BeforeArtifactInstallation25,
           BeforeArtifactInstallation26, BeforeArtifactInstallation27, BeforeArtifactInstallation28,
           AfterArtifactInstallation21 = 1161, AfterArtifactInstallation22, AfterArtifactInstallation23,
           AfterArtifactInstallation24, AfterArtifactInstallation25, AfterArtifactInstallation26,
           AfterArtifactInstallation27, AfterArtifactInstallation28, PortalComplete2 = 1190,
           // The story.
           WennaMissing = 2000, MapFound = 2001, PortalNotes = 2002, MeetBrinna = 2003, BrinnaLies = 2004,
           BrinnaMissing = 2005, FirstArtifact1 = 2020, FirstArtifact2 = 2021)

}  // namespace Quarro
