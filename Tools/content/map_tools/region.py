"""Reads the descriptions of Content/Village: the table of things and the regions."""
import random
from dataclasses import dataclass, field
from functools import cache
from pathlib import Path

from map_tools import feet
from map_tools.feet import Foot
from map_tools.notation import POINT, Line, Mistake, Point, lines

VILLAGE = Path(__file__).resolve().parents[3] / 'Content/Village'
LEFT, RIGHT, LOW, HIGH = -16, 32, -15, 15  # of each map
WIDTH = 16  # of a region
PER_MAP = 3
FADING = .6  # a road's ends fade out over this share of its width
BLEND = 2.5  # units over which the grounds of neighbours blend


@dataclass
class Part:
    """A moving or shining part of a thing. `at` counts from its foot; `measure` is a size, or
    seconds."""
    kind: str
    at: Point
    picture: str = ''
    measure: float = 0


@dataclass
class Looks:
    """How a thing looks, where it stands and what it does; shared by things, slots and their looks."""
    picture: str = ''
    foot: Foot | None = None
    sways: bool = False
    taps: bool = False
    drives: bool = False
    front: bool = False
    parts: list[Part] = field(default_factory=list)

    def words(self) -> dict:
        def part(kind: str, has_picture: bool = False, measure: float = 0):
            def read(line: Line) -> None:
                picture = line.next('a picture') if has_picture else ''
                self.parts.append(Part(kind, line.point(), picture, line.number_or(measure)))
            return read

        def foot(kind: str):
            return lambda line: setattr(self, 'foot', feet.READERS[kind](line))

        return dict(
            picture=lambda line: setattr(self, 'picture', line.next('a picture')),
            sways=lambda line: setattr(self, 'sways', True), taps=lambda line: setattr(self, 'taps', True),
            front=lambda line: setattr(self, 'front', True), drives=lambda line: setattr(self, 'drives', True),
            smoke=part('smoke'), sparkle=part('sparkle'), glow=part('glow', measure=1), turn=part('turn', True, 12),
            bob=part('bob', True), flicker=part('flicker', True),
            signal=part('signal', measure=1), **{kind: foot(kind) for kind in feet.READERS})


@dataclass
class Ground:
    """A kind of ground or road."""
    name: str
    color: str
    is_band: bool
    is_closed: bool

    @property
    def picture(self) -> str:
        return ('band_' if self.is_band else 'ground_') + self.name


class Table:
    """Things.table."""

    def __init__(self, file: Path):
        self.things: dict[str, Looks] = {}
        self.grounds: dict[str, Ground] = {}
        for line in lines(file):
            name = line.next()
            if name in ('ground', 'road'):
                key = line.next().rstrip(':')
                self.grounds[key] = Ground(key, line.next('a colour'), name == 'road', line.take('closed'))
                line.end()
                continue
            if not name.endswith(':'):
                raise line.wrong(f'a row begins with "{name}:"')
            name = name[:-1]
            if name in self.things:
                raise line.wrong(f'there are two rows for {name}')
            thing = self.things[name] = Looks(name)
            line.clauses(thing.words())
            if not thing.foot:
                raise line.wrong(f'what does {name} stand on? Say round, house, line, flat or none')


@dataclass
class Surface:
    """An area or a band of the ground."""
    kind: str  # area, road, shore
    ground: Ground
    points: list[Point]
    width: float = 0
    soft: float = 0
    opening: tuple[Point, float] | None = None


@dataclass
class Horizon:
    """A strip of the distance, repeated from one end of the map to the other."""
    picture: str
    foot: float


@dataclass
class Thing:
    name: str
    at: Point
    looks: Looks
    strewn: bool = False


@dataclass
class Look(Looks):
    number: int = 0
    name: str = ''
    price: int = 0
    token: str = ''  # an item that pays for it instead of coins
    disabled: bool = False

    @property
    def is_gift(self) -> bool:
        """The look cannot be bought."""
        return self.disabled and not self.price


