"""Short pieces of music for a level won or lost, a completed toy, and Pelko's way home. All use the theme."""

from foley import ratchet
from instruments import bass, bell, clarinet, drum, kalimba, lute, marimba, musicbox, ocarina, tick, viola, woodblock
from score import Song
from theme import HOME, SNIFF
from voices import voice


def toy_bark(rng, hz, seconds, strength):
    """The reed that a toy dog barks with."""
    return strength * voice(rng, 0.13, [(0, 560), (0.04, 700), (0.13, 470)], [(0, 0.2), (0.05, 0.7), (0.13, 0.1)],
                            [(0, 0), (0.015, 1), (0.08, 0.6), (0.13, 0)], breath=0.04, softness=0.8, head_size=0.8)


def winding(rng, hz, seconds, strength):
    return strength * ratchet(rng, seconds, 16, 34, 1900)


def Won():
    """The tune climbs to a high C in 1.6 s. The stars ring the notes of its last chord: see `StarWon`."""
    s = Song("Won", bars=2, seconds=3.2, loops=False, tail=1.4)
    tune = ">G5 F#5 >G5- C5 E5 G5 B5 | >C6-------"
    s.add_part(ocarina, tune, -19, pan=-0.1)
    s.add_part(marimba, tune, -20, pan=0.2)
    s.add_part(clarinet, "E5 D#5 E5- E4 G4 D5 F5 | E5-------", -24, pan=-0.3)
    s.add_part(lute, "C4+E4+G4- .- E4+G4- D4+F4+B4- | >C4+E4+G4+C5-------", -22, pan=0.3)
    s.add_part(bass, "C3- G2- C3- B2- | >C3-------", -22, echo=0.5)
    s.add_part(drum, "x- .- x- x x | >x-------", -29)
    return s


def Lost():
    """The theme falls, shrugs, and looks up again."""
    s = Song("Lost", bars=2, seconds=3.6, loops=False, tail=0.9)
    s.add_part(clarinet, "G4 F#4 G4- Eb4- C4- | (B3- (D4- (G4---", -20, pan=-0.1)
    s.add_part(bass, "C3--- Ab2--- | G2-------", -24, echo=0.5)
    s.add_part(lute, ".- C4+Eb4'- .- C4+Eb4'- | .- B3+F4'- (B3+D4---", -26, pan=0.3)
    s.add_part(woodblock, ".------- | .--- . (G4' (D4'-", -34, pan=0.4)
    return s


def OldThingDone():
    """The toy is wound up, plays its tune with all wheels ticking, and barks as well as it can."""
    s = Song("OldThingDone", bars=6, seconds=6.4, loops=False, tail=0.8)
    s.add_part(winding, "x-------", -25, pan=0.2)
    s.add_part(musicbox, " | ".join([SNIFF, HOME, ".--- C6+E6---"]), -19, bar=1)
    s.add_part(musicbox, "C5- E5- G4- E5- | F4- D5- B4- D5- | C5- E5- A4- C5- | D5- B4- G4- E4- | .--- C5+G5---", -25,
               pan=0.2, bar=1)
    s.add_part(tick, " | ".join(["D7- A6- D7- A6-"] * 4 + ["D7- A6- .---"]), -33, pan=-0.3, bar=1)
    s.add_part(toy_bark, ">x- >x- .---", -19, pan=-0.1, bar=5, jitter=0)
    return s


def ComesHome():
    """Pelko runs, and the music waits with him at the door. Then the theme ends at half speed."""
    s = Song("ComesHome", bars=8, seconds=12, room="hall", loops=False, tail=3.2)
    s.add_part(ocarina, SNIFF + " | >B5-------", -20, pan=-0.1)
    s.add_part(marimba, "C5 G4 E5 G4 C5 G4 E5 G4 | F4 A4 D5 A4 G4 B4 D5 F5", -26, pan=0.3)
    s.add_part(lute, "C4+E4+G4' .- C4+E4'- .- E4' | A3+D4+F4' .- A3+D4'- (B3+F4'- .", -25, pan=0.25)
    s.add_part(bass, "C3--- G2--- | D3--- G2--- | G2------- | .------- |"
               "C3------- | F2------- | D3--- G2--- | C3-------", -23, echo=0.6)
    s.add_part(viola, "(D4+G4------- | (D4+F4+G4-------", -27, pan=-0.2, bar=2, echo=1.5)
    s.add_part(clarinet, "G5- F#5- G5--- | E5--- A5--- | F5- E5- D5--- | C5-------", -20, pan=-0.1, bar=4, echo=1.3)
    s.add_part(viola, "(E4+G4------- | (A3+C4------- | (A3+D4--- (B3+F4--- | (C4+E4-------", -27, pan=-0.2, bar=4,
               echo=1.5)
    s.add_part(kalimba, "C4 G4 C5- E5--- | F3 C4 A4- C5--- | D3 A3 D4- G3 D4 F4- | C4 G4 C5 E5 G5---", -25, pan=0.3,
               bar=4)
    s.add_part(bell, "E6- G6- C7---", -31, pan=0.4, bar=7, echo=1.6)
    return s
