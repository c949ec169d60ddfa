"""Draws all pictures of Content/Art and packs them into atlases."""
import base64
import importlib
import json
import os
import re
import subprocess
import sys
from pathlib import Path
from typing import Iterable, NamedTuple

import atlas
from cache import ROOT, cached, digest, digest_files, is_whole, recalled
from workshop import in_processes, side_by_side

ART = ROOT / 'Content/Art'
sys.path[:0] = map(str, (ART, *sorted({file.parent for file in ART.glob('*/*.py')})))


def drawn_by(theme: str) -> dict:
    """The pictures of a module, or those that it makes of a word: "cake_icons:2"."""
    name, _, word = theme.partition(':')
    if not any(ART.rglob(f'{name}.py')):
        return {}
    module = importlib.import_module(name)
    return module.pictures_of(word) if word else getattr(module, 'PICTURES', {})


def drawings(theme: str):
    """Name, picture and SVG text of everything in a theme: what its module draws and the .svg files in its folder."""
    import draw
    for name, drawn in drawn_by(theme).items():
        picture = draw.Picture(*drawn)
        yield name, picture, draw.svg(*picture[:3])
    for file in sorted((ART / theme).glob('*.svg')):
        text = file.read_text()
        size = re.search(r'viewBox="\s*\S+\s+\S+\s+(\S+)\s+([^\s"]+)', text)
        if not size:
            raise RuntimeError(f'{file}: a picture needs a viewBox')
        yield file.stem, draw.Picture(*map(float, size.groups()), ''), text


# Each filter and group needs a surface as large as the picture. Memory that is kept between them
# need not be cleared again.
KEEP_MEMORY = dict(MALLOC_TRIM_THRESHOLD_='1000000000', MALLOC_MMAP_THRESHOLD_='1000000000', RAYON_NUM_THREADS='1')


def rasterise(text: str, target: Path, *size: str) -> None:
    done = subprocess.run(['rsvg-convert', *size, '-o', target], input=text.encode(), capture_output=True,
                          env=os.environ | KEEP_MEMORY)
    if done.returncode:
        raise RuntimeError(done.stderr.decode().strip())


def raster(name: str, text: str, width: int, height: int) -> Path:
    """The finished picture, from the cache if it was ever drawn at this size."""
    size = '-w', str(width), '-h', str(height)
    try:
        return cached(digest(text, *size), '.png', lambda target: rasterise(text, target, *size))
    except RuntimeError as error:
        raise RuntimeError(f'picture {name}: {error}') from None


def drawing_of(name: str) -> str:
    """The drawing of a picture in another atlas, whose theme must have been imported."""
    import draw
    for theme in list(sys.modules.values()):
        drawn = getattr(theme, 'PICTURES', {})
        if name in drawn:
            return draw.svg(*drawn[name][:3])
    raise RuntimeError(f'there is no picture {name}')


def with_pictures(text: str, density: float, texts: dict[str, str]) -> str:
    """Replaces <image href="picture:NAME"> by finished pixels, because drawing its filters again
    would take minutes."""
    def embed(found: re.Match) -> str:
        name, before, width, height = found.groups()
        size = (max(1, round(float(side) * density)) for side in (width, height))
        pixels = base64.b64encode(raster(name, texts.get(name) or drawing_of(name), *size).read_bytes()).decode()
        return f'href="data:image/png;base64,{pixels}"{before}width="{width}" height="{height}"'

    return re.sub(r'href="picture:(\w+)"([^>]*?)width="([\d.]+)" height="([\d.]+)"', embed, text)


def sprite(name: str, picture, kind, file: Path) -> atlas.Sprite:
    more = {}
    if picture.slice:
        more['slice'] = [round(inset / kind.unit, 4) for inset in picture.slice]
    if picture.pivot:
        x, y = picture.pivot
        more['pivot'] = [round(x / picture.width, 4), round(1 - y / picture.height, 4)]
    return atlas.Sprite(name, file, (picture.width / kind.unit, picture.height / kind.unit), more)


def collect(kinds: dict) -> dict:
    """All pictures by atlas. Their names must be unique."""
    found, home = {}, {}
    for key, kind in kinds.items():
        found[key] = []
        for theme in kind.themes:
            for name, picture, text in drawings(theme):
                if name in home:
                    raise RuntimeError(f'picture {name} is both in {home[name]} and in {theme}')
                home[name] = theme
                found[key].append((name, picture, text))
    return found


