"""Music for the map: the thumb piano strolls from burrow to burrow, and a reed looks into the distance."""

from instruments import bass, bell, brush, clarinet, kalimba, marimba, ocarina, pluck
from score import Song, arrange_chords, pattern, read

# The theme in G, with a different ending.
HUMS = ("D5 C#5 D5- B4- G4- | A4- E5- D5--- | E5 D#5 E5- C5- A4- | B4- F#5- G5--- |"
        "G5-- E5 D5- B4- | C5- E5- A4--- | B4- G4- A4- F#4- | G4-------")
CHORDS = ("G------- | C6--- D7--- | C--- Am--- | Bm7--- Em--- |"
          "G--- Em--- | C--- Am--- | Em--- D7--- | G-------")
BASS = ("G2--- D3--- | C3--- D3- F#2- | C3--- A2--- | B2--- E3--- |"
        "G2--- E3--- | C3--- A2--- | E3--- D3--- | G2--- B2---")

FAR = ("G4--- B4--- | E5----- D5- | C5--- E5--- | D5------- |"
       "E5--- G5--- | F#5--- D5--- | C5- B4- A4--- | F#4--- A4---")
FAR_CHORDS = "Em------- | Em------- | C------- | G------- | Am------- | Bm------- | Am------- | D7-------"
FAR_BASS = "E3--- B2--- | E3--- G2--- | C3--- G2--- | B2--- G2--- | A2--- E3--- | B2--- F#2--- | A2--- C3--- | D3--- F#2---"
GLINTS = (".------- | .--- .- B5- | .------- | .- B5- G5--- | .------- | .--- .- A5- | .------- | .- D6- C6- A5-")

# A second voice walks along, a little below the first.
BESIDE = ("B4 A#4 B4- G4- D4- | E4- C5- A4--- | C5 B4 C5- A4- E4- | F#4- D5- B4--- |"
          "B4-- C5 B4- G4- | G4- C5- E4--- | G4- E4- F#4- D4- | B3-------")


def song():
    s = Song("Stroll", bars=30, seconds=84, swing=0.54, room="garden", loops=False, tail=3)
    hums = arrange_chords(CHORDS, "D3", "D4", melody=read(HUMS), bass=read(BASS))
    far = arrange_chords(FAR_CHORDS, "D3", "D4", melody=read(FAR), bass=read(FAR_BASS))
    still = arrange_chords("G------- | G-------", "D3", "D4")

    s.play(kalimba, HUMS, -20, pan=0.15, at=2)
    s.play(clarinet, FAR, -21, pan=-0.25, at=10, loose=0.012)
    s.play(bell, GLINTS, -29, pan=0.45, at=10, far=1.6)
    s.play(ocarina, HUMS, -21, pan=-0.05, at=18)
    s.play(clarinet, BESIDE, -25, pan=-0.35, at=18)
    s.play(kalimba, ".- D5- B4--- | .- A4- G4---", -25, pan=0.15, at=26)

    walks = "1- 3 2 1- 3 2"
    for at, chords, loud in ((0, still, -26), (2, hums, -27), (10, far, -28), (18, hums, -27), (26, still, -28)):
        s.play(pluck, pattern(chords, walks), loud, pan=0.3, at=at, loose=0.01)
    s.play(marimba, pattern(hums, ".- 2' .- 3' .-"), -31, pan=-0.2, at=18)
    s.play(bass, " | ".join([BASS, FAR_BASS, BASS, "G2------- | G2-------"]), -25, at=2, far=0.6)
    s.play(brush, " | ".join([".- x'- .- x'-"] * 24), -38, pan=-0.3, at=2)
    s.step_back(10, 8, 4)
    return s
