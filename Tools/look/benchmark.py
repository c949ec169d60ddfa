"""Plays the scripts of Tests/Benchmarks/Game in the optimised build, and prints what their frames cost.

Times are the processor's, of the thread that the frames run on, without drawing. Beside each stands how far the
repetitions differ; "longest" is what a frame lasted with all that it waited for, and grows on a busy machine.
"""

import argparse
import json
import os
import shutil
import statistics
import subprocess
import sys
import tempfile
import time
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
SCRIPTS = ROOT / "Tests/Benchmarks/Game"
COLUMNS = {"since": "over after s", "seconds": "frames s", "mean": "mean ms", "most": "99% ms", "worst": "worst ms", "longest": "longest ms",
           "pages": "pages read", "memory": "MB"}
ENVIRONMENT = os.environ | {"ALSOFT_DRIVERS": "null"}  # mixes sounds without a device


def play(script, player, folder):
    """The lines that the script measures, each with the seconds since the program's start."""
    start = time.monotonic()
    lines = []
    command = ["build/play/look", "--script", SCRIPTS / f"{script}.tour", "--player-folder", player, "--out", folder]
    with open(folder / f"{script}.log", "w") as log:
        game = subprocess.Popen(command, cwd=ROOT, env=ENVIRONMENT, stdout=subprocess.PIPE, stderr=log, text=True)
        for line in game.stdout:
            if line.startswith("{"):
                lines.append(json.loads(line) | {"since": time.monotonic() - start})
    if game.wait():
        faults = [line for line in (folder / f"{script}.log").read_text().splitlines() if line.startswith("look: ")]
        sys.exit("\n".join(faults) or f"{script} broke off")
    return lines


def spread(values):
    """The median, and in brackets the smallest and the largest value."""
    text = f"{statistics.median(values):.1f}"
    return text if len(values) < 2 else f"{text} ({min(values):.1f}-{max(values):.1f})"


def print_table(runs):
    for run in runs:
        for number, line in enumerate(run):
            before = sum(line["name"] == other.get("word") for other in run[:number])
            line["word"], line["name"] = line["name"], line["name"] + (f" {before + 1}" if before else "")
    names = list(dict.fromkeys(line["name"] for run in runs for line in run))
    rows = [["", *COLUMNS.values()]]
    for name in names:
        lines = [line for run in runs for line in run if line["name"] == name]
        rows.append([name, *(spread([line[column] for line in lines]) for column in COLUMNS)])
    widths = [max(len(row[i]) for row in rows) for i in range(len(rows[0]))]
    for row in rows:
        print(row[0].ljust(widths[0]), *(cell.rjust(width) for cell, width in zip(row[1:], widths[1:])), sep="  ")


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("scripts", nargs="*", default=["Frames", "Hours"], help="all if none is named")
    parser.add_argument("--times", type=int, default=3, help="how often each is played; Hours only once")
    order = parser.parse_args()
    with tempfile.TemporaryDirectory() as scratch:
        folder = Path(scratch)
        play("Settled", folder / "settled", folder)
        for script in order.scripts:
            runs = []
            for _ in range(1 if script == "Hours" else order.times):
                shutil.rmtree(folder / "player", ignore_errors=True)
                if script != "Hours":  # a player whom nothing interrupts
                    shutil.copytree(folder / "settled", folder / "player")
                runs.append(play(script, folder / "player", folder))
            print(f"\n{script}")
            print_table(runs)


if __name__ == "__main__":
    main()
