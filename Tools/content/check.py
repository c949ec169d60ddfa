#!/usr/bin/python3
"""Names all that is wrong with the content: check.py

The game's own program reads the content, so no rules are repeated here.
"""
import os
import subprocess
import sys

sys.dont_write_bytecode = True
from cache import OUT, ROOT, digest, digest_files  # noqa: E402

PROGRAMS = os.environ.get('BRINDLEWICK_PROGRAMS')  # a folder with programs that are already built
GAME, CHECKED = ROOT / (PROGRAMS or 'build/play') / 'brindlewick', OUT / 'checked.txt'


def complaints(check: subprocess.CompletedProcess) -> list[str]:
    if check.returncode and not check.stdout:
        return [f'the check of the content has ended with {check.returncode}', *check.stderr.splitlines()[-3:]]
    return check.stdout.splitlines()


def changed() -> list[str]:
    """The complaints of the game's program, which must be the newest. Runs it only if that or the
    content has changed since all was well."""
    if not GAME.resolve().is_relative_to(ROOT):
        return [f'{GAME} would check the content of its own clone, not this one']
    files = [file for folder in ('Content', 'Hosted') for file in (ROOT / folder).rglob('*') if file.is_file() and file.suffix != '.pyc']
    state = digest(digest_files(files), str(GAME.stat().st_mtime_ns))
    if CHECKED.exists() and CHECKED.read_text() == state:
        return []
    found = complaints(subprocess.run([GAME, '--check'], capture_output=True, text=True, check=False))
    if not found:
        CHECKED.write_text(state)
    return found


if __name__ == '__main__':
    newest = '' if PROGRAMS else 'build play brindlewick mapways; '
    command = f'source Tools/setup.sh; {newest}build_content --pictures-only --check'
    sys.exit(subprocess.run(['bash', '-c', command], cwd=ROOT, check=False).returncode)
