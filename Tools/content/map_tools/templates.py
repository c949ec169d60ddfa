"""Makes the templates of a region: its sector, and a model for each look."""
from map_tools import blooms, curves, depth
from map_tools.art import TILE, Pictures
from map_tools.feet import Foot
from map_tools.notation import Point
from map_tools.quests import bringing, choosing, end_of
from map_tools.region import (BLEND, FADING, HIGH, LEFT, LOW, RIGHT, WIDTH, Ground, Horizon, Look, Looks, Part, Prop,
                              Region, Slot, Surface)
from map_tools.ways import before

BEYOND = 3.5  # how far the ground goes on: scenes show it below the speakers
LIFE = dict(smoke='MapSmoke', glow='MapGlow', sparkle='MapSparkle', turn='MapTurning', bob='MapBobbing',
            flicker='MapFlickering', signal='MapSignal')
KINDS = dict(choice='CustomPropGroup', event='EventPropGroup')  # all other slots change with quests
FLAT = -50  # the drawing order of what lies on the ground
ARRIVALS = dict(choice='MapLeaps')  # how a new look comes in
GLARE = 2  # how much wider than a window its light is
TURN = 12  # seconds that a turning thing takes, unless its line says otherwise
BOUNDS = dict(position=[(LEFT + RIGHT) / 2, (LOW + HIGH) / 2], layer='UI',
              BoxCollider=dict(size=[RIGHT - LEFT, HIGH - LOW]))

Node = dict


def place(point) -> list[float]:
    return [round(number, 3) for number in point]


def numbers(points) -> list[list[float]]:
    return [place(point) for point in points]


def look_key(slot: Slot, look: Look) -> str:
    """The name of the look's model and text."""
    return f'{slot.name}_{look.number}'


def background(map_id: int) -> str:
    """The sector with a map's whole ground, which is also its first region's."""
    return 'MapScene_Sector_00' if map_id == 1 else f'MapScene_Sector_{3 * map_id - 2:02}'


def sector_name(region: Region) -> str:
    return f'MapScene_Sector_{region.id:02}' if region.place else background(region.map)


