"""Writes what the game needs of the village: templates, texts, region files, prices and ways."""
import hashlib
import json
from pathlib import Path

from map_tools import quests
from map_tools.art import Pictures
from map_tools.region import Region, village
from map_tools.templates import Writer, background, look_key, sector_name

PACKAGED = (1, 2)  # regions that come with the game
BACKGROUND = 'MapScene_Sector_BG'


def write(folder: Path, path: str, content) -> None:
    file = folder / path
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(json.dumps(content, ensure_ascii=False, separators=(',', ':')))


def region_record(region: Region) -> dict:
    first = 3 * region.map - 2
    return dict(Enabled=True, DataId=region.id, UIContent=f'Region{region.id}Content.asset',
                SceneName=[BACKGROUND] * (not region.place) + [sector_name(region)],
                DependencyIds=[first] if region.place and first not in PACKAGED else [],
                CharacterDependencyIds=[id for id in range(first, region.id) if id not in PACKAGED],
                RegionAssetBundles=[], Quests=quests.records(region.id))


def bundles(regions: list[Region]) -> list[dict]:
    """What the looks cost."""
    looks = [(slot, look) for region in regions for slot in region.slots.values() if slot.kind == 'choice'
             for look in slot.looks[1:]]
    return [dict(Id=f'{look_key(slot, look).upper()}_BUNDLE', Tags=['GAMEBUNDLE'], Cost=dict(HARD_CURRENCY=look.price),
                 Reward={look_key(slot, look).upper(): 1}) for slot, look in looks]


def build(target: Path) -> None:
    writer, regions, content = Writer(Pictures()), village(), target / 'Content'
    if mistakes := [mistake for region in regions for mistake in region.mistakes]:
        raise ValueError('\n'.join(mistakes))
    texts, versions = quests.texts(), {}
    for region in regions:
        own = content if region.id in PACKAGED else target / f'Region{region.id}'
        write(own, f'Templates/{sector_name(region)}.json', writer.sector(region, regions))
        for slot in region.slots.values():
            for look in slot.looks:
                write(own, f'Templates/{look_key(slot, look)}.json', writer.model(slot, look))
                texts[look_key(slot, look)] = look.name
        icons = [dict(ItemID=look_key(slot, look).upper(), ItemSprite=look.picture)
                 for slot in region.slots.values() if slot.kind == 'choice' for look in slot.looks[1:]]
        write(content, f'Data/Region{region.id}Content.json', dict(ContentItems=icons))
        record = region_record(region)
        write(content, f'Regions/Region{region.id}.bytes', record)
        versions[region.id] = hashlib.sha1(json.dumps(record).encode()).hexdigest()[:10]
    write(content, 'Regions/RegionHashes.bytes', versions)
    write(content, 'Texts/en/Village.json', {key: text for key, text in texts.items() if text})
    write(content, 'Data/VillageCatalogue.json', dict(bundles=bundles(regions)))
