"""Keeps finished files by their sources' hash, so that all work trees make each only once."""
import hashlib
import json
import os
import threading
from pathlib import Path
from typing import Callable

ROOT = Path(__file__).resolve().parents[2]
OUT = ROOT / 'build/content'
FOLDER = Path(os.environ.get('XDG_CACHE_HOME') or Path.home() / '.cache') / 'brindlewick'
LIMIT = 1 << 30  # bytes


def digest(*parts: str | bytes) -> str:
    whole = hashlib.sha1()
    for part in parts:
        data = part.encode() if isinstance(part, str) else part
        whole.update(b'%d:' % len(data) + data)
    return whole.hexdigest()


def digest_files(files) -> str:
    """Of the files' names and contents. The same in every work tree."""
    return digest(*(part for file in sorted(files) for part in (str(file.relative_to(ROOT)), file.read_bytes())))


def is_whole(file: Path) -> bool:
    """Whether the file is there, and no power cut has emptied it."""
    return file.exists() and file.stat().st_size > 0


def cached(key: str, ending: str, make: Callable[[Path], None]) -> Path:
    """The file of this key. `make` writes it if there is none."""
    file = FOLDER / (key + ending)
    if is_whole(file):
        os.utime(file)
        return file
    FOLDER.mkdir(parents=True, exist_ok=True)
    unfinished = FOLDER / f'{key}.{os.getpid()}.{threading.get_ident()}{ending}'
    try:
        make(unfinished)
        os.replace(unfinished, file)
    finally:
        unfinished.unlink(missing_ok=True)
    return file


def recalled(file: Path) -> dict:
    """What an earlier build has noted as JSON. Empty if there is no file, or a power cut has emptied
    it."""
    return json.loads(file.read_text() or '{}') if file.exists() else {}


def put(file: Path, *made: Path) -> None:
    """Joins the parts into one file, which is replaced in one step."""
    unfinished = file.with_name(f'{file.name}~')
    unfinished.write_bytes(b''.join(part.read_bytes() for part in made))
    os.replace(unfinished, file)


def replace_files(target: Path, made: Path) -> None:
    """Moves the files of `made` to `target`, and deletes all else there. Each changes in one
    step, because a game may be reading it."""
    names = sorted(file.relative_to(made) for file in made.rglob('*') if file.is_file())
    for name in names:
        (target / name).parent.mkdir(parents=True, exist_ok=True)
        os.replace(made / name, target / name)
    for file in sorted(target.rglob('*'), reverse=True):  # what a folder holds before the folder
        if file.is_dir() and not any(file.iterdir()):
            file.rmdir()
        elif file.is_file() and file.relative_to(target) not in names:
            file.unlink()


def prune() -> None:
    """Deletes what was not used for the longest time, until the rest fits the limit."""
    files = []
    for file in FOLDER.glob('*'):
        try:
            files.append((file.stat().st_mtime, file.stat().st_size, file))
        except FileNotFoundError:  # another work tree prunes too
            pass
    total = sum(size for _, size, _ in files)
    for _, size, file in sorted(files):
        if total <= LIMIT:
            break
        file.unlink(missing_ok=True)
        total -= size
