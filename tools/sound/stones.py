"""Music for caves in the second garden: a round over a ground bass, in which the
instruments take over each other's tunes."""

from instruments import bass, bell, clarinet, kalimba, lute, ocarina, viola
from score import Song, arrange_chords, parse_notes, pattern

# These four bars repeat almost to the end. All four tunes go with them, and therefore with each other.
CHORDS = "Dm--- Am--- | Bb--- F--- | Gm--- Dm--- | Bb--- C---"
BASS = "D3--- A2--- | Bb2--- F3--- | G2--- D3--- | Bb2--- C3---"
WALKING_TUNE = "F5--- E5--- | D5--- C5--- | Bb4--- A4--- | Bb4--- G4---"
CLIMBING_TUNE = "A5- D6- C6- A5- | F5- Bb5- A5- F5- | G5- Bb5- A5- F5- | D5- F5- E5- G5-"
RUNNING_TUNE = ("D5 F5 A5 F5 E5 C5 A4 C5 | D5 F5 Bb5 F5 C5 F5 A5 F5 |"
                "Bb4 D5 G5 Bb5 A5 F5 D5 F5 | Bb5 F5 D5 Bb4 C5 E5 G5 E5")
SIGHING_TUNE = "D6----- C6- | Bb5--- A5--- | G5----- F5- | F5--- E5---"


def song():
    s = Song("Stones", bars=30, seconds=87, room="hall", loops=False, tail=3, treble=6, breath=-16, evenness=0.4)
    ground_voicing = arrange_chords(CHORDS, "A3", "E5", bass=parse_notes(BASS))

    s.add_part(clarinet, WALKING_TUNE, -21, pan=-0.3, bar=2, jitter=0.012)
    s.add_part(clarinet, CLIMBING_TUNE, -22, pan=-0.3, bar=6, transpose=-12)
    s.add_part(ocarina, WALKING_TUNE, -23, pan=0.25, bar=6, jitter=0.012)
    s.add_part(kalimba, RUNNING_TUNE, -22, pan=0.1, bar=10)
    s.add_part(ocarina, CLIMBING_TUNE, -22, pan=0.25, bar=10)
    s.add_part(bell, SIGHING_TUNE, -26, pan=0.4, bar=14, echo=2.5)
    s.add_part(viola, WALKING_TUNE, -26, pan=-0.3, bar=14, transpose=-12, echo=1.5)
    s.add_part(clarinet, SIGHING_TUNE, -21, pan=-0.3, bar=18, transpose=-12)
    s.add_part(kalimba, CLIMBING_TUNE, -24, pan=0.1, bar=18)
    s.add_part(ocarina, SIGHING_TUNE, -21, pan=0.25, bar=22)
    s.add_part(clarinet, WALKING_TUNE, -24, pan=-0.3, bar=22)
    s.add_part(kalimba, RUNNING_TUNE, -25, pan=0.1, bar=22)
    s.add_part(viola, "(D3+A3--- (C3+E3--- | (D3+F3--- (C3+F3--- | (D3+G3--- (E3+G3--- | (D3+F3-------", -24, bar=26,
               echo=1.5)

    vamp_voicing = arrange_chords("Dm------- | Dm-------", "A3", "E5")
    s.add_part(lute, pattern(vamp_voicing, "1- 2- 3- 2-"), -25, pan=0.3, jitter=0.012)
    for bar in range(2, 26, 4):
        figure = "1 2 3 2 1 2 3 2" if bar > 13 else "1- 2- 1- 3-"
        s.add_part(lute, pattern(ground_voicing, figure), -27, pan=0.3, bar=bar, jitter=0.01)
    s.add_part(lute, "D4- F4- A4- D5- | .-------", -28, pan=0.3, bar=28)
    s.add_part(bass, " | ".join([BASS] * 6 + ["D3--- C3--- | Bb2--- F3--- | G2--- A2--- | D3-------"]), -24, bar=2,
               echo=0.6)
    s.soften(14, 4, 5)
    return s
