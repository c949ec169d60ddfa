"""Draws whole regions for the game: far ones behind haze, and finished ones as keepsakes."""
import json
from pathlib import Path

from cache import cached, digest, digest_files
from map_tools.art import Pictures
from map_tools.picture import alone, names, paint, stands
from map_tools.region import HIGH, LOW, WIDTH, Region

SCALE = 48  # pixels for a world unit
AROUND = 2  # units beside a far region, for trees that stand at its border
TOP, FOOT = 12.3, -6.5  # what a keepsake shows
FINISHED = ('END_OF_ZONE_SPRITE_{}', 'ZONE_PANO_{}')  # names by which the game asks for it

View = tuple[Path, float, float]  # a file with its width and height in units


def painted(art: Pictures, regions: list[Region], is_finished: bool, paint_it) -> Path:
    """Paints the view only if something in it has changed."""
    things = [stand for region in regions for stand in stands(art, region, is_finished)]
    drawings = [art.all[name].svg for name in sorted(names(regions, things)) if art.has(name)]
    state = repr((things, [region.surfaces for region in regions], SCALE, AROUND, TOP, FOOT))
    tools = digest_files(Path(__file__).parent.glob('*.py'))
    return cached(digest('view', tools, str(is_finished), regions[0].name, state, *drawings), '.png',
                  lambda target: paint_it().save(target))


def far(art: Pictures, region: Region) -> View:
    """A region before its first quest."""
    return (painted(art, [region], False, lambda: alone(art, region, SCALE, AROUND)), WIDTH + 2 * AROUND, HIGH - LOW)


def finished(art: Pictures, region: Region, regions: list[Region]) -> View:
    """A region after its last quest."""
    def paint_it():
        whole = paint(art, regions, [region], True, SCALE, False)
        return whole.crop((0, round((HIGH - TOP) * SCALE), whole.width, round((HIGH - FOOT) * SCALE)))

    others = [other for other in regions if other is not region]
    return painted(art, [region, *others], True, paint_it), WIDTH, TOP - FOOT


def name_of(region: Region) -> str:
    return f'MapScene_Sector_{region.id:02}_Proxy'


def signals(region: Region) -> dict:
    """Blinking lights are seen from afar."""
    lights = [(slot.places[0] + part.at, part.measure) for slot in region.slots.values() for part in slot.looks[0].parts
              if part.kind == 'signal']
    return {f'Signal{i + 1}': dict(extends='MapSignal', position=[round(at.x, 3), round(at.y, 3)], scale=[size, size],
                                   RendererGroup=dict(sortsAsOne=True, order=-99)) for i, (at, size) in enumerate(lights)}


def sector(region: Region) -> dict:
    """The view is tinted until the player reaches the region."""
    name, material = name_of(region), f'Region{region.id}'
    return dict(MapOverlayMaterialSet=dict(entries=[dict(regionId=region.id, material=material)]),
                children=dict(Picture=dict(position=[region.left + WIDTH / 2, (LOW + HIGH) / 2], sprite=name,
                                           material=material, order=-100)) | signals(region))


def write(art: Pictures, regions: list[Region], content: Path) -> None:
    """Writes the views as an atlas, with a page for each picture."""
    views = {(name_of(region),): far(art, region) for region in regions if region.place}
    for region in regions:
        wanted = tuple(name.format(region.id) for name in FINISHED)
        views[wanted] = finished(art, region, [other for other in regions if other.map == region.map])
    pages, sprites = {}, {}
    (content / 'Pages').mkdir(parents=True)
    for (page, *others), (file, width, height) in views.items():
        (content / 'Pages' / f'{page}.png').write_bytes(file.read_bytes())
        size = dict(width=round(width * SCALE), height=round(height * SCALE))
        pages[page] = dict(file=f'{page}.png') | size
        sprites |= {name: dict(page=page, x=0, y=0, size=[width, height], offset=[0, 0, 1, 1]) | size
                    for name in (page, *others)}
    for region in regions:
        if region.place:
            (content / 'Templates' / f'{name_of(region)}.json').write_text(json.dumps(sector(region)))
    (content / 'Atlases').mkdir()
    (content / 'Atlases/Views.json').write_text(json.dumps(dict(pages=pages, sprites=sprites, state=digest(
        *((content / 'Pages' / page['file']).read_bytes() for page in pages.values())))))
