"""Finds mistakes that one line alone does not show, such as missing quests and pictures."""
import json
import re
from typing import Iterator

from cache import ROOT
from map_tools.art import Pictures
from map_tools.notation import Line
from map_tools.quests import bringing
from map_tools.region import Region
from story_tools.screenplay import stories

PRICES = range(250, 751)
WAYPOINTS = 10


def characters() -> set[str]:
    """All characters that can be on the map, by their names in the game."""
    listed = re.search(r'ENUM\(Characters,([^)]*)\)', (ROOT / 'Scripts/Content/Lookup/Character2D.h').read_text())
    return set(re.findall(r'\w+', listed[1])) - {'None'}


def poses() -> set[str]:
    """The poses that every character knows."""
    figures = [json.loads(re.sub(r'(?m)^\s*//.*|  //.*', '', file.read_text()))
               for file in (ROOT / 'Content/Figures/Map').glob('MapDiz.json')]
    return {name for figure in figures for name in figure['animations']}


def mistakes(region: Region, art: Pictures) -> Iterator[str]:
    def of(line: Line, problem: str) -> str:
        return f'{line.place}: {problem}'

    quests, known, drawn = stories().quests, characters(), set()
    for thing in (*region.things, *(prop.thing for prop in region.props)):
        for picture in (thing.looks.picture, *(part.picture for part in thing.looks.parts if part.picture)):
            if not art.has(picture) and picture not in drawn:
                drawn.add(picture)
                yield f'{region.file.name}: there is no picture {picture} for {thing.name}'
    for slot in region.slots.values():
        for look in slot.looks:
            is_trace = slot.kind == 'heap' and look.number or slot.begins_empty and not look.number
            if not art.has(look.picture) and not is_trace:
                yield of(slot.line, f'there is no picture {look.picture}')
            if slot.kind == 'choice' and look.number and not look.is_gift and look.price not in PRICES:
                yield of(slot.line, f'look {look.number} costs {look.price}, not {PRICES[0]} to {PRICES[-1]} coins')
            if slot.kind in ('landmark', 'heap') and look.number and not bringing(slot.name, look.number):
                yield of(slot.line, f'no quest brings look {look.number}')
        is_sold = slot.kind == 'choice' and not all(look.is_gift for look in slot.looks[1:])
        if is_sold and not slot.is_for_friends and all(quest.chosen != slot.name for quest in quests.values()):
            yield of(slot.line, f'no quest lets the player choose {slot.name}')
    for prop in region.props:
        for user in prop.users:
            if user not in known:
                yield of(prop.line, f'there is nobody called {user}')
        if prop.pose not in poses():
            yield of(prop.line, f'nobody can "{prop.pose}"')
    for spot in (*region.props, *region.waypoints):
        if spot.after and spot.after not in quests:
            yield of(spot.line, f'there is no quest {spot.after}')
    if len(region.waypoints) < WAYPOINTS:
        yield f'{region.file.name}: {len(region.waypoints)} waypoints are too few; {WAYPOINTS} are needed'
