"""Music for caves in the first garden: a bowed lullaby over a thumb piano, without Pelko's theme."""

from instruments import bass, bowed, clarinet, drum, kalimba
from score import Song, arrange_chords, pattern, read

SINGS = "A4--- C5- | G4----- | F4--- A4- | D4----- | C4--- F4- | G4--- Bb4- | A4- G4- E4- | F4-----"
HIGHER = "C5--- D5- | E5--- C5- | D5--- A4- | Bb4----- | A4--- C5- | Bb4--- G4- | F4- G4- E4- | F4-----"
CHORDS = "F----- | C----- | Dm----- | Bb----- | F----- | Gm7----- | C7----- | F-----"
BASS = "F3----- | E3----- | D3----- | Bb2----- | A2----- | G2----- | C3----- | F2-----"

# The middle part, in a minor key.
DARK = "D5--- C5- | A4----- | Bb4--- A4- | F4--- G4- | Bb4--- D5- | A4--- F4- | G4- F4- D4- | E4-----"
DARK_CHORDS = "Dm----- | Am7----- | Bb----- | F----- | Gm7----- | Dm----- | Bb----- | C7-----"
DARK_BASS = "D3----- | C3----- | Bb2----- | A2----- | G2----- | A2----- | Bb2----- | C3-----"
GLINTS = ".----- | .- E5- C5- | .----- | .- A5- F5- | .----- | .- F5- D5- | .----- | .- G5- Bb5-"

# For the return of the first part: a reed, about a third below the melody.
BELOW = "F4--- A4- | E4----- | D4--- F4- | Bb3----- | A3--- C4- | Bb3--- D4- | F4- E4- C4- | A3-----"


def song():
    s = Song("Roots", bars=36, seconds=82, bar=6, room="cave", loops=False, tail=3, clear=6, air=-16, even=0.4)
    sings = arrange_chords(CHORDS, "F3", "C5", bar=6, bass=read(BASS, 6))
    dark = arrange_chords(DARK_CHORDS, "F3", "C5", bar=6, bass=read(DARK_BASS, 6))
    still = arrange_chords("F----- | F-----", "F3", "C5", bar=6)

    s.play(bowed, " | ".join([SINGS, HIGHER, DARK, SINGS]), -20, pan=-0.15, at=2, far=1.5, loose=0.012)
    s.play(kalimba, GLINTS, -26, pan=0.4, at=18, far=2)
    s.play(clarinet, BELOW, -26, pan=-0.4, at=26, loose=0.012)
    s.play(bowed, "(F3+C4----- | (F3+A3-----", -25, pan=0.1, at=34)

    rocks = "1 2 3 2 3 2"
    for at, chords, loud in ((0, still, -25), (2, sings, -26), (10, sings, -26), (18, dark, -27), (26, sings, -26),
                             (34, still, -28)):
        s.play(kalimba, pattern(chords, rocks, bar=6), loud, pan=0.3, at=at, loose=0.01)
    s.play(bass, " | ".join([BASS, BASS, DARK_BASS, BASS, "F2-----"]), -24, at=2, far=0.6)
    s.play(drum, " | ".join(["x----- | .--- (x-"] * 8), -36, pan=0.1, at=10)
    s.step_back(18, 8, 5)
    return s
