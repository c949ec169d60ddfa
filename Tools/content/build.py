#!/usr/bin/python3
"""Makes pictures, sounds, fonts and the hosting site from their sources: build.py [OPTION...]

Writes to build/content/, and only what has changed since the last run.
  --pictures-only  no sounds
  --sheets         also contact sheets
  --first          returns as soon as the game can open, and makes the rest in the background.
                   `coming.txt` names the files that the game can expect
  --check          meanwhile, the game's newest program reads all content (`check.py`)
  --desk           with --check: levels may be wrong
Mistakes are printed at the end, one per line, and what was made before stays in place. The game
opens without a sound that cannot be made.
"""
import importlib
import json
import os
import subprocess
import sys
import tempfile
import traceback
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path
from typing import Callable

sys.dont_write_bytecode = True
import cake_slots  # noqa: E402
import cakes  # noqa: E402
import check  # noqa: E402
import hosting  # noqa: E402
import sales  # noqa: E402
from cache import OUT, ROOT, digest_files, is_whole, prune, recalled, replace_files  # noqa: E402
from level_tools import published  # noqa: E402
from level_tools.level import folders  # noqa: E402
from map_tools import ways  # noqa: E402
from mistakes import Unreadable  # noqa: E402

TOOLS, COMING = ROOT / 'Tools/content', OUT / 'coming.txt'
CHECKED = 'Story', 'Cakes', 'CakeSlots', 'Sales', 'Names', 'Village'  # needed by `check_content`
complaints: list[str] = []
unreadable: dict[str, str] = {}  # the complaint about each file
failures: list[str] = []  # may only follow from the others


def files(*folders: Path) -> list[Path]:
    return [file for folder in folders for file in folder.rglob('*') if file.is_file() and file.suffix != '.pyc']


def is_made(stamp: Path, state: str, only_first: bool) -> bool:
    known = recalled(stamp)
    return known.get('state') == state and known['onlyFirst'] <= only_first and all(is_whole(OUT / file) for file in known['files'])


def renew(name: str, sources: list[Path], make: Callable, *only_first: bool) -> None:
    """Has `make` fill the folder `name`, unless its sources have not changed."""
    target, stamp, state = OUT / name, OUT / f'{name}.stamp', digest_files(sources)
    if is_made(stamp, state, any(only_first)):
        return
    stamp.unlink(missing_ok=True)
    target.mkdir(parents=True, exist_ok=True)
    make(target, *only_first)
    made = [str(file.relative_to(OUT)) for file in files(target)]
    stamp.write_text(json.dumps(dict(state=state, onlyFirst=any(only_first), files=made)))
    prune()


def step(name: str, *order) -> None:
    """Like `renew`, but only notes errors."""
    try:
        renew(name, *order)
    except Exception as error:
        note(name, error)


def place_of(complaint: str) -> tuple[str, int]:
    file, line, *_ = [*complaint.split(':', 2), '']
    return file, int(line) if line.isdigit() else 0


def note(name: str, error: Exception) -> None:
    """One mistake per line. Unexpected errors get the line of Content/ that caused them."""
    if isinstance(error, Unreadable):
        unreadable[error.file] = str(error)
    elif isinstance(error, (RuntimeError, ValueError)) and not isinstance(error, UnicodeError):
        complaints.extend(str(error).splitlines())
    else:
        met = [frame for frame in traceback.extract_tb(error.__traceback__) if frame.filename.startswith(str(ROOT / 'Content'))]
        place = f'{Path(met[-1].filename).relative_to(ROOT)}:{met[-1].lineno}: ' if met else ''
        failures.append(f'{place}{name} cannot be made: {type(error).__name__} {error}')


def mistakes() -> list[str]:
    """Each mistake once. Unexpected errors and mistakes in made files count only without others,
    from which they may follow."""
    named = {place_of(complaint)[0] for complaint in complaints}
    found = {*complaints, *(text for file, text in unreadable.items() if file not in named)}
    written = {complaint for complaint in found if not complaint.startswith('build/')}
    return sorted(written or found or failures, key=place_of)


def at_once(make: Callable) -> Callable:
    """Replaces a folder's files only when `make` has made all. Without old ones, even unfinished
    work is kept, so that the check of the content can go on."""
    def build(target: Path) -> None:
        with tempfile.TemporaryDirectory(dir=OUT.parent) as folder:
            try:
                make(Path(folder))
            except Exception:
                if not any(target.iterdir()):
                    replace_files(target, Path(folder))
                raise
            replace_files(target, Path(folder))
    return build


