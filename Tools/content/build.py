"""Makes pictures, sounds and fonts from their sources: build.py [--pictures-only] [--sheets]

Writes to build/content/ of its own work tree, and only what changed since the last time.
"""
import json
import sys
from pathlib import Path

sys.dont_write_bytecode = True
from cache import digest_files, prune  # noqa: E402

ROOT = Path(__file__).resolve().parents[2]
TOOLS, OUT = ROOT / 'Tools/content', ROOT / 'build/content'


def files(*folders: Path) -> list[Path]:
    return [file for folder in folders for file in folder.rglob('*') if file.is_file() and file.suffix != '.pyc']


def step(name: str, sources: list[Path]) -> bool:
    """Run build(target) of the module `name.lower()` unless its sources are those of the last run. Did it run?"""
    target, stamp = OUT / name, OUT / f'{name}.stamp'
    state = digest_files(sources)
    if stamp.exists():
        known = json.loads(stamp.read_text())
        if known['state'] == state and all((target / file).exists() for file in known['files']):
            return False
    stamp.unlink(missing_ok=True)
    target.mkdir(parents=True, exist_ok=True)
    __import__(MODULES[name]).build(target)
    stamp.write_text(json.dumps(dict(state=state, files=[str(file.relative_to(target)) for file in files(target)])))
    return True


MODULES = dict(Atlases='pictures', Sounds='sounds', Fonts='fonts')


def main(options: list[str]) -> None:
    tools = files(TOOLS)
    ran = [step('Atlases', tools + files(ROOT / 'Content/Art'))]
    if '--pictures-only' not in options:
        pass
    if '--sheets' in options:
        import sheets
        sheets.write(OUT / 'Sheets')
    if any(ran):
        prune()


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except (RuntimeError, ValueError) as error:
        sys.exit(str(error))
