#!/usr/bin/python3
"""Makes pictures, sounds, fonts and the hosting site from their sources: build.py [--pictures-only] [--sheets] [--first]

Writes to build/content/ of its own work tree, and only what changed since the last time. With --first it answers as soon
as the game can open, and goes on with the rest beside it; `coming.txt` names the files that the game can expect.
"""
import importlib
import json
import os
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path
from typing import Callable

sys.dont_write_bytecode = True
import cake_slots  # noqa: E402
import cakes  # noqa: E402
import hosting  # noqa: E402
import sales  # noqa: E402
from cache import OUT, ROOT, digest_files, prune  # noqa: E402
from level_tools import published  # noqa: E402
from level_tools.level import folders  # noqa: E402
from map_tools import ways  # noqa: E402

TOOLS, COMING = ROOT / 'Tools/content', OUT / 'coming.txt'


def files(*folders: Path) -> list[Path]:
    return [file for folder in folders for file in folder.rglob('*') if file.is_file() and file.suffix != '.pyc']


def is_made(stamp: Path, state: str, only_first: bool) -> bool:
    known = json.loads(stamp.read_text()) if stamp.exists() else {}
    return known.get('state') == state and known['onlyFirst'] <= only_first and all((OUT / file).exists() for file in known['files'])


def step(name: str, sources: list[Path], make: Callable, *only_first: bool) -> None:
    """Let `make` fill the folder of this name, unless its sources are those of the last run."""
    target, stamp, state = OUT / name, OUT / f'{name}.stamp', digest_files(sources)
    if is_made(stamp, state, any(only_first)):
        return
    stamp.unlink(missing_ok=True)
    target.mkdir(parents=True, exist_ok=True)
    make(target, *only_first)
    made = [str(file.relative_to(OUT)) for file in files(target)]
    stamp.write_text(json.dumps(dict(state=state, onlyFirst=any(only_first), files=made)))
    prune()


def module(name: str, function: str = 'build') -> Callable:
    """A function of a module that is loaded only when there is something to do."""
    return lambda *words: getattr(importlib.import_module(name), function)(*words)


def make_all(options: list[str], only_first: bool) -> None:
    tools, content = files(TOOLS), ROOT / 'Content'
    art = tools + files(content / 'Art', content / 'Cakes')
    with ThreadPoolExecutor() as beside:
        if '--pictures-only' not in options:
            sounds = beside.submit(step, 'Sounds', tools + files(content / 'Sounds'), module('sounds'), only_first)
        pictures = [beside.submit(step, 'Atlases', art + [sales.THEMES], module('pictures')),
                    beside.submit(step, 'HostedAtlases', art + [hosting.BUNDLES], module('hosting', 'build_atlases'), only_first)]
        step('Fonts', tools + files(content / 'Fonts'), module('fonts'))
        # Without the game's baker there are no ways, but all the rest.
        baker = ways.SOURCES if ways.program() else []
        told = tools + files(content / 'Stories', content / 'Village')
        step('Story', told, module('story_tools.build'))
        step('Cakes', tools + [cakes.TABLE], cakes.build)
        step('CakeSlots', tools + [cakes.TABLE], cake_slots.build)
        step('Sales', tools + sales.SOURCES, module('sales'))
        step('Village', told + files(content / 'Art') + [hosting.BUNDLES] + baker, module('map_tools.build'))
        for each in pictures:
            each.result()
        step('Site', files(ROOT / 'Hosted') + art + hosting.sources(), hosting.build, only_first)
    if '--pictures-only' not in options:
        sounds.result()


def go_on_beside_the_game() -> None:
    """The new process inherits the lock under which this one runs. By that the game knows that somebody is at work."""
    later = [OUT / 'Sounds' / name for name in importlib.import_module('sounds').made_later()]
    later += [OUT / 'Site' / name for name in hosting.made_later()]
    COMING.write_text(''.join(f'{file.relative_to(OUT)}\n' for file in later if not file.exists()))
    subprocess.Popen([sys.executable, __file__], close_fds=False, start_new_session=True, stdin=subprocess.DEVNULL,
                     stdout=subprocess.DEVNULL, preexec_fn=lambda: os.nice(10))


def main(options: list[str]) -> None:
    published.keep_copies(*folders(ROOT / 'Content'), OUT / 'Site/Levels')
    make_all(options, '--first' in options)
    for finding in published.findings(ROOT / 'Content'):
        print(finding)
    if '--first' in options and any(json.loads(stamp.read_text()).get('onlyFirst') for stamp in OUT.glob('*.stamp')):
        go_on_beside_the_game()
    else:
        COMING.unlink(missing_ok=True)
    if '--sheets' in options:
        importlib.import_module('sheets').write(OUT / 'Sheets')


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except (RuntimeError, ValueError) as error:
        sys.exit(str(error))
