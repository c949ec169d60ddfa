"""Builds and runs the game's own programs, because only these know the pieces."""
import functools
import os
import subprocess
import sys
import threading
from pathlib import Path

ROOT = Path(__file__).resolve().parents[3]
MOST_SECONDS = 3600
ENVIRONMENT = {'SDL_VIDEODRIVER': 'offscreen', 'ALSOFT_DRIVERS': 'null', 'LP_NUM_THREADS': '1',
               'MESA_SHADER_CACHE_DIR': str(ROOT / 'build/shaders'), 'ASAN_OPTIONS': 'detect_leaks=0'}
_building = threading.Lock()


@functools.cache
def _built(name: str) -> Path:
    if folder := os.environ.get('BRINDLEWICK_PROGRAMS'):
        program = Path(folder).resolve() / name
        if not program.is_file():
            sys.exit(f'BRINDLEWICK_PROGRAMS: {folder} has no {name}; `build play {name}` makes it')
        return program
    # `look` needs the village's ways, which build_content makes with mapways.
    command = f'source Tools/setup.sh; build play {name} mapways; build_content --pictures-only'
    if subprocess.run(['bash', '-c', command], cwd=ROOT, stdout=sys.stderr, check=False).returncode:
        sys.exit(f'{name} cannot be built: see above')
    return ROOT / 'build' / 'play' / name


def run(name: str, *words) -> subprocess.CompletedProcess:
    with _building:
        program = _built(name)
    return subprocess.run([program, *map(str, words)], capture_output=True, text=True, check=False,
                          timeout=MOST_SECONDS, env=ENVIRONMENT | os.environ)


def complaint(result: subprocess.CompletedProcess) -> str:
    """Why a program has failed, without its log."""
    name, lines = Path(result.args[0]).name, result.stderr.splitlines()
    own = [line for line in lines if line.startswith(name + ':')]
    return '; '.join(own or [f'{name} has ended with {result.returncode}', *lines[-3:]])
