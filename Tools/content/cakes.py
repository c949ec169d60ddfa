"""Makes the decorator's data from the table of cakes: episodes, names, icons and the store's
bundles.

The icons of the regular episodes are hosted, like their pictures.
"""
import json
import sys
from functools import cache
from pathlib import Path
from typing import Collection, Iterable

from cache import ROOT
from mistakes import complaint, nearest, of_members, read_table, unknown
from versions import version_of

sys.path += [str(ROOT / 'Content/Art'), str(ROOT / 'Content/Art/CakeDecorator')]
TABLE = ROOT / 'Content/Cakes/Cakes.json'
PATTERN_PRICE = 75  # coins, as the tooltip in the scene says
CAKES_PER_EPISODE = 5


class Reader:
    """Notes mistakes in the table and corrects them, so that all else can be made and checked."""

    def __init__(self):
        self.mistakes: list[str] = []

    def members(self, row: dict, standing_in: dict, others: Collection[str], *words: str) -> None:
        self.mistakes += of_members(TABLE, row, standing_in, others, *words)
        for member, value in standing_in.items():
            row.setdefault(member, value)

    def names(self, kind: str, written: Iterable[str], known: Collection[str], *words: str) -> list[str]:
        self.mistakes += [complaint(TABLE, unknown(kind, name, known), *words, name) for name in written if name not in known]
        return [name if name in known else nearest(name, known) or next(iter(known)) for name in written]

    def cake(self, name: str, cake: dict) -> None:
        from draw import FAMILY
        from icings import ICINGS
        from sweets import SWEETS
        from tiers import PROFILES, SECTIONS
        self.members(cake, dict(episode=0, border='pearl', trim='white', flavours=[['pink', 'white', 'red']] * 3, layers=[])
                     | (dict(name=name, short=name) if cake.get('episode') else {}), ['prize'], name)
        cake['border'], = self.names('sweet', [cake['border']], SWEETS, name)
        cake['trim'], = self.names('colour', [cake['trim']], FAMILY, name)
        cake['flavours'] = [self.names('colour', flavour, FAMILY, name) for flavour in cake['flavours']]
        for layer in cake['layers']:
            self.members(layer, dict(tier=[100, 100], cost=0, patterns=[]), [], name)
            for place, kind, forms in (2, 'form from above', SECTIONS), (3, 'form from the side', PROFILES):
                layer['tier'][place:place + 1] = self.names(kind, layer['tier'][place:place + 1], forms, name)
            for pattern in layer['patterns']:
                self.members(pattern, dict(name='', icing='drip', sweet='berry'), [], name)
                pattern['icing'], = self.names('icing', [pattern['icing']], ICINGS, name)
                pattern['sweet'], = self.names('sweet', [pattern['sweet']], SWEETS, name)


@cache
def read() -> tuple[list, dict, dict, list[str]]:
    """Returns episodes, cakes, other prizes, and the mistakes in them."""
    table, reader = read_table(TABLE), Reader()
    for episode in table['episodes']:
        reader.members(episode, dict(id='new', unlockLevel=0), ['atlas', 'prize'], episode.get('id', 'episodes'))
    for name, cake in table['cakes'].items():
        reader.cake(name, cake)
    return table['episodes'], table['cakes'], table['otherPrizes'], reader.mistakes


def prize_of(name: str) -> str:
    return f'CAKE_PRIZE_{name.upper()}'


def episode_files(episodes: list, cakes: dict) -> dict[str, str]:
    """The file of each episode, and the table of their versions."""
    texts = {}
    for number, episode in enumerate(episodes):
        desserts = [dict(Id=name, Prize=prize_of(name) if 'prize' in cake else '', Cost=[layer['cost'] for layer in cake['layers']])
                    for name, cake in cakes.items() if cake['episode'] == number]
        texts[number] = json.dumps(dict(
            MinClientVersion=0, Enabled=True, DataId=number, Prize=prize_of(episode['id']) if 'prize' in episode else '',
            UnlockLevelId=episode['unlockLevel'], UnlockQuestId=0, EpisodeId=episode['id'], EpisodeDurationMs=0, Desserts=desserts), indent=1)
    hashes = {str(number): version_of(text.encode()) for number, text in texts.items()}
    return {f'Episode{number}': text for number, text in texts.items()} | dict(EpisodeHashes=json.dumps(hashes, indent=1))


def names(cakes: dict) -> dict[str, str]:
    """Cakes are numbered from the first regular one, patterns from the introduction's cake, which
    shares the first one's name."""
    found = {}
    for asset, cake in enumerate(cakes.values()):
        if cake['episode']:
            found |= {f'CakeDecorator_CakeName_{asset - 1}': cake['name'], f'CakeDecorator_CakeName_Short_{asset - 1}': cake['short']}
        for number, layer in enumerate(cake['layers']):
            for choice, pattern in enumerate(layer['patterns']):
                found[f'CakeDecorator_Decorate_Pattern_Text_{asset}_{number}_{choice}'] = pattern['name']
    return found


