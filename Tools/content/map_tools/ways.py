"""Has `mapways` find where characters can walk, and names those who are sent where no way leads."""
import json
import os
import subprocess
import tempfile
from pathlib import Path

from cache import ROOT, cached, digest, digest_files
from level_tools.programs import ENVIRONMENT
from map_tools import curves
from map_tools.notation import Line, Point
from map_tools.quests import end_of
from map_tools.region import LEFT, LOW, PER_MAP, RIGHT, Region, Slot

EDGE = .4  # the map's edge, on which nobody walks
FAR = 9.6  # where the distance begins
GATE = .4  # half of a gate's opening
SOURCES = [*(ROOT / 'Engine/Walking').glob('*.[ch]*'), *(ROOT / 'Scripts/Map/Characters').glob('RegionNavGenerator.*')]


def time_of(file: Path) -> float:
    return file.stat().st_mtime


def program() -> Path | None:
    """The newest `mapways`. None if none has been built since its sources changed."""
    folders = [os.environ['BRINDLEWICK_PROGRAMS']] if 'BRINDLEWICK_PROGRAMS' in os.environ else ['build/play', 'build/test']
    changed = max(map(time_of, SOURCES))
    built = [file for folder in folders if (file := ROOT / folder / 'mapways').exists() and time_of(file) > changed]
    return max(built, key=time_of, default=None)


def obstacles(region: Region) -> list[list[Point]]:
    found = [thing.looks.foot.moved(thing.at).outline for thing in (*region.things, *(p.thing for p in region.props))]
    found += [slot.foot.moved(at).outline for slot in region.slots.values() if slot.kind != 'heap' for at in slot.places]
    for surface in region.surfaces:
        if surface.ground.is_closed and surface.kind == 'area':
            found.append(curves.smooth_ring(surface.points, 2))
        elif surface.ground.is_closed:
            found += curves.closed(curves.smooth(surface.points, 3), surface.width * .8, surface.opening)
    return [list(outline) for outline in (*found, *region.walls) if outline]


def heaps(region: Region) -> list[list[Point]]:
    return [list(slot.foot.moved(at).outline) for slot in region.slots.values() if slot.kind == 'heap' for at in slot.places]


def before(slot: Slot) -> Point:
    """Where a character stands to look at the slot."""
    front = slot.foot.front
    middle = (front[0] + front[1]) * .5 if len(front) == 3 else Point(0, min((p.y for p in slot.foot.outline), default=0))
    return slot.places[0] + middle + (0, -.45)


def spots(region: Region) -> dict[str, tuple[Point, Line]]:
    """All places to which characters are sent, by their names."""
    found = {f'the spot before {slot.name}': (before(slot), slot.line)
             for slot in region.slots.values() if slot.name not in region.marks and slot.kind != 'event'}
    found |= {f'mark {mark.name}': (mark.at, mark.line) for mark in region.marks.values()}
    found |= {f'waypoint {point.at}': (point.at, point.line) for point in region.waypoints}
    return found | {f'the user of {prop.thing.name} at {prop.thing.at}': (prop.thing.at + prop.stand, prop.line)
                    for prop in region.props}


def square(at: Point) -> list[Point]:
    return [at + (x, y) for x, y in ((-GATE, -GATE), (GATE, -GATE), (GATE, GATE), (-GATE, GATE))]


def plan(regions: list[Region]) -> dict:
    """The input of `mapways`. All other regions' gates are also portals of the map's first
    region."""
    gates = [(region, PER_MAP * 10 * region.id + i, gate.at) for region in regions for i, gate in enumerate(region.gates)]
    portals = {region.id: [dict(points=square(at), linkID=link, questID=end_of(region.id - 1) if region.place else '')
                           for owner, link, at in gates if not region.place or owner is region] for region in regions}
    return dict(
        outline=[[(LEFT + EDGE, LOW + EDGE), (RIGHT - EDGE, LOW + EDGE), (RIGHT - EDGE, FAR), (LEFT + EDGE, FAR)]],
        regions=[dict(id=region.id, obstacles=obstacles(region), heaps=heaps(region), portals=portals[region.id])
                 for region in regions],
        spots=[dict(region=region.id, at=at, place=f'{line.place}: no way leads to {name}')
               for region in regions for name, (at, line) in spots(region).items()])


def bake(regions: list[Region], spots: list[dict] | None = None) -> dict:
    """The ways of one map, whose first region comes first, and the spots that cannot be reached."""
    question = json.dumps(plan(regions) | (dict(spots=spots) if spots else {}), default=tuple)

    def ask(target: Path) -> None:
        with tempfile.NamedTemporaryFile('w', suffix='.json') as file:
            file.write(question)
            file.flush()
            done = subprocess.run([program(), file.name], capture_output=True, text=True, check=False,
                                  env=ENVIRONMENT | os.environ)
        if done.returncode:
            raise RuntimeError(done.stderr)
        target.write_text(done.stdout)

    return json.loads(cached(digest('ways', question, digest_files(SOURCES)), '.json', ask).read_text())


def mistakes(ways: dict) -> list[str]:
    return [spot['place'] for spot in ways['lost']]