class Packing(NamedTuple):
    atlas: str
    sprites: list[atlas.Sprite]
    alone: bool
    ending: str
    target: Path


def pack_changed(packing: Packing) -> dict:
    """Returns the atlas's part of the index. Packs it only if pictures or packing have changed."""
    key, sprites, alone, ending, target = packing
    state = digest(digest_files([Path(atlas.__file__)]), repr(sprites), repr(alone), ending)
    part = target / 'parts' / f'{key}.json'
    known = recalled(part)
    if known.get('state') == state and all(is_whole(target / page['file']) for page in known['pages'].values()):
        return known
    part.unlink(missing_ok=True)  # the build may be interrupted when half the pages have changed
    made = atlas.pack(key, sprites, alone, ending, target) | dict(state=state)
    part.write_text(json.dumps(made))
    return made


def jobs_of(kinds: dict) -> list:
    """The drawing jobs of these atlases: key, kind, name, picture, text, and all texts that it may
    show."""
    found = collect(kinds)
    texts = {name: text for pictures in found.values() for name, _, text in pictures}
    return [(key, kinds[key], *drawn, texts) for key, pictures in found.items() for drawn in pictures]


def draw(jobs: list) -> list[tuple[str, atlas.Sprite]]:
    """Returns each picture's atlas and sprite. Begins with the slowest, so that no core waits for
    it at the end."""
    def draw_one(job):
        key, kind, name, picture, text, texts = job
        text = with_pictures(text, kind.density, texts)
        size = (max(1, round(side * kind.density)) for side in picture[:2])
        return key, sprite(name, picture, kind, raster(name, text, *size))

    def effort(job):
        _, kind, _, picture, text, _ = job
        return len(text) * picture.width * picture.height * kind.density ** 2

    return side_by_side(draw_one, sorted(jobs, key=effort, reverse=True))


def pack(drawn: list[tuple[str, atlas.Sprite]], kinds: dict, ending: str, target: Path) -> dict[str, dict]:
    """Writes the pages of these atlases and returns each one's part of the index."""
    (target / 'parts').mkdir(parents=True, exist_ok=True)
    sprites = {key: sorted((sprite for its, sprite in drawn if its == key), key=lambda sprite: sprite.name) for key in kinds}
    return dict(zip(kinds, in_processes(pack_changed, [Packing(key, sprites[key], kind.alone, ending, target)
                                                       for key, kind in kinds.items()])))


def delete_others(target: Path, pages: dict) -> None:
    """Deletes pages that no atlas has any more."""
    for file in {*target.glob('*.png'), *target.glob('*.webp')} - {target / page['file'] for page in pages.values()}:
        file.unlink()


def joined(parts: Iterable[dict]) -> dict:
    """One index of several atlases."""
    return {field: {name: entry for part in parts for name, entry in part[field].items()} for field in ('pages', 'sprites')}


def rigs_of(themes) -> dict:
    """The rigs of those themes that have been drawn."""
    return {name: rig for theme in themes for name, rig in getattr(sys.modules.get(theme), 'RIGS', {}).items()}


def build(target: Path) -> None:
    from atlases import ATLASES
    index = joined(pack(draw(jobs_of(ATLASES)), ATLASES, '.png', target).values())
    (target / 'index.json').write_text(json.dumps(index, indent=1))
    delete_others(target, index['pages'])
    write_figures(target, index['sprites'])


def write_figures(target: Path, sprites: dict) -> None:
    """Writes rigs and layouts, if all their pictures exist."""
    from atlases import ATLASES
    from layouts import LAYOUTS
    rigs = rigs_of(sorted({theme for kind in ATLASES.values() for theme in kind.themes}))
    parts = [part for rig in rigs.values() for part in rig['parts']]
    looks = [look for part in parts for look in part.get('looks', {}).values()]
    used = [*parts, *looks, *(item for layout in LAYOUTS.values() for item in layout)]
    lost = {item['sprite'] for item in used if 'sprite' in item} - sprites.keys()
    if lost:
        raise RuntimeError(f'rigs or layouts name pictures that do not exist: {", ".join(sorted(lost))}')
    (target / 'rigs.json').write_text(json.dumps(rigs, indent=1))
    (target / 'layouts.json').write_text(json.dumps(LAYOUTS, indent=1))
