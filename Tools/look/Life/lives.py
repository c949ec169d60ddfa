"""Plays simulated lives side by side, and sums up what went wrong in them.

A seed says who lives, when, and what happens to them."""

import argparse
import os
import re
import shutil
import subprocess
import sys
import tempfile
from collections import defaultdict
from concurrent.futures import ThreadPoolExecutor
from datetime import date
from pathlib import Path

ROOT = Path(__file__).resolve().parents[3]
RESULTS = ROOT / "build/lives"
PLAYERS = sorted(path.stem for path in (ROOT / "Content/Players").glob("*.json"))
DATES = ["2027-03-01", "2028-02-27", "2027-12-22", "2027-03-12", "2027-10-29", "2027-06-18",
         "2027-03-26", "2027-11-05"]  # a leap day, New Year, the changes to summer time and back
WORDS = ["struggle", "struggle", "commute"]


def read_order():
    parser = argparse.ArgumentParser(prog="Tools/lives", description=__doc__)
    parser.add_argument("seeds", nargs="*", help="such as 7 or 1-40")
    parser.add_argument("--days", type=int, default=30, help="from the first sitting to the last")
    parser.add_argument("--jobs", type=int, help="so many at once",
                        default=int(os.environ.get("CMAKE_BUILD_PARALLEL_LEVEL", os.cpu_count())))
    parser.add_argument("--again", type=Path, metavar="FOLDER",
                        help="plays the sitting of a trouble, such as build/lives/7/trouble-1")
    parser.add_argument("--blind", action="store_true", help="again, but without pictures")
    parser.add_argument("--program", default="build/play/look", help=argparse.SUPPRESS)
    order = parser.parse_args()
    if bool(order.seeds) == bool(order.again):
        parser.error("name either seeds or the folder of a trouble")
    if order.again and not (order.again / "options.txt").exists():
        parser.error(f"{order.again} is no folder of a trouble")
    return order


def seeds_of(texts):
    for text in texts:
        first, _, last = text.partition("-")
        yield from range(int(first), int(last or first) + 1)


def life_of(seed):
    """Returns the word, the player and the date."""
    return WORDS[seed % len(WORDS)], PLAYERS[seed % len(PLAYERS)], DATES[seed % len(DATES)]


def look(program, folder, options, words):
    """Returns the faults."""
    command = [program, *options, "--taught", "--out", str(folder), *words]
    with (folder / "log.txt").open("w") as log:
        status = subprocess.run(command, stdout=log, stderr=log, check=False).returncode
    lines = (folder / "log.txt").read_text(errors="replace").splitlines()
    faults = [line.split(f"{words[-1]}: ", 1)[-1] for line in lines if line.startswith("look: ")]
    return faults or ([f"It broke off with status {status}"] if status else [])


def table_row(*cells):
    print("| " + " | ".join(map(str, cells)) + " |", flush=True)


def days_between(diary):
    dates = [date.fromisoformat(day) for day in re.findall(r"^\d{4}-\d\d-\d\d$", diary, re.MULTILINE)]
    return (dates[-1] - dates[0]).days if dates else 0


def live(seed, order):
    word, player, start = life_of(seed)
    folder = RESULTS / str(seed)
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir(parents=True)
    days = order.days + 3  # the player may sleep through the last ones
    faults = look(order.program, folder, ["--blind", "--player", player, "--at", start],
                  [word, str(days), str(seed)])
    diary = (folder / "Diary.txt").read_text(errors="replace")
    line = re.search(r"line: (.*)", diary)
    met = set(re.findall(r"misfortune: (?:see PlayButton  )?([a-z-]+(?: [a-z]+)*)", diary))
    table_row(seed, word, player, start, days_between(diary), line[1] if line else "",
              ", ".join(sorted(met)), len(faults))
    return seed, faults


def sum_up(lives):
    """Troubles that differ only in numbers are one."""
    places_by_fault = defaultdict(list)
    for seed, faults in lives:
        for fault in faults:
            text, _, place = fault.rpartition(" (")
            pattern = re.sub(r"\d+", "#", text or fault)
            places_by_fault[pattern].append(f"{seed}/{place.rstrip(')')}" if text else str(seed))
    for pattern, places in sorted(places_by_fault.items(), key=lambda each: -len(each[1])):
        print(f"\n{len(places)} x {pattern}\n    {' '.join(places[:6])}")
    quiet = sum(not faults for _, faults in lives)
    print(f"{quiet} of {len(lives)} lives had nothing to report")
    return quiet == len(lives)


def play_again(order):
    """In a copy, because the player goes on in the folder."""
    seed = int(order.again.resolve().parent.name)
    folder = RESULTS / "again"
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir(parents=True)
    with tempfile.TemporaryDirectory() as player:
        shutil.copytree(order.again, player, dirs_exist_ok=True)
        options = ["--player-folder", player, *(order.again / "options.txt").read_text().split()]
        options += ["--blind"] if order.blind else []
        faults = look(order.program, folder, options, [life_of(seed)[0], "0.01", str(seed)])
    print("\n".join(faults) or "Nothing went wrong this time")
    print(f"The diary and the pictures are in {folder}")
    return not faults


def main():
    order = read_order()
    os.chdir(ROOT)
    if order.again:
        sys.exit(not play_again(order))
    table_row("seed", "life", "player", "from", "days", "line", "kinds of bad luck", "troubles")
    table_row(*["---"] * 8)
    with ThreadPoolExecutor(order.jobs) as pool:
        lives = list(pool.map(lambda seed: live(seed, order), seeds_of(order.seeds)))
    sys.exit(not sum_up(lives))


if __name__ == "__main__":
    main()
