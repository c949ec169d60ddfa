"""Plays the scripts of Tests/Tour side by side, each in a `look` of its own."""

import argparse
import os
import re
import shutil
import subprocess
import sys
import time
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from tour_sheets import make_sheets

ROOT = Path(__file__).resolve().parents[2]
SCRIPTS = Path("Tests/Tour")
RESULTS = Path("build/tour")
MOST_SECONDS = 600
ONLY_ON_OTHER_PHONES = {"AskToAskPopupController"}
ENVIRONMENT = {
    "LP_NUM_THREADS": "1",  # more drawing threads would only slow the other scripts
    "MESA_SHADER_CACHE_DIR": str(ROOT / "build/shaders"),
    "ASAN_SYMBOLIZER_PATH": "/usr/bin/llvm-symbolizer-19",
    "ASAN_OPTIONS": "detect_leaks=0",  # the drivers have too many leaks
    "UBSAN_OPTIONS": "print_stacktrace=1",
}


def read_order():
    parser = argparse.ArgumentParser(prog="./tour", description=__doc__)
    parser.add_argument("regex", nargs="?", default="", help="only scripts whose paths match")
    parser.add_argument("--blind", action="store_true", help="check all, draw nothing")
    parser.add_argument("--answers", action="store_true",
                        help="blind, but tap every control: something must answer")
    parser.add_argument("--checked", action="store_true", help="in the preset test")
    parser.add_argument("--size", help="another screen than 1080x1920")
    parser.add_argument("--notch", action="store_true", help="give the screen a notch")
    parser.add_argument("--jobs", type=int, help="so many at once",
                        default=int(os.environ.get("CMAKE_BUILD_PARALLEL_LEVEL", os.cpu_count())))
    order = parser.parse_args()
    order.blind |= order.answers
    return order


def name_of(script):
    return str(script.relative_to(SCRIPTS).with_suffix(""))


def command_for(script, folder, order):
    command = [f"build/{'test' if order.checked else 'play'}/look", "--script", str(script),
               "--out", str(folder), "--keep", "--counted"]
    command += ["--blind"] if order.blind else []
    command += ["--answers"] if order.answers else []
    command += ["--notch"] if order.notch else []
    return command + (["--size", order.size] if order.size else [])


def run(command, log):
    """Returns the faults."""
    with log.open("w") as output:
        try:
            status = subprocess.run(command, stdout=subprocess.DEVNULL, stderr=output, check=False,
                                    env=ENVIRONMENT | os.environ, timeout=MOST_SECONDS).returncode
        except subprocess.TimeoutExpired:
            return [f"It has not ended after {MOST_SECONDS} seconds"]
    if status == 0:
        return []
    lines = log.read_text(errors="replace").splitlines()
    faults = [line.removeprefix("look: ") for line in lines if line.startswith("look: ")]
    return faults or [f"It broke off with status {status}; see {log}"]


def play(script, order):
    """Returns whether the script has passed."""
    folder = RESULTS / ("blind" if order.blind else "scripts") / name_of(script)
    shutil.rmtree(folder, ignore_errors=True)
    folder.mkdir(parents=True)
    start = time.monotonic()
    faults = run(command_for(script, folder, order), folder / "log.txt")
    seconds = time.monotonic() - start
    shutil.rmtree(folder / "player/Downloads", ignore_errors=True)  # all players have the same
    sheets = make_sheets(name_of(script), folder, RESULTS)
    verdict = f"{'FAILED' if faults else 'passed'} {seconds:5.1f} s  {name_of(script)}"
    print("\n    ".join([verdict, *faults, *map(str, sheets)]) + "\n", end="", flush=True)
    return not faults


def popups_never_shown():
    """A popup is a template with a class of the same name, unless only others extend it."""
    texts = {path.stem: path.read_text() for path in Path("Content/Templates").rglob("*.json")}
    popups = {name for name, text in texts.items() if "Popup" in name and f'"{name}": {{' in text}
    bases = set(re.findall(r'^  "extends": "(\w+)"', "\n".join(texts.values()), re.MULTILINE))
    shown = {re.sub(r"^Popup_\d+_", "", name)
             for path in RESULTS.rglob("popups.txt") for name in path.read_text().split()}
    return sorted(name for name in popups - shown - ONLY_ON_OTHER_PHONES
                  if name not in bases or name.endswith("Controller"))


def main():
    order = read_order()
    os.chdir(ROOT)
    scripts = [each for each in SCRIPTS.rglob("*.tour") if re.search(order.regex, name_of(each))]
    if not scripts:
        sys.exit(f"No script of {SCRIPTS} matches {order.regex}")
    scripts.sort(key=lambda script: -script.stat().st_size)  # the longest first, to end together
    with ThreadPoolExecutor(order.jobs) as pool:
        passed = sum(pool.map(lambda script: play(script, order), scripts))
    print(f"The tour: {passed} of {len(scripts)} scripts have passed")
    if not order.regex:
        print("Popups that no script shows: " + (", ".join(popups_never_shown()) or "none"))
    sys.exit(passed < len(scripts))


if __name__ == "__main__":
    main()
