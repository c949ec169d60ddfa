"""Writes what the game needs of the village: templates, texts, region files, prices and ways."""
import json
from pathlib import Path

import hosting
from map_tools import progress, quests, views, ways
from map_tools.art import Pictures
from map_tools.region import Region, village
from map_tools.templates import Writer, look_key, sector_name, waypoints
from versions import version_of

PACKAGED = (1, 2)  # regions that come with the game
BACKGROUND = 'MapScene_Sector_BG'
OUTFITS = 6  # of the tailor


def write(folder: Path, path: str, content) -> Path:
    file = folder / path
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(json.dumps(content, ensure_ascii=False, separators=(',', ':')))
    return file


def folder_of(target: Path, region: int) -> Path:
    """Hosted regions have folders of their own, for their bundles."""
    return target / ('Content' if region in PACKAGED else f'Region{region}')


def region_record(region: Region) -> dict:
    first = 3 * region.map - 2
    return dict(Enabled=True, DataId=region.id, UIContent=f'Region{region.id}Content.asset',
                SceneName=[BACKGROUND] * (not region.place) + [sector_name(region)],
                DependencyIds=[first] if region.place and first not in PACKAGED else [],
                CharacterDependencyIds=[id for id in range(first, region.id) if id not in PACKAGED],
                RegionAssetBundles=hosting.needed_by(region.id), Quests=quests.records(region.id))


def bundles(regions: list[Region]) -> list[dict]:
    """What the looks cost. Outfits are not sold, but the game gives only what a bundle names."""
    looks = {look_key(slot, look).upper(): {look.token: 1} if look.token else dict(HARD_CURRENCY=look.price) for region in regions for slot in region.slots.values()
             if slot.kind == 'choice' for look in slot.looks[1:]}
    outfits = {f'HAMSTER_1_{number}': {} for number in range(1, OUTFITS + 1)}
    return [dict(Id=f'{item}_BUNDLE', Tags=['GAMEBUNDLE'], Reward={item: 1}) | (dict(Cost=cost) if any(cost.values()) else {})
            for item, cost in (looks | outfits).items()]


def build(target: Path) -> None:
    writer, regions, content = Writer(Pictures()), village(), target / 'Content'
    if mistakes := [mistake for region in regions for mistake in region.mistakes]:
        raise ValueError('\n'.join(mistakes))
    texts, versions = {}, {}
    for region in regions:
        own = folder_of(target, region.id)
        (own / 'Data').mkdir(parents=True, exist_ok=True)
        write(own, f'Templates/{sector_name(region)}.json', writer.sector(region, regions))
        for slot in region.slots.values():
            for look in slot.looks:
                if not writer.is_empty(slot, look):
                    write(own, f'Templates/{look_key(slot, look)}.json', writer.model(region, slot, look))
                texts[look_key(slot, look)] = look.name
        icons = [dict(ItemID=look_key(slot, look).upper(), ItemSprite=look.picture)
                 for slot in region.slots.values() if slot.kind == 'choice' for look in slot.looks[1:]]
        scenes = quests.items(region.id) if region.id in PACKAGED else []
        write(content, f'Data/Region{region.id}Content.json', dict(ContentItems=icons + scenes))
        file = write(content, f'Regions/Region{region.id}.bytes', region_record(region))
        versions[region.id] = version_of(file.read_bytes())
    for id in sorted({region.map for region in regions}) if ways.program() else ():
        baked = ways.bake([region for region in regions if region.map == id])
        write(content, f'Data/Map{id}Ways.json', baked['map'])
        for nodes in baked['regions']:
            write(folder_of(target, nodes['Region']), f'Data/Region{nodes["Region"]}Ways.json', nodes)
    write(content, 'Templates/MapWaypoints.json', waypoints(regions))
    views.write(writer.pictures, regions, content)
    write(content, 'Regions/RegionHashes.bytes', versions)
    write(content, 'Texts/en/Village.json', {key: text for key, text in texts.items() if text})
    write(content, 'Data/StoryProgress.json', progress.records())
    write(content, 'Data/VillageCatalogue.json', dict(extends='CakeCatalogue', bundles=bundles(regions)))
