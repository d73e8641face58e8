"""Music for the map: the thumb piano strolls from burrow to burrow, and a reed looks into the distance."""

from instruments import bass, bell, brush, clarinet, kalimba, lute, marimba, ocarina
from score import Song, arrange_chords, parse_notes, pattern

# The first half of the theme, in G, with a new second half.
MELODY = ("D5 C#5 D5- B4- G4- | A4- E5- D5--- | E5 D#5 E5- C5- A4- | B4- F#5- G5--- |"
          "G5-- E5 D5- B4- | C5- E5- A4--- | B4- G4- A4- F#4- | G4-------")
CHORDS = ("G------- | C6--- D7--- | C--- Am--- | Bm7--- Em--- |"
          "G--- Em--- | C--- Am--- | Em--- D7--- | G-------")
BASS = ("G2--- D3--- | C3--- D3- F#2- | C3--- A2--- | B2--- E3--- |"
        "G2--- E3--- | C3--- A2--- | E3--- D3--- | G2--- B2---")

MIDDLE = ("G4--- B4--- | E5----- D5- | C5--- E5--- | D5------- |"
          "E5--- G5--- | F#5--- D5--- | C5- B4- A4--- | F#4--- A4---")
MIDDLE_CHORDS = "Em------- | Em------- | C------- | G------- | Am------- | Bm------- | Am------- | D7-------"
MIDDLE_BASS = ("E3--- B2--- | E3--- G2--- | C3--- G2--- | B2--- G2--- |"
               "A2--- E3--- | B2--- F#2--- | A2--- C3--- | D3--- F#2---")
BELLS = (".------- | .--- .- B5- | .------- | .- B5- G5--- | .------- | .--- .- A5- | .------- | .- D6- C6- A5-")

# A second voice walks along, a little below the melody.
SECOND_VOICE = ("B4 A#4 B4- G4- D4- | E4- C5- A4--- | C5 B4 C5- A4- E4- | F#4- D5- B4--- |"
                "B4-- C5 B4- G4- | G4- C5- E4--- | G4- E4- F#4- D4- | B3-------")


def song():
    s = Song("Stroll", bars=30, seconds=84, swing=0.54, room="garden", loops=False, tail=3)
    main_voicing = arrange_chords(CHORDS, "D3", "D4", melody=parse_notes(MELODY), bass=parse_notes(BASS))
    middle_voicing = arrange_chords(MIDDLE_CHORDS, "D3", "D4", melody=parse_notes(MIDDLE),
                                    bass=parse_notes(MIDDLE_BASS))
    vamp_voicing = arrange_chords("G------- | G-------", "D3", "D4")

    s.add_part(kalimba, MELODY, -20, pan=0.15, bar=2)
    s.add_part(clarinet, MIDDLE, -21, pan=-0.25, bar=10, jitter=0.012)
    s.add_part(bell, BELLS, -29, pan=0.45, bar=10, echo=1.6)
    s.add_part(ocarina, MELODY, -21, pan=-0.05, bar=18)
    s.add_part(clarinet, SECOND_VOICE, -25, pan=-0.35, bar=18)
    s.add_part(kalimba, ".- D5- B4--- | .- A4- G4---", -25, pan=0.15, bar=26)

    figure = "1- 3 2 1- 3 2"
    for bar, voicing, lufs in ((0, vamp_voicing, -26), (2, main_voicing, -27), (10, middle_voicing, -28),
                               (18, main_voicing, -27), (26, vamp_voicing, -28)):
        s.add_part(lute, pattern(voicing, figure), lufs, pan=0.3, bar=bar, jitter=0.01)
    s.add_part(marimba, pattern(main_voicing, ".- 2' .- 3' .-"), -31, pan=-0.2, bar=18)
    s.add_part(bass, " | ".join([BASS, MIDDLE_BASS, BASS, "G2------- | G2-------"]), -25, bar=2, echo=0.6)
    s.add_part(brush, " | ".join([".- x'- .- x'-"] * 24), -38, pan=-0.3, bar=2)
    s.soften(10, 8, 4)
    return s
