"""The game's own programs, which know all that there is to know of pieces."""
import functools
import os
import subprocess
import sys
import threading
from pathlib import Path

ROOT = Path(__file__).resolve().parents[3]
MOST_SECONDS = 3600
_building = threading.Lock()


@functools.cache
def _built(name: str) -> Path:
    if folder := os.environ.get('BRINDLEWICK_PROGRAMS'):
        return Path(folder).resolve() / name
    subprocess.run(['bash', '-c', f'source Tools/setup.sh; build play {name}'], cwd=ROOT, stdout=sys.stderr, check=True)
    return ROOT / 'build' / 'play' / name


def run(name: str, *words, environment: dict | None = None) -> subprocess.CompletedProcess:
    with _building:
        program = _built(name)
    return subprocess.run([program, *map(str, words)], capture_output=True, text=True, check=False,
                          timeout=MOST_SECONDS, env=(environment or {}) | os.environ)
