"""Deep down: wood that keeps time, a low string, and bells from far away. A tune comes late, and doesn't stay."""

from instruments import bass, bell, bowed, clarinet, marimba
from score import Song, lead, pattern, read

CHORDS = ("Am7------- | Am7------- | Fmaj7------- | Fmaj7------- | Dm7------- | Em7------- | Am7------- | Am7------- |"
          "Fmaj7------- | G6------- | Am7------- | C------- | Dm7------- | Dm7------- | Em7------- | Em7-------")
BASS = ("A2----- . E3 | A2------- | F2----- . C3 | F2------- | D3----- . A2 | E3----- . B2 | A2----- . E3 | A2------- |"
        "F2----- . C3 | G2----- . D3 | A2----- . E3 | C3------- | D3----- . A2 | D3------- | E3----- . B2 | E3-------")
BELLS = (".------- | .--- E6--- | .------- | .------- | .- A5----- | .------- | .--- C6- G5- | .------- |"
         ".------- | .------- | .- E6----- | .--- G5--- | .------- | .- D6- A5--- | .------- | .--- .- B5-")

TUNE = ("E4----- G4- | D4----- .- | C4--- E4- A4- | G4----- .- | F4--- E4- D4- | C4--- E4--- | D4--- B3--- | C4-------")
TUNE_CHORDS = "Am7------- | G------- | Fmaj7------- | C------- | Dm7------- | Am7------- | Em7------- | Am-------"
TUNE_BASS = "A2------- | G2------- | F2------- | C3------- | D3------- | A2------- | E3------- | A2-------"


def song():
    # 65 beats a minute.
    s = Song("Depths", bars=26, seconds=96, room="cave", loops=False, tail=3, clear=6, even=0.4)
    deep = lead(CHORDS, "E3", "C5", over=read(BASS))
    tune = lead(TUNE_CHORDS, "E3", "C5", over=read(TUNE_BASS))

    beat = "1 . 2 . 3 . 2 . | . 1 . 3 . 2 . ."
    s.play(marimba, pattern(deep, beat), -22, pan=0.15, loose=0.01)
    s.play(marimba, pattern(tune, beat), -26, pan=0.15, at=16, loose=0.01)
    s.play(marimba, pattern(lead("Am7------- | Am7-------", "E3", "C5"), beat), -27, pan=0.15, at=24, loose=0.01)
    s.play(bass, " | ".join([BASS, TUNE_BASS, "A2------- | A2-------"]), -22, far=0.7)
    s.play(bell, BELLS, -28, pan=0.5, far=3)
    s.play(bell, ".--- E6--- | .- A5-----", -30, pan=-0.5, at=24, far=3)
    s.play(clarinet, TUNE, -22, pan=-0.25, at=16, far=1.6, loose=0.012)
    s.play(bowed, pattern(deep, "(12-------"), -31, pan=-0.3, far=1.5)
    return s
