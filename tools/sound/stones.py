"""Music for caves in the second garden: a round over a ground bass, in which the
instruments take over each other's tunes."""

from instruments import bass, bell, bowed, clarinet, kalimba, ocarina, pluck
from score import Song, arrange_chords, pattern, read

# These four bars repeat almost to the end. All four tunes fit them, and so each other.
CHORDS = "Dm--- Am--- | Bb--- F--- | Gm--- Dm--- | Bb--- C---"
BASS = "D3--- A2--- | Bb2--- F3--- | G2--- D3--- | Bb2--- C3---"
WALKS = "F5--- E5--- | D5--- C5--- | Bb4--- A4--- | Bb4--- G4---"
CLIMBS = "A5- D6- C6- A5- | F5- Bb5- A5- F5- | G5- Bb5- A5- F5- | D5- F5- E5- G5-"
RUNS = "D5 F5 A5 F5 E5 C5 A4 C5 | D5 F5 Bb5 F5 C5 F5 A5 F5 | Bb4 D5 G5 Bb5 A5 F5 D5 F5 | Bb5 F5 D5 Bb4 C5 E5 G5 E5"
SIGHS = "D6----- C6- | Bb5--- A5--- | G5----- F5- | F5--- E5---"


def song():
    s = Song("Stones", bars=30, seconds=87, room="hall", loops=False, tail=3, clear=6, air=-16, even=0.4)
    ground = arrange_chords(CHORDS, "A3", "E5", bass=read(BASS))

    s.play(clarinet, WALKS, -21, pan=-0.3, at=2, loose=0.012)
    s.play(clarinet, CLIMBS, -22, pan=-0.3, at=6, shift=-12)
    s.play(ocarina, WALKS, -23, pan=0.25, at=6, loose=0.012)
    s.play(kalimba, RUNS, -22, pan=0.1, at=10)
    s.play(ocarina, CLIMBS, -22, pan=0.25, at=10)
    s.play(bell, SIGHS, -26, pan=0.4, at=14, far=2.5)
    s.play(bowed, WALKS, -26, pan=-0.3, at=14, shift=-12, far=1.5)
    s.play(clarinet, SIGHS, -21, pan=-0.3, at=18, shift=-12)
    s.play(kalimba, CLIMBS, -24, pan=0.1, at=18)
    s.play(ocarina, SIGHS, -21, pan=0.25, at=22)
    s.play(clarinet, WALKS, -24, pan=-0.3, at=22)
    s.play(kalimba, RUNS, -25, pan=0.1, at=22)
    s.play(bowed, "(D3+A3--- (C3+E3--- | (D3+F3--- (C3+F3--- | (D3+G3--- (E3+G3--- | (D3+F3-------", -24, at=26,
           far=1.5)

    still = arrange_chords("Dm------- | Dm-------", "A3", "E5")
    s.play(pluck, pattern(still, "1- 2- 3- 2-"), -25, pan=0.3, loose=0.012)
    for at in range(2, 26, 4):
        beat = "1 2 3 2 1 2 3 2" if at > 13 else "1- 2- 1- 3-"
        s.play(pluck, pattern(ground, beat), -27, pan=0.3, at=at, loose=0.01)
    s.play(pluck, "D4- F4- A4- D5- | .-------", -28, pan=0.3, at=28)
    s.play(bass, " | ".join([BASS] * 6 + ["D3--- C3--- | Bb2--- F3--- | G2--- A2--- | D3-------"]), -24, at=2, far=0.6)
    s.step_back(14, 4, 5)
    return s