class Writer:
    """Makes the parts of a region. A ground without a picture gets a plain colour."""

    def __init__(self, pictures: Pictures):
        self.pictures = pictures

    # The ground.

    def pattern(self, kind: str, ground: Ground, order: int, **fields) -> Node:
        look = dict(sprite=ground.picture) if self.pictures.has(ground.picture) else dict(color=ground.color)
        return {'name': ground.name, kind: look | dict(order=order) | fields}

    def land(self, region: Region) -> Node:
        """The ground of a region, blended with its neighbours'."""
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
        is_shore = surface.kind == 'shore'
        line = (curves.smooth_ring if is_shore else curves.smooth)(surface.points)
        return self.pattern('PatternBand', surface.ground, order, size=[TILE, surface.width], points=numbers(line),
                            **dict(isClosed=True) if is_shore else dict(fading=round(surface.width * FADING, 2)))

    def horizon(self, horizon: Horizon, order: int) -> Node:
        width, height = self.pictures.size(horizon.picture)
        corners = [(0, 0), (RIGHT - LEFT, 0), (RIGHT - LEFT, height), (0, height)]
        return dict(name=horizon.picture, position=[LEFT, horizon.foot],
                    PatternArea=dict(sprite=horizon.picture, order=order, points=corners, size=[width, height]))

    # Things.

    def picture(self, name: str, taps: bool = False) -> Node:
        node = dict(sprite=name)
        scale = self.pictures.scale(name)
        if scale != 1:
            node['scale'] = [scale, scale]
        if taps:
            node['BoxCollider'] = self.body(name, scale)
        return node

    def body(self, name: str, scale: float = 1) -> Node:
        x, y, width, height = (value / scale for value in self.pictures.body(name))
        return dict(offset=place((x, y)), size=place((width, height)))

    def part(self, part: Part) -> Node:
        node = dict(name=part.kind, extends=LIFE[part.kind], position=place(part.at))
        if part.picture:
            node['children'] = dict(Picture=self.picture(part.picture))
        if part.kind in ('glow', 'signal'):
            node['scale'] = [part.measure, part.measure]
        if part.kind == 'turn':
            node['Animator'] = dict(speed=round(TURN / part.measure, 3))
        return node

    def thing(self, name: str, at: Point, looks: Looks) -> Node:
        """A swaying picture is a child, because a thing that moves is sorted again."""
        node = dict(name=name, position=place(at)) | self.depth(looks.foot)
        parts = [self.part(part) for part in looks.parts]
        if not looks.sways and not looks.taps:
            return node | self.picture(looks.picture) | (dict(children=parts) if parts else {})
        picture = dict(name='Picture') | self.picture(looks.picture, looks.taps)
        if looks.sways:
            picture['tag'] = 'Sways'
        return node | dict(children=[picture, *parts])

    def prop(self, prop: Prop, region: Region) -> Node:
        """A thing that characters can use."""
        looks, at = prop.thing.looks, prop.thing.at
        picture = dict(name='Picture') | self.picture(looks.picture)
        children = [picture, *(self.part(part) for part in looks.parts), dict(name='Stand', position=place(prop.stand))]
        fields = dict(characters=prop.users, characterLocator='Stand', characterOrientation=prop.face,
                      characterTrigger=prop.pose, spriteObject='Picture', _region=region.id,
                      _interactableAfterQuest=prop.after or end_of(region.id - 1) or '1')
        if not looks.foot.is_flat:
            fields['isoObject'] = '.'
        if prop.photo:
            fields['popupItemKey'] = prop.photo
        return dict(name=prop.thing.name, position=place(at), BoxCollider=self.body(looks.picture), children=children) | {
            'UIPopupProp' if prop.photo else 'InteractiveProp': fields} | self.depth(looks.foot)

    @staticmethod
    def depth(foot: Foot) -> Node:
        if foot.is_flat:
            return dict(RendererGroup=dict(sortsAsOne=True, order=FLAT))
        return dict(IsoObject=dict(baseline=numbers(foot.front)))

    # Slots.

    def model(self, region: Region, slot: Slot, look: Look) -> Node:
        """Moving parts are children of the picture, and the picture is a child of what moves on
        arrival."""
        picture = self.picture(look.picture, taps=True)
        picture['children'] = [self.part(part) for part in look.parts] + self.windows(look)
        foot = self.depth(look.foot or slot.foot)
        if look.drives:
            return dict(CustomProp=dict(vFXNodes=[dict(node='Picture', startSize=1)], _animator='Picture', _disableAnimator=False),
                        children=dict(Picture=picture | dict(animator='MapTruck', SoundComponent={}))) | foot
        is_cleared = slot.kind == 'heap' and look.number > 0
        parts = self.flowers(region, slot) if is_cleared else []
        if not is_cleared or self.pictures.has(look.picture):
            parts.append(dict(name='Picture') | picture)
        body = dict(animator='MapSprouts' if is_cleared else ARRIVALS.get(slot.kind, 'MapArrives'), children=parts)
        node = dict(CustomProp=dict(_animator='Body'), children=dict(Body=body)) | foot
        # What a cleared heap leaves may have a foot, too.
        if slot.kind == 'heap' and (not look.number or look.foot != slot.foot):
            node['NavObstacle'] = dict(points=numbers(look.foot.outline))
        return node

    def windows(self, look: Look) -> list[Node]:
        """Lights, which come on when the house has arrived."""
        return [dict(name='window', extends='MapWindow', active=False, position=place((window.x, window.y)),
                     scale=place((window.width * GLARE, window.height * GLARE))) for window in self.pictures.windows(look.picture)]

    def flowers(self, region: Region, slot: Slot) -> list[Node]:
        """Flowers where a heap lay."""
        return [dict(name='Flower', position=place(flower.at - slot.places[0])) | self.picture(flower.looks.picture)
                for flower in blooms.of(region, slot)]

    def far_end(self, slot: Slot) -> Node:
        """A flat thing is sorted by its far edge: characters on it stand in front."""
        if not slot.foot.is_flat:
            return {}
        left, _, right, high = self.pictures.outline(slot.looks[-1].picture)
        return dict(baseline=numbers([Point(left, high), Point(right, high)]))

    def slot(self, slot: Slot) -> Node:
        looks = [self.configuration(slot, look) for look in slot.looks]
        spots = [dict(name=f'Place{i + 1}', position=place(at), IsoObject=self.far_end(slot)) for i, at in enumerate(slot.places)]
        fields = dict(PropName=slot.name, _propConfigurations=looks,
                      _isoLocators=[dict(ModelLocators=[spot['name']]) for spot in spots])
        if slot.kind == 'event':
            fields['eventType'] = 'Team'
        node = {'name': slot.name, KINDS.get(slot.kind, 'ProgressionPropGroup'): fields, 'children': spots}
        if slot.kind != 'event':
            node['extends'] = 'MapSlot'
        if slot.kind == 'heap':
            node['Arrival'] = dict(clearsAway=True)
        return node

    def configuration(self, slot: Slot, look: Look) -> Node:
        record = dict(DescKey=look_key(slot, look)) if look.name else {}
        if not self.is_empty(slot, look):
            record |= dict(Models=[look_key(slot, look)])
            if slot.kind != 'heap' or self.pictures.has(look.picture):
                record |= dict(Sprite=look.picture)
        if look.disabled:
            record['State'] = 'Disabled'
        if slot.kind in ('landmark', 'heap') and look.number:
            record |= dict(IsProgressionProp=True, EnableAfterQuestId=bringing(slot.name, look.number))
        if look.number == 1 and choosing(slot.name):
            record['EnableAfterQuestId'] = choosing(slot.name)
        return record

    @staticmethod
    def is_empty(slot: Slot, look: Look) -> bool:
        """Whether the look is of something that has yet to come."""
        return slot.begins_empty and not look.number

    # Sectors.

    def sector(self, region: Region, regions: list[Region]) -> Node:
        """All of one region. The sector of a map's first region also has the whole map's ground."""
        ground = [self.land(each) for each in regions if each.map == region.map] if not region.place else []
        ground += [self.surface(surface, 100 * region.place - 900 + i) for i, surface in enumerate(region.surfaces)]
        ground += [self.horizon(horizon, i - 500) for i, horizon in enumerate(region.horizons)]
        things = [self.thing(thing.name, thing.at, thing.looks) for thing in region.things]
        things += [self.prop(prop, region) for prop in region.props]
        places = [(thing.looks.foot, thing.at) for thing in (*region.things, *(prop.thing for prop in region.props))]
        standing = [things[i] for i in depth.order(places)]
        marks = {slot.name: before(slot) for slot in region.slots.values()}
        marks |= {mark.name: mark.at for mark in region.marks.values()}
        return dict(
            IsoSector=dict(propGroups=list(region.slots), isoParentTransform='Iso', regionAssetLoader='.'),
            RegionAssetLoader=dict(_regionNodes=f'Region{region.id}Ways', _cameraCollider='Bounds'),
            children=dict(Bounds=BOUNDS, Ground=dict(children=ground),
                          Marks=dict(children={f'Mark_{name}': dict(position=place(at)) for name, at in marks.items()}),
                          Iso=dict(Breeze={}, children=standing + [self.slot(slot) for slot in region.slots.values()])))


def waypoints(regions: list[Region]) -> Node:
    """The waypoints of all maps, for the scene."""
    maps = {}
    for region in regions:
        spots = {f'Waypoint{i + 1}': dict(position=place(point.at)) for i, point in enumerate(region.waypoints)}
        points = [dict(WaypointObject=name, EnableAfterQuest=point.after or '0', Region=[region.id])
                  for name, point in zip(spots, region.waypoints)]
        maps.setdefault(region.map, {})[f'Region{region.id}'] = dict(
            RegionWaypoints=dict(Waypoints=points, Region=region.id), children=spots)
    return dict(WaypointManager=dict(_mapWaypoints=[f'Map{id}' for id in maps]),
                children={f'Map{id}': dict(MapWaypoints=dict(ListOfRegionWaypoints=list(groups)), children=groups)
                          for id, groups in maps.items()})