def bundles(episodes: list, cakes: dict, others: dict) -> list[dict]:
    """All prizes, and all patterns sold for coins: the inventory takes only items in bundles."""
    prizes = {episode['id']: episode for episode in episodes} | cakes
    found = [dict(Id=prize_of(name), Tags=['GAMEBUNDLE'], Reward=of['prize']) for name, of in prizes.items() if 'prize' in of]
    found += [dict(Id=name, Tags=['GAMEBUNDLE'], Reward=reward) for name, reward in others.items()]
    for asset, cake in enumerate(cakes.values()):
        place = max(0, asset - 1) % CAKES_PER_EPISODE
        for number, layer in enumerate(cake['layers']):
            for choice in range(len(layer['patterns'])):
                item = f'CAKE_PATTERN_{cake["episode"]}_{place}_{number}_{choice}'
                found.append(dict(Id=f'{item}_BUNDLE', Tags=['GAMEBUNDLE'], Cost=dict(HARD_CURRENCY=PATTERN_PRICE), Reward={item: 1}))
    return found


def icons(number: int, cakes: dict) -> dict[str, dict]:
    """The two sets of icons. In a regular episode, an empty cake comes before the patterns'
    icons."""
    names = [name for name, cake in cakes.items() if cake['episode'] == number]
    patterns = [dict(Layers=[dict(IconChoices=[f'pattern_{name}_{layer}_{choice}' for choice in (1, 2, 3)]) for layer in range(len(cakes[name]['layers']))])
                for name in names]
    pattern_set = 'CakeDecoratorAssetsConfig_Bundled' + ('' if number == 1 else f'_{number}')
    sets = {pattern_set: dict(_cakes=[dict(Layers=[])] * bool(number) + patterns)}
    if number:
        sets[f'CakeDecoratorIconsConfig_Bundled_{number}'] = dict(
            trackerSmallIcons=[f'cake_small_{name}' for name in names], trackerBigIcons=[f'cake_big_{name}' for name in names])
    return sets


def progress(cakes: dict) -> dict[str, dict]:
    """What a player's record holds when a cake and all before it are finished, for
    Content/Players."""
    found, choices, items = {}, {}, {}
    for asset, (name, cake) in enumerate(cakes.items()):
        episode, place = cake['episode'], max(0, asset - 1) % CAKES_PER_EPISODE
        for number in range(len(cake['layers'])):
            choice = (asset + number) % 3
            choices[f'{episode}:{place}:{number}'] = choice
            items[f'CAKE_PATTERN_{episode}_{place}_{number}_{choice}'] = 1
        is_last = not episode or place == CAKES_PER_EPISODE - 1
        position = dict(EpisodeIndex=episode + 1, DessertIndex=0) if is_last else dict(EpisodeIndex=episode, DessertIndex=place + 1)
        found[name] = dict(inventory=dict(items), CakeDecoratorData=dict(Choices=dict(choices), OldChoicesAddedToInventory=True, **position))
    return found


def check(episodes: list, cakes: dict) -> None:
    """The numbers of texts and items are right only if cakes stand in the order of their episodes,
    five in each."""
    expected = [0] + [number for number in range(1, len(episodes)) for _ in range(CAKES_PER_EPISODE)]
    if [cake['episode'] for cake in cakes.values()] != expected:
        raise RuntimeError(complaint(TABLE, f'one cake for the introduction, then {CAKES_PER_EPISODE} for each episode, in their order', 'cakes'))
    for name, cake in cakes.items():
        if len(cake['layers']) != (CAKES_PER_EPISODE if cake['episode'] else 3) or any(len(layer['patterns']) != 3 for layer in cake['layers']):
            raise RuntimeError(complaint(TABLE, f'{name} has not the right number of layers or patterns', name))


def build(target: Path) -> None:
    episodes, cakes, others, mistakes = read()
    check(episodes, cakes)
    files = {f'Content/CakeDecorator/Episodes/{name}.bytes': text for name, text in episode_files(episodes, cakes).items()}
    files['Content/Texts/en/CakeNames.json'] = json.dumps(names(cakes), indent=1)
    files['Content/Data/CakeCatalogue.json'] = json.dumps(dict(extends='StoryCatalogue', bundles=bundles(episodes, cakes, others)), indent=1)
    files['Content/Data/CakeProgress.json'] = json.dumps(progress(cakes))
    for number in range(len(episodes)):
        for name, found in icons(number, cakes).items():
            files[f'{"Hosted" if number else "Content"}/Data/{name}.json'] = json.dumps(found, indent=1)
    for name, text in files.items():
        file = target / name
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(text)
    if mistakes:
        raise ValueError('\n'.join(mistakes))
