#!/usr/bin/python3
"""Looks at the descriptions of Content/Village, and checks them.

maps.py picture 1 | map1 [--plan]    a region or a whole map, before its first quest and after its last
maps.py check                        all mistakes, with file and line
"""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
from cache import ROOT  # noqa: E402

sys.path.append(str(ROOT / 'Content/Art'))
from map_tools.region import village  # noqa: E402


def picture(wanted: str, has_plan: bool) -> Path:
    from map_tools.picture import side_by_side
    regions = village()
    shown = [region for region in regions if wanted in (str(region.id), f'map{region.map}')]
    if not shown:
        raise ValueError(f'there is no region or map "{wanted}"')
    target = ROOT / 'build/village' / f'{wanted}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    side_by_side([region for region in regions if region.map == shown[0].map], shown,
                 45 if len(shown) == 1 else 30, has_plan).save(target)
    return target


def deeper() -> list[str]:
    """Mistakes that no single line shows, and characters without a way to their place. Only a built
    game knows the ways."""
    from map_tools import checks, homecoming, ways
    from map_tools.art import Pictures
    regions, art = village(), Pictures()
    found = [mistake for region in regions for mistake in checks.mistakes(region, art)]
    maps = [[region for region in regions if region.map == id] for id in sorted({region.map for region in regions})]
    found += [mistake for each in maps for mistake in homecoming.mistakes(each, art)]
    if not ways.program():
        print('The ways are not checked, for mapways has not been built: source Tools/setup.sh; build play mapways')
        return found
    return found + [mistake for each in maps for mistake in ways.mistakes(ways.bake(each))]


def main(words: list[str]) -> None:
    options = {word for word in words if word.startswith('--')}
    words = [word for word in words if word not in options]
    mistakes = [mistake for region in village() for mistake in region.mistakes]
    if words == ['check'] and not mistakes:
        mistakes = deeper()
    for mistake in mistakes:
        print(mistake, file=sys.stderr)
    if words[:1] == ['picture'] and len(words) == 2:
        print(picture(words[1], '--plan' in options))
    elif words != ['check']:
        sys.exit(__doc__)
    sys.exit(bool(mistakes))


if __name__ == '__main__':
    try:
        main(sys.argv[1:])
    except ValueError as error:
        sys.exit(str(error))
