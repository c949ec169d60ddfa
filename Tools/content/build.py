#!/usr/bin/python3
"""Makes pictures, sounds, fonts and the hosting site from their sources: build.py [--pictures-only] [--sheets]

Writes to build/content/ of its own work tree, and only what changed since the last time.
"""
import importlib
import json
import sys
from pathlib import Path
from typing import Callable

sys.dont_write_bytecode = True
import cake_slots  # noqa: E402
import cakes  # noqa: E402
import hosting  # noqa: E402
import sales  # noqa: E402
from cache import ROOT, digest_files, prune  # noqa: E402
from map_tools import ways  # noqa: E402

TOOLS, OUT = ROOT / 'Tools/content', ROOT / 'build/content'


def files(*folders: Path) -> list[Path]:
    return [file for folder in folders for file in folder.rglob('*') if file.is_file() and file.suffix != '.pyc']


def step(name: str, sources: list[Path], make: Callable[[Path], None]) -> None:
    """Let `make` fill the folder of this name, unless its sources are those of the last run."""
    target, stamp = OUT / name, OUT / f'{name}.stamp'
    state = digest_files(sources)
    if stamp.exists():
        known = json.loads(stamp.read_text())
        if known['state'] == state and all((target / file).exists() for file in known['files']):
            return
    print(f'Making build/content/{name}', flush=True)
    stamp.unlink(missing_ok=True)
    target.mkdir(parents=True, exist_ok=True)
    make(target)
    stamp.write_text(json.dumps(dict(state=state, files=[str(file.relative_to(target)) for file in files(target)])))
    prune()


def module(name: str) -> Callable[[Path], None]:
    """The build function of a module that is loaded only when there is something to do."""
    return lambda target: importlib.import_module(name).build(target)


def main(options: list[str]) -> None:
    tools, content = files(TOOLS), ROOT / 'Content'
    step('Atlases', tools + files(content / 'Art', content / 'Cakes') + [sales.THEMES], module('pictures'))
    step('Fonts', tools + files(content / 'Fonts'), module('fonts'))
    if '--pictures-only' not in options:
        step('Sounds', tools + files(content / 'Sounds'), module('sounds'))
    # Without the game's baker there are no ways, but all the rest.
    baker = ways.SOURCES if ways.program() else []
    told = tools + files(content / 'Stories', content / 'Village')
    step('Story', told, module('story_tools.build'))
    step('Cakes', tools + [cakes.TABLE], cakes.build)
    step('CakeSlots', tools + [cakes.TABLE], cake_slots.build)
    step('Sales', tools + sales.SOURCES, module('sales'))
    step('Village', told + files(content / 'Art') + [hosting.BUNDLES] + baker, module('map_tools.build'))
    step('Site', tools + files(ROOT / 'Hosted', content / 'Art', content / 'Cakes') + hosting.sources(), hosting.build)
    if '--sheets' in options:
        importlib.import_module('sheets').write(OUT / 'Sheets')


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except (RuntimeError, ValueError) as error:
        sys.exit(str(error))
