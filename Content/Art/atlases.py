"""Which themes share an atlas, and how finely they are drawn. Only this file knows densities."""
from typing import NamedTuple

from cake_layers import EPISODES


class Atlas(NamedTuple):
    themes: tuple[str, ...]  # modules; "cake_icons:2" passes 2 to the module
    density: float  # pixels for one unit of the drawing
    unit: float = 1  # units of the drawing in one unit of the game
    alone: bool = False  # every picture fills a page of its own


CELL = 256  # units of a drawing in one board cell
SCREEN = 1.4  # pixels of the largest screen for one interface unit
MAP = 120  # units of a drawing in one unit of the map
NEAR = 1.25  # pixels for one unit of a drawing, at the map's nearest zoom
PEOPLE = .35  # on the map, where 700 units are 1.5

ATLASES = dict(
    board=Atlas(('pieces', 'bonuses', 'blockers', 'layers', 'fixtures', 'frame', 'effects', 'debris', 'frog'), 176 / CELL, CELL),
    colors=Atlas(('color_sweets', 'color_machines'), 176 / CELL, CELL),
    sweets=Atlas(('breakfast', 'chocolates', 'desserts', 'lighthouse'), 176 / CELL, CELL),
    creators=Atlas(('creators', 'eggs'), 176 / CELL, CELL),
    dyes=Atlas(('dyes',), 176 / CELL, CELL),
    blasts=Atlas(('blasts',), 176 / CELL, CELL),
    breakers=Atlas(('breakers',), SCREEN, CELL),
    boxes=Atlas(('stoves', 'boxes', 'oddments'), 176 / CELL, CELL),
    interface=Atlas(('interface', 'icons', 'lessons'), SCREEN),
    movers=Atlas(('movers',), 176 / CELL, CELL),
    giant=Atlas(('giant',), 176 / CELL, 2 * CELL),  # its unit is its height
    level_popups=Atlas(('level_popups',), SCREEN),
    rewards=Atlas(('rewards',), SCREEN),
    service_popups=Atlas(('service_popups', 'offers'), SCREEN),
    out_of_moves=Atlas(('out_of_moves',), SCREEN),
    win=Atlas(('win',), SCREEN),
    store=Atlas(('store', 'starter_offers'), SCREEN),
    piggy_bank=Atlas(('piggy_bank',), 1.8),
    bean_machines=Atlas(('bean_machines',), 1.2),
    streak_league=Atlas(('streak_league',), SCREEN),
    streak_icons=Atlas(('streak_icons',), SCREEN),
    leagues=Atlas(('leagues', 'cupcake_run', 'bake_off'), SCREEN),
    season_pass=Atlas(('season_pass', 'season_profiles'), SCREEN),
    season_default=Atlas(('season_default',), 1.2),
    diz=Atlas(('hero',), SCREEN),
    friends=Atlas(('characters',), 1),
    poses=Atlas(('poses',), 1),
    people=Atlas(('people', 'tools'), PEOPLE),
    outfits=Atlas(('outfits',), PEOPLE),
    outfit_icons=Atlas(('outfit_icons',), SCREEN),
    portraits=Atlas(('portraits',), 1, alone=True),
    avatars=Atlas(('avatars',), SCREEN),
    notices=Atlas(('notices', 'map_hud'), SCREEN),
    event_hub=Atlas(('event_hub',), SCREEN),
    team_pie=Atlas(('team_pie',), SCREEN),
    team_trucks=Atlas(('team_trucks',), SCREEN * .8),
    team_orders=Atlas(('team_orders',), .8),  # shown at half their size at most
    team_boards=Atlas(('team_boards', 'team_trophies'), SCREEN),
    team_chat=Atlas(('team_chat',), SCREEN),
    teams=Atlas(('team_symbols', 'team_lessons'), SCREEN),
    inbox=Atlas(('inbox', 'porchlight'), SCREEN),
    world=Atlas(('world',), SCREEN),
    map_ground=Atlas(('map_ground', 'map_sky'), NEAR, MAP),
    bakery_green=Atlas(('bakery_green', 'bakery_looks', 'bakery_props', 'bakery_gifts', 'food_truck', 'village_gate', 'village_things'), 1.15, MAP),
    friend_gifts=Atlas(('friend_gifts',), 1.15, MAP),
    mill_meadow=Atlas(('mill_meadow', 'mill_looks', 'mill_props'), 1.2, MAP),
    ladder_cakes=Atlas(('ladder_cakes',), 1.1, MAP),
    sweet_mine=Atlas(('sweet_mine',), 1, MAP),
    miners=Atlas(('miners',), .6),  # shown larger than on the map
    miner_portraits=Atlas(('miner_portraits',), 1, alone=True),
    hot_streak=Atlas(('hot_streak',), SCREEN),
    first_try=Atlas(('first_try',), SCREEN),
    progress_tracks=Atlas(('progress_tracks',), 1.2),
    login_calendar=Atlas(('login_calendar',), SCREEN),
    warm_welcomes=Atlas(('warm_welcomes',), SCREEN),
    first_cake=Atlas(('first_cake',), 1.15, MAP),
    cake_decorator=Atlas(('cake_decorator', 'cake_icons:0'), SCREEN),
    first_kitchen=Atlas(('first_kitchen',), 2048 / 1920, MAP, alone=True),
    map_chart=Atlas(('map_chart',), SCREEN),
    sales=Atlas(('sale_scenes',), 1.1, alone=True),
    sale_looks=Atlas(('sale_looks', 'sale_signs'), SCREEN),
    phone=Atlas(('phone',), SCREEN),
    level_editor=Atlas(('level_editor', 'editor_marks'), 2),  # small controls, also on large screens
    title=Atlas(('logo',), SCREEN),
    app_icon=Atlas(('app_icon',), 1, alone=True),
    adverts=Atlas(('adverts',), 1, alone=True),
    backgrounds=Atlas(('backgrounds', 'village_backgrounds', 'cake_party'), 2048 / 1920, alone=True),
)