def module(name: str, function: str = 'build') -> Callable:
    """A function whose module is loaded only when it is called."""
    return lambda *words: getattr(importlib.import_module(name), function)(*words)


def check_content(for_desk: bool) -> None:
    """Notes what the game finds on lines without a complaint so far. On the level editor's desk,
    faults of levels are only printed."""
    found, known = check.changed(), {place_of(complaint) for complaint in complaints}
    if not all(any((OUT / name).iterdir()) for name in CHECKED):  # the rest follows from that
        found = [line for line in found if place_of(line)[0] in unreadable]
    for line in found:
        is_work = for_desk and line.startswith(('Content/Levels/', 'Hosted/Files/Levels/'))
        if is_work:
            print(line)
        elif place_of(line) not in known:
            complaints.append(line)


def make_all(options: list[str], only_first: bool) -> Exception | None:
    """Returns the sounds' error, which stops neither the site nor the game."""
    tools, content = files(TOOLS), ROOT / 'Content'
    art = tools + files(content / 'Art', content / 'Cakes')
    with ThreadPoolExecutor() as beside:
        if '--pictures-only' not in options:
            sounds = beside.submit(renew, 'Sounds', tools + files(content / 'Sounds'), module('materials'), only_first)
        else:
            sounds = beside.submit(module('sounds', 'check') if '--check' in options else lambda: None)
        pictures = [beside.submit(step, 'Atlases', art + [sales.THEMES], module('pictures')),
                    beside.submit(step, 'HostedAtlases', art + [hosting.BUNDLES], module('hosting', 'build_atlases'), only_first)]
        step('Fonts', tools + files(content / 'Fonts'), module('fonts'))
        # Without `mapways`, everything is made except the ways and the site.
        baker = ways.SOURCES if ways.program() else []
        # Lessons point at pieces of the levels, so sketches count as sources.
        told = art + files(content / 'Stories', content / 'Village', content / 'Sketches/Levels') + [content / 'Data/CharacterPortraits.json']
        step('Story', told, at_once(module('story_tools.build')))
        step('Cakes', art, at_once(cakes.build))
        step('CakeSlots', art, at_once(cake_slots.build))
        step('Sales', art + sales.SOURCES, at_once(module('sales')))
        step('Names', art + files(content / 'Sounds') + [sales.THEMES], at_once(module('art_names')))
        step('Village', told + [hosting.BUNDLES] + baker, at_once(module('map_tools.build')))
        if '--check' in options:
            check_content('--desk' in options)
        for each in pictures:
            each.result()
        if baker and not mistakes():
            step('Site', files(ROOT / 'Hosted') + art + hosting.sources(), hosting.build, only_first)
    return sounds.exception()


def go_on_beside_the_game(errors: int | None) -> None:
    """The game knows by the lock, which the new process inherits, that files are still coming."""
    later = [OUT / 'Sounds' / name for name in importlib.import_module('sounds').made_later()]
    later += [OUT / 'Site' / name for name in hosting.made_later()]
    COMING.write_text(''.join(f'{file.relative_to(OUT)}\n' for file in later if not is_whole(file)))
    subprocess.Popen([sys.executable, __file__], close_fds=False, start_new_session=True, stdin=subprocess.DEVNULL,
                     stdout=subprocess.DEVNULL, stderr=errors, preexec_fn=lambda: os.nice(10))


def main(options: list[str]) -> None:
    published.keep_copies(*folders(ROOT / 'Content'), OUT / 'Site/Levels')
    only_first = '--first' in options
    sound_error = make_all(options, only_first)
    can_open = only_first and not mistakes()
    if sound_error:
        note('Sounds', sound_error)
    if found := mistakes():
        if not can_open:
            raise RuntimeError('\n'.join(found))
        print(*found, sep='\n')
    for line in published.held_back(ROOT / 'Content'):
        print(line)
    if only_first and (sound_error or any(recalled(stamp).get('onlyFirst') for stamp in OUT.glob('*.stamp'))):
        go_on_beside_the_game(subprocess.DEVNULL if sound_error else None)  # already printed
    else:
        COMING.unlink(missing_ok=True)
    if '--sheets' in options:
        importlib.import_module('sheets').write(OUT / 'Sheets')


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except (RuntimeError, ValueError) as error:
        sys.exit(str(error))
