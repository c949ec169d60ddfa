"""One picture of each region that the player has not reached: it comes with the game, the region's own pictures later."""
import json
from pathlib import Path

from cache import cached, digest
from map_tools.art import Pictures
from map_tools.picture import alone, names, stands
from map_tools.region import HIGH, LOW, WIDTH, Region

SCALE = 48  # pixels for a world unit: it is seen through the haze
AROUND = 2  # units beside the region, for trees that stand at its border


def name_of(region: Region) -> str:
    return f'MapScene_Sector_{region.id:02}_Proxy'


def paint(art: Pictures, region: Region) -> Path:
    things = stands(region, False)
    drawings = [art.all[name].svg for name in sorted(names([region], things)) if art.has(name)]
    state = repr((things, region.surfaces, SCALE, AROUND))
    return cached(digest('proxy', state, *drawings), '.png', lambda target: alone(art, region, SCALE, AROUND).save(target))


def sector(region: Region) -> dict:
    """Tinted until the region is reached."""
    name, material = name_of(region), f'Region{region.id}'
    return dict(MapOverlayMaterialSet=dict(entries=[dict(regionId=region.id, material=material)]),
                children=dict(Picture=dict(position=[region.left + WIDTH / 2, (LOW + HIGH) / 2], sprite=name,
                                           material=material, order=-100)))


def write(art: Pictures, regions: list[Region], content: Path) -> None:
    """An atlas of its own, with a page for each region."""
    pages, sprites = {}, {}
    (content / 'Pages').mkdir(parents=True)
    for region in regions:
        name, width, height = name_of(region), WIDTH + 2 * AROUND, HIGH - LOW
        (content / 'Pages' / f'{name}.png').write_bytes(paint(art, region).read_bytes())
        size = dict(width=round(width * SCALE), height=round(height * SCALE))
        pages[name] = dict(file=f'{name}.png') | size
        sprites[name] = dict(page=name, x=0, y=0, size=[width, height], offset=[0, 0, 1, 1]) | size
        file = content / 'Templates' / f'{name}.json'
        file.write_text(json.dumps(sector(region)))
    (content / 'Atlases').mkdir()
    (content / 'Atlases/Proxies.json').write_text(json.dumps(dict(pages=pages, sprites=sprites, state=digest(
        *((content / 'Pages' / page['file']).read_bytes() for page in pages.values())))))