# Each regular episode of the cake decorator has two.
CAKE_ATLASES = {f'{episode.get("atlas", episode["id"])}_{name}': Atlas((f'{theme}:{number}',), density, unit)
                for number, episode in enumerate(EPISODES) if number
                for name, theme, density, unit in (('cakes', 'cake_layers', 1.15, MAP), ('cake_icons', 'cake_icons', SCREEN, 1))}

# Not packaged. The rows of Hosted/Bundles.json name them.
HOSTED_ATLASES = CAKE_ATLASES | dict(
    captain=Atlas(('captain',), PEOPLE),
    captain_portraits=Atlas(('captain_portraits',), 1, alone=True),
    keeper=Atlas(('keeper',), PEOPLE),
    keeper_portraits=Atlas(('keeper_portraits',), 1, alone=True),
    shared_items=Atlas(('shared_items',), SCREEN),
    skeletons=Atlas(('popup_vez',), 1),
    season_storybook=Atlas(('season_storybook',), 1.2),
    season_camping=Atlas(('season_camping',), 1.2),
    season_beach=Atlas(('season_beach',), 1.2),
    newcomers=Atlas(('newcomers',), SCREEN),
    team_gelato=Atlas(('team_gelato',), SCREEN),
    Atlas_Guilds_Trophies=Atlas(('team_trophies',), SCREEN),  # the menu of tiers uses this name
    tower_hill=Atlas(('tower_hill', 'tower_looks', 'tower_props'), NEAR, MAP),
    harbour=Atlas(('harbour', 'harbour_looks', 'harbour_things'), NEAR, MAP),
    sugar_gardens=Atlas(('sugar_gardens', 'sugar_looks', 'sugar_things'), NEAR, MAP),
    lantern_cliffs=Atlas(('lantern_cliffs', 'cliff_looks', 'cliff_things'), NEAR, MAP),
    island_ground=Atlas(('island_ground',), NEAR, MAP),
    kitchens=Atlas(('kitchens',), 2048 / 1920, MAP, alone=True),
    party_cakes=Atlas(('party_cakes',), 1.1, MAP),
    island_backgrounds=Atlas(('island_backgrounds',), 2048 / 1920, alone=True),
)
