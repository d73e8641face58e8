#!/usr/bin/env python3
"""Prints what players earn and spend in the whole game, level by level, and reports where the balance is wrong.

    tools/balance.py

Two players go through all maps. The thrifty one takes one star per level and every piece of the rings, and
buys nothing; he must reach the end. The thorough one takes everything; there must always be something he can't
afford yet.
"""
import json
import math
import os
import sys

ROOT = os.path.dirname(os.path.abspath(__file__)) + "/.."
sys.path.insert(0, ROOT + "/tools/maps")
from flood import Garden, Map  # noqa: E402

# An estimate of how many tries players need to win a level the way they want.
TRIES_PER_LEVEL = 3
# What each try adds to the counters for achievements, judging by the recordings.
COUNTS_PER_TRY = {"CellsDigged": 10, "Jumps": 5, "EnemiesKilled": 0.7, "UnableToDig": 0.5, "Dynamite": 0.1}


def read(address):
    """An asset's JSON, including what the asset inherits from another one ("Like")."""
    with open(f"{ROOT}/assets/{address}.json", encoding="utf-8") as file: own = json.load(file)
    if "Like" not in own: return own

    def rename(value):
        if isinstance(value, dict): return {name: rename(item) for name, item in value.items()}
        if isinstance(value, list): return [rename(item) for item in value]
        if isinstance(value, str):
            for old, new in own.get("With", {}).items():
                if value.startswith(old): return new + value[len(old):]
        return value

    return {**rename(read(own["Like"])), **{name: value for name, value in own.items() if name not in ("Like", "With")}}


def sum_gold(amounts): return sum(item["Amount"] for item in amounts if item["Currency"] == "Gold")


class Level:
    def __init__(self, name):
        blocks = open(f"{ROOT}/assets/levels/{name}.txt", encoding="utf-8").read().split("\n\n")
        header = dict(line.split(": ", 1) for line in blocks[0].splitlines())
        self.title, self.piece_names = header["title"], header["pieces"].split(", ")
        self.gold = read("items/collectables/Gold")["CurrencyAmount"]["Amount"] * sum(map(blocks[1].count, "*$"))
        # Each third of the gold earns a star.
        self.gold_for_one_star = math.ceil(self.gold / 3)


class Player:
    """Goes from level to level, keeping count of what he has."""

    def __init__(self, takes_all):
        self.takes_all, self.gold, self.stars, self.ring_pieces, self.tries = takes_all, 0, 0, 0, 0

    def win(self, level):
        self.gold += level.gold if self.takes_all else level.gold_for_one_star
        self.stars += 3 if self.takes_all else 1
        self.ring_pieces += sum("ring" in name for name in level.piece_names)
        self.tries += TRIES_PER_LEVEL

    def achievement_gold(self):
        """The gold that his achievements have earned so far."""
        counts = {name: per_try * self.tries for name, per_try in COUNTS_PER_TRY.items()} | {"GoldEarned": self.gold, "GoldSpent": self.gold}
        groups = [read(address)["Levels"] for address in read("Databases/AchievementGroupDatabase")["Items"]]
        return sum_gold(achievement["Reward"] for group in groups for achievement in group
                        if counts.get(achievement["Condition"]["Type"], 0) >= achievement["Condition"]["Count"])


def full_bag_price():
    """The price in gold of as many boosts as a player can carry before any upgrade."""
    boosts = [read(address)["LevelSettings"][0] for address in read("Databases/BoostsDatabase")["Items"]]
    return sum(boost["MaxCount"] * boost["GoldPrice"]["Amount"] for boost in boosts)


def main():
    thrifty, thorough, wanted_gold, faults = Player(False), Player(True), full_bag_price(), []
    for entry in read("catalogs/Tutorial")["Levels"]:
        level = Level(entry["Asset"].split("/")[1])
        thrifty.gold += level.gold_for_one_star
        thorough.gold += level.gold
    print(f"                            one star per level   everything\n"
          f"                            gold stars ring      gold medals stars   wants   then")
    for map_entry in read("catalogs/Production")["Maps"]:
        map_ = Map(f"{ROOT}/assets/{map_entry['Asset']}.txt")
        stage = next(read(address) for address in read("Databases/StagesDatabase")["Items"]
                     if read(address)["ResourceId"] == map_.header["stage"])
        ruins = [read(address) for address in stage["Ruins"]]
        gate_stars = next(int(parameters["stars"]) for parameters in map_.cells_with("gate").values())
        closed_garden, open_garden = Garden(map_), Garden(map_)
        thrifty.stars = thorough.stars = thrifty.ring_pieces = thorough.ring_pieces = 0
        print(f"{map_.header['title']}")
        for number, name in enumerate(map_.header["levels"].split(), 1):
            level, events = Level(name), []
            level_position = map_.levels()[number]
            if level_position not in closed_garden.reached: faults.append(f"{level.title} is never reached without the gate")
            for player, garden in (thrifty, closed_garden), (thorough, open_garden):
                player.win(level)
                garden.complete(level_position)
            for kind in "gate", "ruin":
                for position, parameters in map_.cells_with(kind).items():
                    if position not in open_garden.reached - open_garden.completed: continue
                    if kind == "gate" and thorough.stars < gate_stars: continue
                    open_garden.complete(position)
                    if kind == "gate":
                        events.append(f"the gate opens ({gate_stars} stars)")
                    else:
                        ruin = ruins[int(parameters.get("number", 1)) - 1]
                        wanted_gold += sum_gold(ruin["Price"])
                        thorough.gold += sum_gold(ruin["Reward"])
                        events.append(f"a ruin for {sum_gold(ruin['Price'])} gold")
            if thorough.ring_pieces == stage["ArtifactPartsTotal"]: events.append("the ring is whole")
            earned = thorough.gold + thorough.achievement_gold()
            if earned >= wanted_gold: faults.append(f"after {level.title} there is nothing left to save for")
            print(f"{number:4} {level.title:22} {thrifty.gold:5} {thrifty.stars:5} {thrifty.ring_pieces:4} "
                  f"{thorough.gold:9} {thorough.achievement_gold():6} {thorough.stars:5} {wanted_gold:7}   {', '.join(events)}")
        if thrifty.ring_pieces != stage["ArtifactPartsTotal"]:
            faults.append(f"{map_.header['title']}: the ring needs {stage['ArtifactPartsTotal']} pieces, not {thrifty.ring_pieces}")
        if not map_.cells_with("ruin").keys() <= open_garden.completed: faults.append(f"{map_.header['title']}: the ruin is never reached")
    if not faults: print("Everything works out.")
    for fault in faults: print("WRONG:", fault, file=sys.stderr)
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
