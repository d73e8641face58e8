"""Music for caves in the second garden: an ocarina asks with the theme in minor, and distant bells answer."""

from instruments import bass, bell, clarinet, kalimba, lute, ocarina, tick, viola
from score import Song, arrange_chords, parse_notes, pattern

QUESTION = ("E5 D#5 E5- C5- A4- | B4- F5- E5--- | .------- | .------- |"
            "F5 E5 F5- D5- B4- | C5- G5- A5--- | .------- | .- G5 A5 G5- E5-")
ANSWER = (".------- | .------- | .--- (A5--- | (B5--- (G5--- |"
          ".------- | .------- | .--- (C6--- | .-------")
CHORDS = "Am------- | G7--- Em--- | F------- | Em------- | Dm6------- | C--- Am--- | F------- | C-------"
BASS = "A2----- E3- | G2--- E3--- | F3----- C3- | E3----- B2- | D3----- A2- | C3--- A2--- | F3----- .- | E3--- C3---"

# The middle part, in a major key, for bowed strings and small bells.
MIDDLE = ("E4------- | D4--- G4--- | C5----- A4- | B4------- | A4--- F4--- | G4--- E4--- | F4--- A4--- | G4--- B4---")
MIDDLE_CHORDS = "C------- | G------- | Am------- | Em------- | F------- | C------- | Dm7------- | G7-------"
MIDDLE_BASS = "C3------- | B2------- | A2------- | G2------- | F2--- A2--- | C3------- | D3------- | G2--- D3---"
BELLS = (".--- G5- E5- | .------- | .--- E6- C6- | .------- | .--- C6- A5- | .------- | .--- D6- A5- | .-------")

# The third part: a low clarinet begins the theme again, and the kalimba joins in from the second bar.
CLARINET_THEME = ("E4 D#4 E4- C4- A3- | B3- F4- E4--- | .------- | (B3--- (G3--- |"
                  "F4-- E4 D4- B3- | C4- E4- A4--- | (A4--- (G4--- | (E4-------")
KALIMBA_THEME = (".------- | .--- E5 D#5 E5- | C5- A4- C5- F5- | E5--- .--- |"
                 ".------- | .--- C5- E5- | A5- F5- D5- B4- | A4--- .---")
THIRD_CHORDS = "Am------- | G7--- Em--- | F------- | Em------- | Dm6------- | C--- Am--- | F--- G--- | Am-------"
THIRD_BASS = "A2----- E3- | G2--- E3--- | F3----- C3- | E3------- | D3----- A2- | C3--- A2--- | F2--- G2--- | A2-------"

ENDING = ".- (C5- (E5--- | .------- | .- (B4- (A4--- | .-------"


def song():
    s = Song("Halls", bars=30, seconds=96, room="hall", loops=False, tail=3, treble=8, breath=-16, evenness=0.5)
    question = arrange_chords(CHORDS, "E3", "B4", bass=parse_notes(BASS))
    middle = arrange_chords(MIDDLE_CHORDS, "E3", "A4", melody=parse_notes(MIDDLE), bass=parse_notes(MIDDLE_BASS))
    third = arrange_chords(THIRD_CHORDS, "E3", "B4", bass=parse_notes(THIRD_BASS))

    s.add_part(ocarina, QUESTION, -21, pan=-0.1, bar=2, echo=1.5)
    s.add_part(bell, ANSWER, -28, pan=0.45, bar=2, echo=2.5)
    s.add_part(viola, MIDDLE, -22, pan=-0.25, bar=10, echo=1.5)
    s.add_part(bell, BELLS, -28, pan=0.4, bar=10, echo=2)
    s.add_part(clarinet, CLARINET_THEME, -21, pan=-0.25, bar=18)
    s.add_part(kalimba, KALIMBA_THEME, -21, pan=0.2, bar=18)
    s.add_part(ocarina, ENDING, -27, pan=-0.1, bar=26, echo=2.5)

    s.soften(10, 8, 5)

    # The strings start two bars before the theme, so that no level begins in silence, and end after it.
    vamp = arrange_chords("Am------- | Am-------", "E3", "B4")
    s.add_part(lute, pattern(vamp, "1 . 2 . 3 . 2 ."), -25, pan=0.3, jitter=0.012)
    s.add_part(lute, pattern(vamp, "1 . 2 . 3 . 2 ."), -28, pan=0.3, bar=28, jitter=0.012)
    s.add_part(lute, pattern(question, "1 . 2 . 3 . 2 ."), -28, pan=0.3, bar=2, jitter=0.012)
    s.add_part(lute, pattern(middle, "1 2 3 2 1 2 3 2"), -29, pan=0.3, bar=10, jitter=0.012)
    s.add_part(lute, pattern(third, "1 . 2 . 3 . 2 ."), -28, pan=0.3, bar=18, jitter=0.012)
    s.add_part(viola, "(A2+E3------- | (A2+E3-------", -27, pan=0.1)
    s.add_part(viola, "(A2+E3------- | (A2+E3------- | (A2+E3------- | (A2+E3-------", -27, pan=0.1, bar=26)
    s.add_part(bass, " | ".join([BASS, MIDDLE_BASS, THIRD_BASS, "A2------- | .------- | E3------- | A2-------"]), -24,
               bar=2, echo=0.6)

    # Ticks, like dripping water.
    s.add_part(tick, " | ".join([".- . . D7--- | .------- | . A6- .----"] * 10), -43, pan=-0.5, echo=2.5)
    return s
