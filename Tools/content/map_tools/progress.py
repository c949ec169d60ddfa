"""What a player's record holds after each quest, for the players of Content/Players."""
from map_tools.region import village
from story_tools.screenplay import stories

LOOKS = 3  # that the player can choose from


def records() -> dict[str, dict]:
    """Records by the last completed quest. The player chooses all looks in turn."""
    slots = {name for region in village() for name in region.slots}
    done, worn, owned, region, found = [], {}, {}, 0, {}
    for number, quest in enumerate(stories().quests.values()):
        done = [*done, quest.id]
        if quest.chosen in slots:
            look = number % LOOKS + 1
            worn = worn | {quest.chosen: look}
            owned = owned | {f'{quest.chosen.upper()}_{look}': 1}
        if quest.gives_chest:
            owned = owned | {item: 1 for item in quest.chapter.chest if item.startswith('HAMSTER_')}
        if quest.is_end:
            region = quest.region
        found[quest.id] = dict(completedQuests=done, maxRegionId=region, equippedItems=worn, inventory=owned)
    return found
