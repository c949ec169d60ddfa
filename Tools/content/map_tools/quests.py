"""Reads which quests there are, and what each changes on the map."""
from dataclasses import dataclass, field
from functools import cache
from pathlib import Path

from map_tools.notation import Line, lines
from map_tools.region import VILLAGE


@dataclass
class Quest:
    id: str
    title: str
    region: int
    line: Line
    stars: int = 1
    after: list[str] = field(default_factory=list)
    chosen: str = ''  # the slot whose look the player chooses
    shown: dict[str, int] = field(default_factory=dict)  # slots with their new look
    joins: list[str] = field(default_factory=list)
    parts: list[str] = field(default_factory=list)
    chest: int = 0
    is_end: bool = False


def rest(line: Line) -> list[str]:
    """All words up to the next `;`."""
    found = []
    while line.left and line.left[0] != ';':
        found.append(line.next())
    return found


def read(line: Line, region: int) -> Quest:
    quest = Quest(line.next('its number'), line.next('its title'), region, line)
    known = dict(
        stars=lambda words: setattr(quest, 'stars', int(words.number())),
        after=lambda words: setattr(quest, 'after', rest(words)),
        choose=lambda words: setattr(quest, 'chosen', words.next('a slot')),
        show=lambda words: quest.shown.update({words.next('a slot'): int(words.number('a look'))}),
        joins=lambda words: setattr(quest, 'joins', rest(words)), parts=lambda words: setattr(quest, 'parts', rest(words)),
        chest=lambda words: setattr(quest, 'chest', int(words.number())), end=lambda _: setattr(quest, 'is_end', True))
    line.clauses(known)
    return quest


@cache
def quests(file: Path = VILLAGE / 'Quests.table') -> dict[str, Quest]:
    """All quests in their order."""
    found: dict[str, Quest] = {}
    region = 0
    for line in lines(file):
        if line.take('region'):
            region = int(line.number())
        elif line.take('quest'):
            quest = read(line, region)
            if quest.id in found:
                raise line.wrong(f'there are two quests {quest.id}')
            found[quest.id] = quest
        else:
            raise line.wrong('a line begins with "region" or "quest"')
    for quest in found.values():
        for before in quest.after:
            if before not in found:
                raise quest.line.wrong(f'there is no quest {before}')
    return found


def end_of(region: int) -> str:
    return next((quest.id for quest in quests().values() if quest.region == region and quest.is_end), '')


def records(region: int) -> dict[str, dict]:
    """The region's quests as its file has them."""
    own = {quest.id: quest for quest in quests().values() if quest.region == region}
    return {quest.id: dict(
        NextQuests=[later.id for later in own.values() if quest.id in later.after],
        LocalizedTitleKey=f'Quest_{quest.id}', LocalizedDescriptionKey=f'Quest_{quest.id}',
        QuestContentId=f'Quest_{quest.id}', EnergyCost=quest.stars, EndofZone=quest.is_end, MultiParts=quest.parts,
        QuestRewards=f'CHAPTER_CHEST_{quest.chest}' if quest.chest else '') for quest in own.values()}


def texts() -> dict[str, str]:
    return {f'Quest_{quest.id}': quest.title for quest in quests().values()}
