"""Writes a region as the templates that the game makes it of: its sector, and a model for each look."""
from map_tools import curves, depth
from map_tools.atlases import Pictures
from map_tools.feet import Foot
from map_tools.notation import Point
from map_tools.region import HIGH, LEFT, LOW, RIGHT, WIDTH, Look, Looks, Part, Region, Slot, Surface

TILE = 4  # units that one picture of a ground covers
BEYOND = 2  # how far the ground goes on where nobody looks
BLEND = 2.5  # over which the grounds of neighbours blend
LIFE = dict(smoke='MapSmoke', glow='MapGlow', sparkle='MapSparkle', turn='MapTurning', bob='MapBobbing',
            flicker='MapFlickering')

Node = dict


def place(point: Point) -> list[float]:
    return [round(point.x, 3), round(point.y, 3)]


def numbers(points) -> list[list[float]]:
    return [place(point) for point in points]


class Writer:
    """Knows the pictures that exist."""

    def __init__(self, pictures: Pictures):
        self.pictures = pictures

    # The ground.

    def pattern(self, kind: str, ground, order: int, **fields) -> Node:
        node = dict(name=ground.name, order=order)
        picture = dict(sprite=ground.picture) if self.pictures.has(ground.picture) else dict(color=ground.color)
        return node | {kind: picture | fields}

    def land(self, region: Region) -> Node:
        """All of a region, and a little of its neighbours."""
        left, right = region.left, region.left + WIDTH
        left -= BEYOND if left == LEFT else 0
        right += BEYOND if right == RIGHT else 0
        corners = [(left, LOW - BEYOND), (right, LOW - BEYOND), (right, HIGH + BEYOND), (left, HIGH + BEYOND)]
        return self.pattern('PatternArea', region.ground, -1000 + region.place, points=corners, size=[TILE, TILE],
                            softness=BLEND if region.place else 0)

    def surface(self, surface: Surface, order: int) -> Node:
        if surface.kind == 'area':
            return self.pattern('PatternArea', surface.ground, order, size=[TILE, TILE], softness=surface.soft,
                                points=numbers(curves.smooth_ring(surface.points)))
        return self.pattern('PatternBand', surface.ground, order, size=[TILE, surface.width],
                            points=numbers(curves.smooth(surface.points)))

    # Things.

    def picture(self, name: str, taps: bool = False) -> Node:
        node = dict(sprite=name)
        scale = self.pictures.scale(name)
        if scale != 1:
            node['scale'] = [scale, scale]
        if taps:
            seen = self.pictures.seen(name)
            node['BoxCollider'] = dict(offset=place(seen.middle), size=place(seen.size))
        return node

    def part(self, part: Part) -> Node:
        node = dict(name=part.kind, extends=LIFE[part.kind], position=place(part.at))
        if part.picture:
            node['children'] = dict(Picture=self.picture(part.picture))
        return node

    def thing(self, name: str, at: Point, looks: Looks) -> Node:
        node = dict(name=name, position=place(at)) | self.picture(looks.picture, looks.taps)
        node |= self.depth(looks.foot)
        if looks.parts:
            node['children'] = [self.part(part) for part in looks.parts]
        return node

    @staticmethod
    def depth(foot: Foot) -> Node:
        return dict(IsoObject=dict(baseline=numbers(foot.front)))

    # Slots.

    def model(self, slot: Slot, look: Look) -> Node:
        """What a slot shows of one look. Its picture drops in; its life hangs from it."""
        picture = self.picture(look.picture, taps=True)
        picture['children'] = [self.part(part) for part in look.parts]
        return dict(CustomProp=dict(_isoObject='.', _animationPivot='Picture',
                                    vFXNodes=[dict(node='Picture', startSize=1)]),
                    children=dict(Picture=picture)) | self.depth(look.foot or slot.foot)

    def slot(self, slot: Slot) -> Node:
        looks = [self.configuration(slot, look) for look in slot.looks]
        spots = [dict(name=f'Place{i + 1}', position=place(at), IsoObject={}) for i, at in enumerate(slot.places)]
        fields = dict(PropName=slot.name, _propConfigurations=looks,
                      _isoLocators=[dict(ModelLocators=[spot['name']]) for spot in spots])
        kind = 'CustomPropGroup' if slot.kind == 'choice' else 'ProgressionPropGroup'
        return {'name': slot.name, kind: fields, 'children': spots}

    def configuration(self, slot: Slot, look: Look) -> Node:
        record = dict(State='Disabled' if look.disabled else 'Enabled', DescKey=look_key(slot, look), Sprite=look.picture,
                      Models=[model_key(slot, look)])
        return record


def look_key(slot: Slot, look: Look) -> str:
    return f'{slot.name}_{look.number}'


model_key = look_key
