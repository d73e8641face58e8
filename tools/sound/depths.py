"""Music for caves: a marimba keeps time below distant bells. Later, a clarinet plays a tune."""

from instruments import bass, bell, clarinet, marimba, viola
from score import Song, arrange_chords, parse_notes, pattern

CHORDS = ("Em7------- | Em7------- | Cmaj7------- | Cmaj7------- | Am7------- | Bm7------- | Em7------- | Em7------- |"
          "Cmaj7------- | D6------- | Em7------- | G------- | Am7------- | Am7------- | Bm7------- | Bm7-------")
BASS = ("E3----- . B2 | E3------- | C3----- . G2 | C3------- | A2----- . E3 | B2----- . F#3 | E3----- . B2 | E3------- |"
        "C3----- . G2 | D3----- . A2 | E3----- . B2 | G2------- | A2----- . E3 | A2------- | B2----- . F#3 | B2-------")
BELLS = (".------- | .--- B5--- | .------- | .- E5----- | .------- | .--- F#5- D5- | .------- | .------- |"
         ".------- | .------- | .- B5----- | .--- D5--- | .------- | .- A5- E5--- | .------- | .--- .- F#5-")

TUNE = ("B4----- D5- | A4----- .- | G4--- B4- E5- | D5----- .- | C5--- B4- A4- | G4--- B4--- | A4--- F#4--- | G4-------")
TUNE_CHORDS = "Em7------- | D------- | Cmaj7------- | G------- | Am7------- | Em7------- | Bm7------- | Em-------"
TUNE_BASS = "E3------- | D3------- | C3------- | G2------- | A2------- | E3------- | B2------- | E3-------"


def song():
    # 65 beats per minute.
    s = Song("Depths", bars=26, seconds=96, room="cave", loops=False, tail=3, treble=6, breath=-16, evenness=0.4)
    main = arrange_chords(CHORDS, "B3", "G5", bass=parse_notes(BASS))
    tune = arrange_chords(TUNE_CHORDS, "B3", "G5", bass=parse_notes(TUNE_BASS))

    figure = "1 . 2 . 3 . 2 . | . 1 . 3 . 2 . ."
    s.add_part(marimba, pattern(main, figure), -22, pan=0.15, jitter=0.01)
    s.add_part(marimba, pattern(tune, figure), -26, pan=0.15, bar=16, jitter=0.01)
    s.add_part(marimba, pattern(arrange_chords("Em7------- | Em7-------", "B3", "G5"), figure), -27, pan=0.15, bar=24,
               jitter=0.01)
    s.add_part(bass, " | ".join([BASS, TUNE_BASS, "E3------- | E3-------"]), -22, echo=0.7)
    s.add_part(bell, BELLS, -28, pan=0.5, echo=3)
    s.add_part(bell, ".--- B5--- | .- E5-----", -30, pan=-0.5, bar=24, echo=3)
    s.add_part(clarinet, TUNE, -22, pan=-0.25, bar=16, echo=1.6, jitter=0.012)
    s.add_part(viola, pattern(main, "(12-------"), -31, pan=-0.3, echo=1.5)
    return s
