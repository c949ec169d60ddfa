"""Makes the kitchen's templates from the table of cakes: a slot for each layer with a model for
each look, and the scene's lists.

The game contains the introduction's cake, and a plain layer for cakes that are missing. The others
are hosted with their pictures.
"""
import json
from pathlib import Path

import cakes

UNIT = 120  # interface units, in which cakes are drawn, for each unit of the map
LOOKS = 4  # bare, and three patterns
TILT = .24  # visible height of a layer's upper side, as a share of half its width
TOPPER, STAND = 120, 90  # heights, above the highest layer and below the lowest
KITCHENS = 'morning', 'noon', 'evening', 'night'
PLAIN = 200, 118  # half its width, and its height


def slot(name: str, looks: list[str], size: tuple[float, float], lift: float) -> dict[str, dict]:
    """The templates of a layer's slot and models, by name. Each look is a picture."""
    half, height = (length / UNIT for length in size)
    models = {f'{name}_{number}': {'extends': 'CakeLook', 'children': {'Picture': {'sprite': look}}} for number, look in enumerate(looks)}
    return models | {name: {
        'extends': 'CakeSlot', 'position': [0, round(lift / UNIT, 3)],
        'CustomPropGroup': {'PropName': name, 'propConfigurations': [{'Models': [model]} for model in models]},
        'BoxCollider': {'offset': [0, round(height / 2, 3)], 'size': [round(half * 2, 3), round(height, 3)]},
        'children': {'Highlight': {'sprite': looks[0], 'children': {'Sheen': {'sprite': looks[0]}}}}}}


def slots_of(name: str, cake: dict) -> dict[str, dict]:
    found, lift = {}, 0
    for number, layer in enumerate(cake['layers']):
        half, height = layer['tier'][:2]
        found |= slot(f'CakeSlot_{name}_{number}', [f'decorated_{name}_{number}_{look}' for look in range(LOOKS)], (half, height), lift)
        lift += height
    return found


def height_of(cake: dict) -> float:
    """From the stand to the topper, in units of the map."""
    return (sum(layer['tier'][1] for layer in cake['layers']) + cake['layers'][0]['tier'][0] * TILT + TOPPER + STAND) / UNIT


def kitchen(cakes: dict) -> dict:
    """The scene's lists of all cakes, in the order of the table."""
    slots = lambda name, cake: [f'CakeSlot_{name}_{number}' for number in range(len(cake['layers']))]
    return {'VoruDeredurMapController': {
        'eventProps': [{'PropListString' if cake['episode'] else 'PropList': slots(name, cake)} for name, cake in cakes.items()],
        'fallbackPropGroup': {'PropList': ['CakeSlot_plain'] * len(cakes)},
        'fallbackHeight': PLAIN[1] / UNIT,
        'backgroundSprites': [f'kitchen_{KITCHENS[number % len(KITCHENS)]}' for number in range(len(cakes))],
        'customCameraZoomValues': [round(height_of(cake) / 2, 2) for cake in cakes.values()]}}


def build(target: Path) -> None:
    _, table, *_ = cakes.read()
    packaged = {'CakesOfKitchen': kitchen(table)} | slot('CakeSlot_plain', ['decorated_plain'] * LOOKS, PLAIN, 0)
    hosted = {}
    for name, cake in table.items():
        (hosted if cake['episode'] else packaged).update(slots_of(name, cake))
    for folder, templates in (('Content/Templates', packaged), ('Hosted/Templates', hosted)):
        (target / folder).mkdir(parents=True)
        for name, template in templates.items():
            (target / folder / f'{name}.json').write_text(json.dumps(template, indent=1))
