"""Music for levels in the open: a clarinet asks, a gut string answers, and at the end they play together."""

from instruments import bass, bell, brush, clarinet, kalimba, marimba, pluck
from score import Song, arrange_chords, pattern, read

ASKS = "D5-- B4 G4- B4- | E5- C5- D5--- | .------- | .------- | E5-- C5 A4- C5- | E5- G5- E5--- | .------- | .-------"
ANSWERS = (".------- | .------- | G4 A4 B4 D5 E5- C5- | A4- C5- B4--- |"
         ".------- | .------- | D4 F#4 A4 C5 A4- F#4- | F#4- A4- G4---")
CHORDS = "G--- Em--- | C--- G--- | G--- C--- | D7--- G--- | Am------- | C--- Am--- | D7------- | D7--- G---"
BASS = "G2--- E3--- | C3--- B2--- | G2--- C3--- | D3--- G2--- | A2--- E3--- | C3--- A2--- | D3--- A2--- | D3--- G2---"

# The second part: the string fills in whenever the clarinet holds a long note.
LONG = ("G5--- F#5- E5- | B4------- | E5--- D5- C5- | D5------- |"
        "C5--- B4- A4- | E5------- | D5- C5- A4- F#4- | A4--- .---")
BETWEEN = (".------- | . E4 G4 B4 E5- B4- | .------- | . G4 B4 D5 B4- G4- |"
           ".------- | . A4 C5 E5 C5- A4- | .------- | . D4 F#4 A4 C5 A4 F#4 D4")
LONG_CHORDS = "Em------- | Em------- | C------- | G------- | Am------- | Am7------- | D7------- | D7-------"
LONG_BASS = "E3--- B2--- | E3------- | C3--- G2--- | B2------- | A2--- E3--- | A2------- | D3--- A2--- | F#2-------"

# The third part, for clarinet and bells, is quieter.
SHADE = "E4--- G4--- | B4------- | A4--- C5--- | G4------- | E4--- G4--- | D5------- | C5--- A4--- | F#4-------"
SHADE_CHORDS = "C------- | G------- | Am7------- | Em------- | C------- | G------- | D7------- | D7-------"
SHADE_BASS = "C3------- | B2------- | A2------- | E3------- | C3------- | B2------- | A2------- | D3-------"
DROPS = ".------- | .--- D6- B5- | .------- | .--- B5- G5- | .------- | .--- D6- G5- | .------- | .-------"

TOGETHER = "D5-- B4 G4- B4- | E5- C5- D5--- | G4 A4 B4 D5 E5- C5- | A4- F#4- G4---"
UNDER = "B4-- G4 E4- G4- | C5- G4- B4--- | D4 F#4 G4 B4 C5- G4- | F#4- D4- D4---"
TOGETHER_CHORDS = "G--- Em--- | C--- G--- | G--- C--- | D7--- G---"
TOGETHER_BASS = "G2--- E3--- | C3--- B2--- | G2--- C3--- | D3--- G2---"


def song():
    s = Song("Hedge", bars=38, seconds=84, swing=0.56, loops=False, tail=2)
    asks = arrange_chords(CHORDS, "D3", "D4", bass=read(BASS))
    long = arrange_chords(LONG_CHORDS, "D3", "D4", bass=read(LONG_BASS))
    shade = arrange_chords(SHADE_CHORDS, "D3", "D4", bass=read(SHADE_BASS))
    both = arrange_chords(TOGETHER_CHORDS, "D3", "D4", bass=read(TOGETHER_BASS))

    s.play(clarinet, ASKS, -20, pan=-0.3, at=2)
    s.play(pluck, ANSWERS, -20, pan=0.3, at=2)
    s.play(clarinet, LONG, -21, pan=-0.3, at=10)
    s.play(pluck, BETWEEN, -21, pan=0.3, at=10)
    s.play(clarinet, SHADE, -22, pan=-0.3, at=18)
    s.play(bell, DROPS, -28, pan=0.45, at=18, far=1.6)
    # Now the string asks, and the clarinet answers.
    s.play(pluck, ASKS, -20, pan=0.3, at=26)
    s.play(clarinet, ANSWERS, -20, pan=-0.3, at=26)
    s.play(clarinet, TOGETHER, -20, pan=-0.3, at=34)
    s.play(pluck, UNDER, -22, pan=0.3, at=34)

    beat = "1 3 2 3 1 3 2 3"
    s.play(marimba, pattern(arrange_chords("G------- | G-------", "D3", "D4"), beat), -26, pan=0.1)
    for at, chords, loud in ((2, asks, -29), (10, long, -29), (26, asks, -29), (34, both, -28)):
        s.play(marimba, pattern(chords, beat), loud, pan=0.1, at=at)
    s.play(kalimba, pattern(shade, "1- 2- 3- 2-"), -27, pan=0.2, at=18)
    s.play(bass, " | ".join([BASS, LONG_BASS, SHADE_BASS, BASS, TOGETHER_BASS]), -24, at=2, far=0.5)
    s.play(brush, " | ".join([".- x'- .- x' (x'"] * 16), -36, pan=-0.35, at=2)
    s.play(brush, " | ".join([".- x'- .- x' (x'"] * 11), -36, pan=-0.35, at=26)
    s.step_back(18, 8, 5)
    return s
