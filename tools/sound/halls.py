"""Music for caves in the second garden: an ocarina asks with the theme in minor, and distant bells answer."""

from instruments import bass, bell, bowed, clarinet, kalimba, ocarina, pluck, tick
from score import Song, arrange_chords, pattern, read

ASKS = ("E5 D#5 E5- C5- A4- | B4- F5- E5--- | .------- | .------- |"
        "F5 E5 F5- D5- B4- | C5- G5- A5--- | .------- | .- G5 A5 G5- E5-")
ANSWERS = (".------- | .------- | .--- (A5--- | (B5--- (G5--- |"
           ".------- | .------- | .--- (C6--- | .-------")
CHORDS = "Am------- | G7--- Em--- | F------- | Em------- | Dm6------- | C--- Am--- | F------- | C-------"
BASS = "A2----- E3- | G2--- E3--- | F3----- C3- | E3----- B2- | D3----- A2- | C3--- A2--- | F3----- .- | E3--- C3---"

# The middle part, in a major key, for bowed strings and small bells.
GATE = ("E4------- | D4--- G4--- | C5----- A4- | B4------- | A4--- F4--- | G4--- E4--- | F4--- A4--- | G4--- B4---")
GATE_CHORDS = "C------- | G------- | Am------- | Em------- | F------- | C------- | Dm7------- | G7-------"
GATE_BASS = "C3------- | B2------- | A2------- | G2------- | F2--- A2--- | C3------- | D3------- | G2--- D3---"
BELLS = (".--- G5- E5- | .------- | .--- E6- C6- | .------- | .--- C6- A5- | .------- | .--- D6- A5- | .-------")

# The third part: a low clarinet begins the theme again, and the kalimba joins in from the second bar.
REED = ("E4 D#4 E4- C4- A3- | B3- F4- E4--- | .------- | (B3--- (G3--- |"
        "F4-- E4 D4- B3- | C4- E4- A4--- | (A4--- (G4--- | (E4-------")
JOINS = (".------- | .--- E5 D#5 E5- | C5- A4- C5- F5- | E5--- .--- |"
         ".------- | .--- C5- E5- | A5- F5- D5- B4- | A4--- .---")
AGAIN_CHORDS = "Am------- | G7--- Em--- | F------- | Em------- | Dm6------- | C--- Am--- | F--- G--- | Am-------"
AGAIN_BASS = "A2----- E3- | G2--- E3--- | F3----- C3- | E3------- | D3----- A2- | C3--- A2--- | F2--- G2--- | A2-------"

BREATH = ".- (C5- (E5--- | .------- | .- (B4- (A4--- | .-------"


def song():
    s = Song("Halls", bars=30, seconds=96, room="hall", loops=False, tail=3, clear=8, air=-16, even=0.5)
    asks = arrange_chords(CHORDS, "E3", "B4", bass=read(BASS))
    gate = arrange_chords(GATE_CHORDS, "E3", "A4", melody=read(GATE), bass=read(GATE_BASS))
    again = arrange_chords(AGAIN_CHORDS, "E3", "B4", bass=read(AGAIN_BASS))

    s.play(ocarina, ASKS, -21, pan=-0.1, at=2, far=1.5)
    s.play(bell, ANSWERS, -28, pan=0.45, at=2, far=2.5)
    s.play(bowed, GATE, -22, pan=-0.25, at=10, far=1.5)
    s.play(bell, BELLS, -28, pan=0.4, at=10, far=2)
    s.play(clarinet, REED, -21, pan=-0.25, at=18)
    s.play(kalimba, JOINS, -21, pan=0.2, at=18)
    s.play(ocarina, BREATH, -27, pan=-0.1, at=26, far=2.5)

    s.step_back(10, 8, 5)

    # The strings start two bars before the theme, so that no level begins in silence, and end after it.
    waits = arrange_chords("Am------- | Am-------", "E3", "B4")
    s.play(pluck, pattern(waits, "1 . 2 . 3 . 2 ."), -25, pan=0.3, loose=0.012)
    s.play(pluck, pattern(waits, "1 . 2 . 3 . 2 ."), -28, pan=0.3, at=28, loose=0.012)
    s.play(pluck, pattern(asks, "1 . 2 . 3 . 2 ."), -28, pan=0.3, at=2, loose=0.012)
    s.play(pluck, pattern(gate, "1 2 3 2 1 2 3 2"), -29, pan=0.3, at=10, loose=0.012)
    s.play(pluck, pattern(again, "1 . 2 . 3 . 2 ."), -28, pan=0.3, at=18, loose=0.012)
    s.play(bowed, "(A2+E3------- | (A2+E3-------", -27, pan=0.1)
    s.play(bowed, "(A2+E3------- | (A2+E3------- | (A2+E3------- | (A2+E3-------", -27, pan=0.1, at=26)
    s.play(bass, " | ".join([BASS, GATE_BASS, AGAIN_BASS, "A2------- | .------- | E3------- | A2-------"]), -24,
           at=2, far=0.6)

    # Ticks, like dripping water.
    s.play(tick, " | ".join([".- . . D7--- | .------- | . A6- .----"] * 10), -43, pan=-0.5, far=2.5)
    return s