@dataclass
class Slot:
    """A place whose look changes with quests, with the player's choice or with the team event."""
    kind: str  # landmark, heap, choice, event
    name: str
    places: list[Point]
    foot: Foot
    line: Line
    looks: list[Look] = field(default_factory=list)
    greets: bool = False  # wherever the map opens, one such slot must be in view

    @property
    def is_for_friends(self) -> bool:
        """The player gets the slot for having many friends, and then chooses its look."""
        return self.name.startswith('V')

    @property
    def begins_empty(self) -> bool:
        return self.is_for_friends or self.kind == 'event'

    def look(self, number: int) -> Look:
        while len(self.looks) <= number:
            self.looks.append(Look(f'{self.name.lower()}_{len(self.looks)}', self.foot, number=len(self.looks)))
        return self.looks[number]


@dataclass
class Prop:
    """A thing that characters use."""
    thing: Thing
    pose: str
    users: list[str]
    line: Line
    after: str = ''
    stand: Point = Point(0, -.35)
    face: float = 0
    photo: str = ''


@dataclass
class Waypoint:
    at: Point
    after: str
    line: Line


@dataclass
class Mark:
    name: str
    at: Point
    line: Line


class Region:
    """All that one description says."""

    def __init__(self, file: Path, table: Table):
        self.file, self.table = file, table
        self.id, self.name, self.ground = 0, '', next(iter(table.grounds.values()))
        self.surfaces: list[Surface] = []
        self.horizons: list[Horizon] = []
        self.things: list[Thing] = []
        self.slots: dict[str, Slot] = {}
        self.props: list[Prop] = []
        self.waypoints: list[Waypoint] = []
        self.marks: dict[str, Mark] = {}
        self.gates: list[Mark] = []
        self.walls: list[list[Point]] = []
        self.mistakes: list[str] = []
        slot = None
        for line in lines(file):
            try:
                if line.is_indented:
                    self._look(line, slot)
                    continue
                word = line.next()
                slot = None
                if word in ('landmark', 'heap', 'choice', 'event'):
                    slot = self._slot(word, line)
                elif reader := getattr(self, f'_{word}_line', None):
                    reader(line)
                elif line.has(POINT):
                    self._place(word, line.points(), line)
                else:
                    raise line.wrong(f'no line begins with "{word}"')
                line.end()
            except Mistake as mistake:
                self.mistakes.append(str(mistake))

    @property
    def map(self) -> int:
        return (self.id - 1) // PER_MAP + 1

    @property
    def place(self) -> int:
        """0 for a map's first region, 1 and 2 for the others."""
        return (self.id - 1) % PER_MAP

    @property
    def left(self) -> float:
        return (0, -WIDTH, WIDTH)[self.place]

    # Lines.

    def _region_line(self, line: Line) -> None:
        self.id, self.name = int(line.number('its number')), line.next('its name')

    def _ground(self, line: Line) -> Ground:
        name = line.next('a ground')
        if name not in self.table.grounds:
            raise line.wrong(f'Things.table has no ground or road "{name}"')
        return self.table.grounds[name]

    def _ground_line(self, line: Line) -> None:
        self.ground = self._ground(line)

    def _area_line(self, line: Line) -> None:
        ground = self._ground(line)
        soft = line.number() if line.take('soft') else 0
        shore = (self._ground(line), line.number('its width')) if line.take('shore') else None
        points = line.points(3)
        self.surfaces.append(Surface('area', ground, points, soft=soft))
        if shore:
            self.surfaces.append(Surface('shore', shore[0], points, shore[1]))

    def _horizon_line(self, line: Line) -> None:
        if self.place:
            raise line.wrong('the horizon belongs to the first region of a map')
        self.horizons.append(Horizon(line.next('a picture'), line.number('the height of its foot')))

    def _road_line(self, line: Line) -> None:
        ground, width = self._ground(line), line.number('its width')
        opening = (line.point(), line.number('how wide it is open')) if line.take('open') else None
        self.surfaces.append(Surface('road', ground, line.points(2), width, opening=opening))

    def _row_line(self, line: Line) -> None:
        name = line.next('a thing')
        start, end = line.point(), line.point()
        foot = self._thing(name, line).foot
        step = foot.front[-1].x - foot.front[0].x if foot.front else 1
        count = max(1, round(((end.x - start.x)**2 + (end.y - start.y)**2)**.5 / step))
        self._place(name, [start + (end - start) * ((i + .5) / count) for i in range(count)], line)

    def _strew_line(self, line: Line) -> None:
        count, names = int(line.number('how many')), []
        while not line.has(POINT):
            names.append(line.next('an area'))
        area, chance = line.points(3), random.Random(' '.join(names))
        across, up = ([getattr(point, axis) for point in area] for axis in 'xy')
        while count:
            spot = Point(round(chance.uniform(min(across), max(across)), 2), round(chance.uniform(min(up), max(up)), 2))
            if is_inside(spot, area):
                self._place(names[count % len(names)], [spot], line, strewn=True)
                count -= 1

    def _wall_line(self, line: Line) -> None:
        self.walls.append(line.points(3))

    def _mark_line(self, line: Line) -> None:
        name = line.next('its name')
        self.marks[name] = Mark(name, line.point(), line)

    def _gate_line(self, line: Line) -> None:
        self.gates.append(Mark('gate', line.point(), line))

    def _waypoint_line(self, line: Line) -> None:
        points = line.points()
        after = line.next('a quest') if line.take('after') else ''
        self.waypoints += [Waypoint(point, after, line) for point in points]

    def _prop_line(self, line: Line) -> None:
        name = line.next('a thing')
        thing = Thing(name, line.point(), self._thing(name, line))
        prop = Prop(thing, line.next('a pose'), [], line)
        if prop.pose in ('sit', 'nap', 'fish'):
            prop.face = 180
        known = dict(after=lambda words: setattr(prop, 'after', words.next('a quest')),
                     stand=lambda words: setattr(prop, 'stand', words.point()),
                     face=lambda words: setattr(prop, 'face', words.number()),
                     photo=lambda words: setattr(prop, 'photo', words.next('a key')))
        while line.left and line.left[0] not in known and line.left[0] != ';':
            prop.users.append(line.next())
        line.clauses(known)
        self.props.append(prop)
        if thing.looks.front:
            before_user = tuple(prop.stand + (x, -.04) for x in (-.5, .5))
            self.things.append(Thing(f'{name}_front', thing.at, Looks(f'{thing.looks.picture}_front', Foot(before_user))))

    # Things, slots and looks.

    def _thing(self, name: str, line: Line) -> Looks:
        if name not in self.table.things:
            raise line.wrong(f'Things.table has no "{name}"')
        return self.table.things[name]

    def _place(self, name: str, places: list[Point], line: Line, strewn: bool = False) -> None:
        self.things += [Thing(name, place, self._thing(name, line), strewn) for place in places]

    def _slot(self, kind: str, line: Line) -> Slot:
        name = line.next('its name')
        if not name.startswith((f'R{self.id}_', f'V{self.id}_')):
            raise line.wrong(f'the name of a slot of this region begins with R{self.id}_, or V{self.id}_ if friends bring it')
        slot = self.slots[name] = Slot(kind, name, line.points(), Foot(), line)
        shared = Looks()
        line.clauses(shared.words() | dict(greets=lambda _: setattr(slot, 'greets', True)))
        if not shared.foot:
            raise line.wrong(f'what does {name} stand on? Say round, house, line, flat or none')
        slot.foot = shared.foot
        slot.look(dict(landmark=2, heap=1, choice=0, event=1)[kind])
        return slot

    def _look(self, line: Line, slot: Slot | None) -> None:
        if not slot:
            raise line.wrong('an indented line tells of a look, but no slot stands before it')
        look = slot.look(int(line.number('the number of a look')))
        if slot.kind == 'choice':
            look.name = line.next('its name')
            if line.has('[A-Z_]+'):
                look.token = line.next()
            look.price = int(line.number_or(0))
        line.clauses(look.words() | dict(disabled=lambda _: setattr(look, 'disabled', True)))


def is_inside(point: Point, area: list[Point] | tuple[Point, ...]) -> bool:
    inside = False
    for a, b in zip(area, [*area[1:], area[0]]):
        if (a.y > point.y) != (b.y > point.y) and point.x < a.x + (point.y - a.y) / (b.y - a.y) * (b.x - a.x):
            inside = not inside
    return inside


@cache
def village() -> list[Region]:
    """All regions that are described."""
    table = Table(VILLAGE / 'Things.table')
    return sorted((Region(file, table) for file in VILLAGE.glob('*.region')), key=lambda region: region.id)
