"""Writes the templates, the bundles' pictures and the days in the calendar of each theme of the
timed sales."""
import datetime
import json
import sys
from pathlib import Path

from cache import ROOT
from mistakes import complaint, of_members, read_table, unknown

sys.path.append(str(ROOT / 'Content/Art'))
THEMES, CATALOGUE = ROOT / 'Content/Data/SaleThemes.json', ROOT / 'Content/Data/Sales/SaleCatalogue.json'
SOURCES = [THEMES, CATALOGUE, ROOT / 'Content/Art/sale_looks.py', ROOT / 'Content/Art/draw.py']
FAMILIES = dict(IAPSalePopupController='SaleWithThreeBundles', IAPSaleUnflippablePopupController='SaleWithTwoBundles',
                IAPSaleDecorationPopupController='SaleWithDecoration')
CELLS = dict(SaleWithThreeBundles=('Sale/SaleBundle1', 'Sale/SaleBundle2', 'Sale/SaleBundle3'), SaleWithTwoBundles=('Bundle1', 'Bundle2'),
             SaleWithDecoration=('Bundle', ), SaleUnlocked=())
DAYS = dict(SaleWithThreeBundles=9)  # of a sale whose theme has no length; all others last five
PACKS = (0, 199, 399, 799, 1999)  # the least price in cents of each, from a purse to a chest
FIRST_YEAR = 2024
OFFERS = ROOT / 'Content/Data/Sales'
NEEDED = 'popup', 'notice', 'motif', 'colors', 'with', 'look'
OTHERS = 'unlocked', 'starts', 'length', 'offer', 'reward', 'preview'


def is_day(text: str) -> bool:
    try:
        return bool(datetime.date.fromisoformat(f'{FIRST_YEAR}-{text}'))
    except ValueError:
        return False


def mistakes_in(key: str, theme: dict) -> list[str]:
    """What the build needs of a theme and does not find."""
    from draw import FAMILY
    from sale_looks import LOOKS
    from sale_motifs import MOTIFS
    found = of_members(THEMES, theme, NEEDED + ('offer', ) * ('starts' in theme), OTHERS, key)
    named = [('look', theme.get('look'), LOOKS), ('motif', theme.get('motif'), MOTIFS),
             *(('colour', colour, FAMILY) for colour in theme.get('colors', [])),
             ('offer', theme.get('offer'), [file.stem for file in OFFERS.glob('*.json')]),
             ('class of popups for sales', theme.get('popup', '').split('_')[0], FAMILIES)]
    if 'starts' in theme and not is_day(theme['starts']):
        found.append(complaint(THEMES, f'{theme["starts"]} is no day like 12-24', key, theme['starts']))
    motif = MOTIFS.get(theme.get('motif'), MOTIFS['basket'])  # the motif may have a third colour
    for member, most in (('colors', motif.__code__.co_argcount), ('with', 2)):
        if member in theme and not 2 <= len(theme[member]) <= most:
            found.append(complaint(THEMES, f'"{member}" names two, not {len(theme[member])}', key, member))
    return found + [complaint(THEMES, unknown(kind, name, known), key, name) for kind, name, known in named if name and name not in known]


def themes() -> tuple[dict[str, dict], list[str]]:
    """The themes that can be made, and the mistakes in the others."""
    written = read_table(THEMES)
    found = {key: mistakes_in(key, theme) for key, theme in written.items()}
    return {key: theme for key, theme in written.items() if not found[key]}, sum(found.values(), [])


def nest(changes: dict[str, dict]) -> dict:
    """A template with these changes of its parts, by their paths."""
    tree: dict = {}
    for path, change in changes.items():
        node = tree
        for name in path.split('/'):
            node = node.setdefault('children', {}).setdefault(name, {})
        node.update(change)
    return tree


def popup(base: str, key: str, theme: dict) -> dict:
    from draw import FAMILY
    from sale_looks import LOOKS, palette
    look, colours = theme['look'], palette(LOOKS[theme['look']])
    ink = dict(outlineColor=colours.seam, shadow=colours.seam)
    parts = {'Rays': dict(color=FAMILY[LOOKS[look]][3] + '50'), 'Scene': dict(sprite=f'sale_{key}'), 'Body/Panel': dict(sprite=f'panel_{look}'),
             'Body/Ribbon': dict(sprite=f'ribbon_{look}'), 'Body/Ribbon/Title': dict(Text=ink),
             **{f'Body/{cell}': dict(sprite=f'card_{look}') for cell in CELLS[base]}}
    if base == 'SaleWithThreeBundles':
        parts |= {'Body/Sale/Pano/Land': dict(sprite=f'well_{look}'), 'Body/Sale/Pano/Header': dict(Text=ink)}
    return dict(extends=base, **nest({f'Frame/{path}': change for path, change in parts.items()}))


def templates(key: str, theme: dict) -> dict[str, dict]:
    controller = theme['popup'].split('_')[0]
    made = popup(FAMILIES[controller], key, theme)
    if sequences := {f'_{name}SequenceKey': theme[word] for word, name in (('reward', 'reward'), ('preview', 'rewardPreview')) if word in theme}:
        made[controller] = sequences
    found = {theme['popup']: made,
             theme['notice']: dict(extends='SaleNotice', **nest({'Body/Face/Icon': dict(sprite=f'sale_sign_{key}')}))}
    if unlocked := theme.get('unlocked'):
        found[unlocked] = popup('SaleUnlocked', key, theme)
        found[unlocked]['children']['Frame']['children']['Body']['children']['Ribbon']['text'] = f'title_iap_{key}'
    return found


def pictures(themes: dict) -> list[dict]:
    """Pictures by content id, such as CHRISTMAS_SALE_199: the dearer the bundle, the larger its
    pack of coins. One without coins is a present."""
    sold = {bundle.get('Id'): sum(bundle.get('PriceUsd', 0) >= price for price in PACKS) if 'HARD_CURRENCY' in bundle.get('Reward', {}) else 0
            for bundle in read_table(CATALOGUE)['bundles'] if 'IAPBUNDLE' in bundle.get('Tags', []) or 'Cost' in bundle}
    return [dict(ItemID=f'{key.upper()}_{id}', ItemSprite=f'sale_pack_{pack}_{theme["look"]}' if pack else 'PRESENT_SMALL')
            for key, theme in themes.items() if 'starts' in theme for id, pack in sold.items()]


def calendar(themes: dict) -> dict:
    return {f'Sale {key}': dict(first=f'{FIRST_YEAR}-{theme["starts"]}T08:00', every='year',
                                length=theme.get('length') or f'{DAYS.get(FAMILIES[theme["popup"].split("_")[0]], 5)}d',
                                turns=[dict(extends=theme['offer'], name=f'Sale_{key}', config=dict(Type=key))])
            for key, theme in themes.items() if 'starts' in theme}


def build(target: Path) -> None:
    good, mistakes = themes()
    files = {'Data/SaleCalendar': calendar(good), 'Data/SaleElements': dict(ContentItems=pictures(good))}
    for key, theme in good.items():
        files |= {f'Templates/{name}': template for name, template in templates(key, theme).items()}
    for name, content in files.items():
        file = target / 'Content' / f'{name}.json'
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(json.dumps(content, separators=(',', ':')))
    if mistakes:
        raise ValueError('\n'.join(mistakes))
