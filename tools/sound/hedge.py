"""Music for levels in the open: a clarinet asks, a gut string answers, and at the end they play together."""

from instruments import bass, bell, brush, clarinet, kalimba, lute, marimba
from score import Song, arrange_chords, parse_notes, pattern

QUESTION = ("D5-- B4 G4- B4- | E5- C5- D5--- | .------- | .------- |"
            "E5-- C5 A4- C5- | E5- G5- E5--- | .------- | .-------")
ANSWER = (".------- | .------- | G4 A4 B4 D5 E5- C5- | A4- C5- B4--- |"
          ".------- | .------- | D4 F#4 A4 C5 A4- F#4- | F#4- A4- G4---")
CHORDS = "G--- Em--- | C--- G--- | G--- C--- | D7--- G--- | Am------- | C--- Am--- | D7------- | D7--- G---"
BASS = "G2--- E3--- | C3--- B2--- | G2--- C3--- | D3--- G2--- | A2--- E3--- | C3--- A2--- | D3--- A2--- | D3--- G2---"

# The second part: the lute fills in whenever the clarinet holds a long note.
SECOND_PART = ("G5--- F#5- E5- | B4------- | E5--- D5- C5- | D5------- |"
               "C5--- B4- A4- | E5------- | D5- C5- A4- F#4- | A4--- .---")
FILLS = (".------- | . E4 G4 B4 E5- B4- | .------- | . G4 B4 D5 B4- G4- |"
         ".------- | . A4 C5 E5 C5- A4- | .------- | . D4 F#4 A4 C5 A4 F#4 D4")
SECOND_CHORDS = "Em------- | Em------- | C------- | G------- | Am------- | Am7------- | D7------- | D7-------"
SECOND_BASS = "E3--- B2--- | E3------- | C3--- G2--- | B2------- | A2--- E3--- | A2------- | D3--- A2--- | F#2-------"

# The third part, for clarinet and bells, is quieter.
THIRD_PART = "E4--- G4--- | B4------- | A4--- C5--- | G4------- | E4--- G4--- | D5------- | C5--- A4--- | F#4-------"
THIRD_CHORDS = "C------- | G------- | Am7------- | Em------- | C------- | G------- | D7------- | D7-------"
THIRD_BASS = "C3------- | B2------- | A2------- | E3------- | C3------- | B2------- | A2------- | D3-------"
BELLS = ".------- | .--- D6- B5- | .------- | .--- B5- G5- | .------- | .--- D6- G5- | .------- | .-------"

DUET = "D5-- B4 G4- B4- | E5- C5- D5--- | G4 A4 B4 D5 E5- C5- | A4- F#4- G4---"
DUET_SECOND_VOICE = "B4-- G4 E4- G4- | C5- G4- B4--- | D4 F#4 G4 B4 C5- G4- | F#4- D4- D4---"
DUET_CHORDS = "G--- Em--- | C--- G--- | G--- C--- | D7--- G---"
DUET_BASS = "G2--- E3--- | C3--- B2--- | G2--- C3--- | D3--- G2---"


def song():
    s = Song("Hedge", bars=38, seconds=84, swing=0.56, loops=False, tail=2)
    question = arrange_chords(CHORDS, "D3", "D4", bass=parse_notes(BASS))
    second = arrange_chords(SECOND_CHORDS, "D3", "D4", bass=parse_notes(SECOND_BASS))
    third = arrange_chords(THIRD_CHORDS, "D3", "D4", bass=parse_notes(THIRD_BASS))
    duet = arrange_chords(DUET_CHORDS, "D3", "D4", bass=parse_notes(DUET_BASS))

    s.add_part(clarinet, QUESTION, -20, pan=-0.3, bar=2)
    s.add_part(lute, ANSWER, -20, pan=0.3, bar=2)
    s.add_part(clarinet, SECOND_PART, -21, pan=-0.3, bar=10)
    s.add_part(lute, FILLS, -21, pan=0.3, bar=10)
    s.add_part(clarinet, THIRD_PART, -22, pan=-0.3, bar=18)
    s.add_part(bell, BELLS, -28, pan=0.45, bar=18, echo=1.6)
    # Now the lute asks, and the clarinet answers.
    s.add_part(lute, QUESTION, -20, pan=0.3, bar=26)
    s.add_part(clarinet, ANSWER, -20, pan=-0.3, bar=26)
    s.add_part(clarinet, DUET, -20, pan=-0.3, bar=34)
    s.add_part(lute, DUET_SECOND_VOICE, -22, pan=0.3, bar=34)

    figure = "1 3 2 3 1 3 2 3"
    s.add_part(marimba, pattern(arrange_chords("G------- | G-------", "D3", "D4"), figure), -26, pan=0.1)
    for bar, chords, lufs in ((2, question, -29), (10, second, -29), (26, question, -29), (34, duet, -28)):
        s.add_part(marimba, pattern(chords, figure), lufs, pan=0.1, bar=bar)
    s.add_part(kalimba, pattern(third, "1- 2- 3- 2-"), -27, pan=0.2, bar=18)
    s.add_part(bass, " | ".join([BASS, SECOND_BASS, THIRD_BASS, BASS, DUET_BASS]), -24, bar=2, echo=0.5)
    s.add_part(brush, " | ".join([".- x'- .- x' (x'"] * 16), -36, pan=-0.35, bar=2)
    s.add_part(brush, " | ".join([".- x'- .- x' (x'"] * 11), -36, pan=-0.35, bar=26)
    s.soften(18, 8, 5)
    return s
