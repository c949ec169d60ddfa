#!/usr/bin/python3
"""Checks the screenplays of Content/Stories, and lets one read them.

stories.py check                         all mistakes, with file and line
stories.py read region1 | 4 | FTUE_...   a region, quest, tutorial or event, with the length of each line
stories.py graph 4 | FTUE_...            what becomes of a quest or tutorial
"""
import json
import sys

sys.dont_write_bytecode = True
from cache import ROOT  # noqa: E402
from mistakes import read_table  # noqa: E402

sys.path.append(str(ROOT / 'Content/Art'))
from map_tools import ways  # noqa: E402
from map_tools.region import village  # noqa: E402
from story_tools import build, stage  # noqa: E402
from story_tools.scene import Scene  # noqa: E402
from story_tools.screenplay import Quest, Script, Speech, Stories, stories  # noqa: E402

REMOTE_VALUES = ROOT / 'Content/Data/remoteConfigDefaults.json'


def text_of(script: Script) -> str:
    head = f'{script.id}. {script.title} ({script.task})' if isinstance(script, Quest) else script.name
    lines = [f'{len(beat.text):4}  {beat.who}, {beat.mood.lower()}: {beat.text}' if isinstance(beat, Speech) else
             f'      [{" ".join(beat.left)}]' for beat in script.beats]
    return '\n'.join([head, *lines, ''])


def lost(scenes: list[Scene]) -> list[str]:
    """Characters who are sent where no way leads. Only a built game knows that."""
    if not ways.program():
        print('The ways are not checked, for mapways has not been built: source Tools/setup.sh; build play mapways')
        return []
    mistakes = []
    for id in {region.map for region in village()}:
        spots = [dict(region=stage.region_at(at, id), at=at, place=f'{scene.script.line.place}: somebody cannot walk to {at}')
                 for scene in scenes for at, map_id in scene.goals.items() if map_id == id]
        mistakes += ways.mistakes(ways.bake([region for region in village() if region.map == id], spots))
    return mistakes


def withheld(told: Stories) -> list[str]:
    """Quests after the last one that players can get."""
    place, offered = REMOTE_VALUES.relative_to(ROOT), read_table(REMOTE_VALUES)['maxAvailableQuest']
    last = told.quests.get(offered)
    if not last:
        return [f'{place}: "maxAvailableQuest" is {offered}, and there is no such quest']
    return [f'{quest.line.place}: nobody gets this quest, for "maxAvailableQuest" in {place} is {last.id}'
            for quest in told.quests.values() if last.id in quest.after or quest.region > last.region]


def main(words: list[str]) -> None:
    told = stories()
    if words == ['check']:
        sys.exit('\n'.join(lost(build.scenes(told)) + withheld(told)) or 0)
    if len(words) != 2 or words[0] not in ('read', 'graph'):
        sys.exit(__doc__)
    kind, wanted = words
    region = [quest for quest in told.quests.values() if f'region{quest.region}' == wanted]
    scripts = region or [script for script in (told.quests.get(wanted), told.tutorials.get(wanted), told.events.get(wanted)) if script]
    if not scripts:
        raise ValueError(f'no region, quest, tutorial or event is called {wanted}')
    for script in scripts:
        if kind == 'read':
            print(text_of(script))
        else:
            print(json.dumps(next(scene for scene in build.scenes(told) if scene.script is script).graph(), indent=1))


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except ValueError as error:
        sys.exit(str(error))
