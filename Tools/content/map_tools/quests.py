"""Writes the quests of the screenplays for the region files."""
from map_tools.region import village
from story_tools.screenplay import Quest, stories


def of(region: int) -> list[Quest]:
    return [quest for quest in stories().quests.values() if quest.region == region]


def end_of(region: int) -> str:
    return next((quest.id for quest in of(region) if quest.is_end), '')


def bringing(slot: str, look: int) -> str:
    """The quest that gives a slot this look."""
    return next((quest.id for quest in stories().quests.values() if quest.shown.get(slot) == look), '')


def choosing(slot: str) -> str:
    """The quest in which the player chooses the slot's first look."""
    return next((quest.id for quest in stories().quests.values() if quest.chosen == slot), '')


def content_id(quest: Quest) -> str:
    """Names the quest's icon, scene and texts."""
    return f'Quest_{quest.id}'


def chest_id(chapter: int) -> str:
    """The game reads the chapter from the digits."""
    return f'CHAPTER_CHEST_{chapter}'


def icon(quest: Quest) -> str:
    """A picture of what the quest changes. A heap is shown as it was before."""
    slots = {name: slot for region in village() for name, slot in region.slots.items()}
    looks = {name: 0 if slots[name].kind == 'heap' else look for name, look in quest.shown.items()}
    changed = [f'{name.lower()}_{look}' for name, look in (looks | ({quest.chosen: 1} if quest.chosen else {})).items()]
    return quest.icon or (changed or ['star'])[0]


def items(region: int) -> list[dict]:
    """Where the game finds icons and scenes."""
    return [dict(ItemID=content_id(quest), ItemSprite=icon(quest), Model=content_id(quest)) for quest in of(region)]


def records(region: int) -> dict[str, dict]:
    return {quest.id: dict(
        NextQuests=[later.id for later in of(region) if quest.id in later.after],
        LocalizedTitleKey=f'{content_id(quest)}_Title', LocalizedDescriptionKey=f'{content_id(quest)}_Task',
        QuestContentId=content_id(quest), EnergyCost=quest.stars, EndofZone=quest.is_end, MultiParts=quest.parts,
        QuestRewards=chest_id(quest.chapter.number) if quest.gives_chest else '') for quest in of(region)}
