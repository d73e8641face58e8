#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// Things that can happen to an object and be heard. The numbers are grouped into the ranges of
// `AudioEventFilterEnum`.
NAMED_ENUM(AudioEventEnum, None = 0,
           // In levels.
           RangedAttack = 1, MeleeAttack = 4, TargetDetected = 5, TargetLost = 6, MovingOnGround = 50,
           GroundImpact = 51, Shake = 52, WallImpact = 53, Explosion = 54, Bounce = 55, Step = 100,
           Jump = 101, Landing = 102, Dig = 103, Voice = 104, DownOnTheRope = 105, UpOnTheRope = 106,
           Death = 107, Sniff = 108, NoDig = 109, HappyJump = 110, Fly = 111, Open = 150, Close = 151,
           Switch = 152, ButtonOn = 153, ButtonOff = 154,
           // On the map.
           MapTileBought = 200, MapLevelOpened = 201, MapLevelClick = 202,
           // Voices in cutscenes: five for each mood, and five sniffs.
           Calm1 = 400, Calm2 = 401, Calm3 = 402, Calm4 = 403, Calm5 = 404, Happy1 = 410, Happy2 = 411,
           Happy3 = 412, Happy4 = 413, Happy5 = 414, Sad1 = 420, Sad2 = 421, Sad3 = 422, Sad4 = 423,
           Sad5 = 424, Angry1 = 430, Angry2 = 431, Angry3 = 432, Angry4 = 433, Angry5 = 434, Sniff1 = 440,
           Sniff2 = 441, Sniff3 = 442, Sniff4 = 443, Sniff5 = 444,
           // Everywhere.
           Destroyed = 500, Music = 501, Ambient = 502, Collect = 503, Scroll = 504, Custom1 = 600,
           Custom2 = 601, Custom3 = 602, Custom4 = 604, Custom5 = 605)

// Where each range of `AudioEventEnum` begins. A range ends where the next one begins; `Any` covers them all.
NAMED_ENUM(AudioEventFilterEnum, Any = 0, InGame = 1, Map = 200, Cutscene = 400, Common = 500)

}  // namespace Quarro
