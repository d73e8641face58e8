"""Music for caves in the first garden: a bowed lullaby over a thumb piano, without Pelko's theme."""

from instruments import bass, clarinet, drum, kalimba, viola
from score import Song, arrange_chords, parse_notes, pattern

MELODY = "A4--- C5- | G4----- | F4--- A4- | D4----- | C4--- F4- | G4--- Bb4- | A4- G4- E4- | F4-----"
HIGHER_MELODY = "C5--- D5- | E5--- C5- | D5--- A4- | Bb4----- | A4--- C5- | Bb4--- G4- | F4- G4- E4- | F4-----"
CHORDS = "F----- | C----- | Dm----- | Bb----- | F----- | Gm7----- | C7----- | F-----"
BASS = "F3----- | E3----- | D3----- | Bb2----- | A2----- | G2----- | C3----- | F2-----"

# The middle part, in a minor key.
MIDDLE = "D5--- C5- | A4----- | Bb4--- A4- | F4--- G4- | Bb4--- D5- | A4--- F4- | G4- F4- D4- | E4-----"
MIDDLE_CHORDS = "Dm----- | Am7----- | Bb----- | F----- | Gm7----- | Dm----- | Bb----- | C7-----"
MIDDLE_BASS = "D3----- | C3----- | Bb2----- | A2----- | G2----- | A2----- | Bb2----- | C3-----"
GLINTS = ".----- | .- E5- C5- | .----- | .- A5- F5- | .----- | .- F5- D5- | .----- | .- G5- Bb5-"

# When the first part returns, a clarinet plays this, about a third below the melody.
SECOND_VOICE = "F4--- A4- | E4----- | D4--- F4- | Bb3----- | A3--- C4- | Bb3--- D4- | F4- E4- C4- | A3-----"


def song():
    s = Song("Roots", bars=36, seconds=82, bar_length=6, room="cave", loops=False, tail=3, treble=6, breath=-16,
             evenness=0.4)
    main_voicing = arrange_chords(CHORDS, "F3", "C5", bar_length=6, bass=parse_notes(BASS, 6))
    middle_voicing = arrange_chords(MIDDLE_CHORDS, "F3", "C5", bar_length=6, bass=parse_notes(MIDDLE_BASS, 6))
    vamp_voicing = arrange_chords("F----- | F-----", "F3", "C5", bar_length=6)

    s.add_part(viola, " | ".join([MELODY, HIGHER_MELODY, MIDDLE, MELODY]), -20, pan=-0.15, bar=2, echo=1.5,
               jitter=0.012)
    s.add_part(kalimba, GLINTS, -26, pan=0.4, bar=18, echo=2)
    s.add_part(clarinet, SECOND_VOICE, -26, pan=-0.4, bar=26, jitter=0.012)
    s.add_part(viola, "(F3+C4----- | (F3+A3-----", -25, pan=0.1, bar=34)

    figure = "1 2 3 2 3 2"
    for bar, voicing, lufs in ((0, vamp_voicing, -25), (2, main_voicing, -26), (10, main_voicing, -26),
                               (18, middle_voicing, -27), (26, main_voicing, -26), (34, vamp_voicing, -28)):
        s.add_part(kalimba, pattern(voicing, figure, bar_length=6), lufs, pan=0.3, bar=bar, jitter=0.01)
    s.add_part(bass, " | ".join([BASS, BASS, MIDDLE_BASS, BASS, "F2-----"]), -24, bar=2, echo=0.6)
    s.add_part(drum, " | ".join(["x----- | .--- (x-"] * 8), -36, pan=0.1, bar=10)
    s.soften(18, 8, 5)
    return s
