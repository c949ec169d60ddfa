"""Copies the game's fonts from where Debian's packages put them, to fixed paths."""
import json
import shutil
from pathlib import Path

from cache import ROOT

INSTALLED = Path('/usr/share/fonts')


def build(target: Path) -> None:
    table = json.loads((ROOT / 'Content/Fonts/fonts.json').read_text())
    named = {*table['languages'].values(), table['others'], *table['fallback']}
    if unknown := named - table['faces'].keys():
        raise RuntimeError(f'fonts.json: no face is called {", ".join(sorted(unknown))}')
    wanted = {face['file'] for face in table['faces'].values()}
    found = {file.name: file for file in INSTALLED.rglob('*') if file.name in wanted}
    if lost := wanted - found.keys():
        raise RuntimeError(f'fonts are not installed: {", ".join(sorted(lost))}')
    for name, file in found.items():
        shutil.copyfile(file, target / name)
    shutil.copyfile(ROOT / 'Content/Fonts/fonts.json', target / 'fonts.json')
    for file in target.iterdir():
        if file.name not in {*wanted, 'fonts.json'}:
            file.unlink()
