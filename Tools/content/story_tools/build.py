"""Writes what the game needs of the screenplays: graphs, templates, texts, collections, costs and chests."""
import json
from pathlib import Path

from map_tools.build import PACKAGED, folder_of, write
from map_tools.notation import Mistake
from map_tools.quests import chest_id, content_id, items
from story_tools.events import EventScene
from story_tools.lessons import Lesson
from story_tools.origins import Origins
from story_tools.quests import QuestScene
from story_tools.scene import Scene
from story_tools.screenplay import Quest, Script, Stories, Tutorial, gift_id, stories
from versions import version_of

ANYWHERE = -1  # the region of scripts that belong to none
CHEAPER = 'Light'  # the variant in which a quest costs a star less


def scene_of(script: Script, told: Stories) -> Scene:
    match script:
        case Quest():
            return QuestScene(script, told)
        case Tutorial():
            return Lesson(script)
    return EventScene(script)


def scenes(told: Stories) -> list[Scene]:
    """All scenes. Raises all mistakes at once."""
    found, mistakes = [], [*told.mistakes]
    for script in [*told.quests.values(), *told.tutorials.values(), *told.events.values()]:
        try:
            scene = scene_of(script, told)
            scene.play()
            scene.graph()
            found.append(scene)
        except Mistake as mistake:
            mistakes.append(str(mistake))
    if mistakes:
        raise ValueError('\n'.join(mistakes))
    return found


def titles(told: Stories, region: int) -> tuple[dict[str, str], dict[str, str]]:
    """The titles of chapters and quests, with the tasks of quests, and the places of their
    lines."""
    chapters = {f'Chapter_Start_{chapter.number}': chapter for chapter in told.chapters if chapter.region == region}
    found, places = {key: chapter.title for key, chapter in chapters.items()}, {key: chapter.line.place for key, chapter in chapters.items()}
    for quest in told.quests.values():
        if quest.region == region:
            own = {f'{content_id(quest)}_Title': quest.title,
                   f'{content_id(quest)}_Task': f'{quest.title}\n<size=84%><#5A87CF>{quest.task}</color></size>'}
            found, places = found | own, places | dict.fromkeys(own, quest.line.place)
    return found, places


def lessons(told: Stories, *regions: int) -> list[dict]:
    """Where the game finds the tutorials of these regions."""
    return [dict(ItemID=name, Model=name) for name, tutorial in told.tutorials.items() if tutorial.region in regions]


def write_region(own: Path, told: Stories, region: int, played: list[Scene], origins: Origins) -> None:
    texts, places = titles(told, region)
    for scene in played:
        texts |= scene.texts
        places |= scene.text_places
        graph = write(own, f'Graphs/{scene.name}.json', scene.graph())
        origins.note(graph, {f'"{state.name}":{{"actions"': state.place for state in scene.states})
        write(own, f'Templates/{scene.name}.json', scene.template())
    file = write(own, f'Texts/en/Story{max(0, region)}.json', texts)
    origins.note(file, {f'"{key}":': place for key, place in places.items()})
    if region > 0 and region not in PACKAGED:
        write(own, f'Data/Region{region}Story.json', dict(ContentItems=items(region) + lessons(told, region)))


def write_numbers(content: Path, told: Stories, origins: Origins) -> None:
    for variant, discount in ('Default', 0), (CHEAPER, 1):
        costs = {quest.id: max(1, quest.stars - discount) for quest in told.quests.values()}
        write(content, f'EnergyEconomy/energyEconomy_{variant}.json', costs)
    chests = [dict(Id=chest_id(chapter.number), Tags=['GAMEBUNDLE'], Reward=chapter.chest) for chapter in told.chapters]
    given = [gift for tutorial in told.tutorials.values() for gift in tutorial.gifts]
    gifts = {gift_id(item, count): {item: count} for _, item, count in given}
    gifts = [dict(Id=id, Tags=['GAMEBUNDLE'], Reward=reward) for id, reward in gifts.items()]
    file = write(content, 'Data/StoryCatalogue.json', dict(bundles=chests + gifts))
    places = {chest_id(chapter.number): chapter.line.place for chapter in told.chapters}
    places |= {gift_id(item, count): line.place for line, item, count in given}
    origins.note(file, {f'{{"Id":"{id}"': place for id, place in places.items()})


def write_definitions(content: Path, told: Stories) -> None:
    moments = dict(Ftues={tutorial.name: tutorial.moment for tutorial in told.tutorials.values()})
    file = write(content, 'GameData/ftue.json', moments)
    write(content, 'GameData/gameDataVersions.json', dict(ftue=version_of(file.read_bytes())))
    write(content, 'Data/FTUEElements.json', dict(ContentItems=lessons(told, ANYWHERE, *PACKAGED)))


def build(target: Path) -> None:
    told, content, origins = stories(), target / 'Content', Origins(target)
    played = scenes(told)
    for region in {ANYWHERE, *(chapter.region for chapter in told.chapters)}:
        own = content if region == ANYWHERE else folder_of(target, region)
        write_region(own, told, region, [scene for scene in played if scene.script.region == region], origins)
    write_numbers(content, told, origins)
    write_definitions(content, told)
    origins.write()
